/*
 * Builds the movement clips of people as lists of Motion, chosen by job number, with list 0 for
 * heads and hair. For hands out a list that is built on first use: Body joins the everyday, riding
 * and fighting clips of a job, and Heads draws on Body for all three jobs. A clip is either
 * computed from the moment t, which runs from 0 to 1 over its length, or blended between key poses
 * at fractions of that length. The pose helpers change the Pose they are given and return it, so
 * they can be nested and chained, and turns of the same joint add up.
 */
using Realm.Content.Modelling;
using static Realm.Content.Modelling.Motion.Pace;
using static Realm.Content.Recipes.People.Human;

namespace Realm.Content.Recipes.People;

/// <summary>
/// How people move. Turns about x: minus swings a hanging limb forward, plus bends a knee or leans the trunk forward. Heads and
/// hair are shared by all jobs; they carry the fighting movements of each job under its number ("attack1_2").
/// </summary>
static class HumanMotions
{
    /// <summary>
    /// Clips whose head version differs by job. The names must match those that Body yields letter
    /// for letter: a new attack missing here would stay without a job number for job 1, and the
    /// heads would not get it for jobs 2 and 3.
    /// </summary>
    static readonly string[] Fighting =
    [
        "idel", "attack1", "attack2", "attack3", "attack4", "attack12", "skill1", "skill2", "skill3", "skill4", "skill22",
    ];

    /// <summary>
    /// The index is the job, with 0 for heads and hair, so For throws for a number outside 0 to 3.
    /// Each list is built once and the same array goes to every caller.
    /// </summary>
    static readonly Lazy<Motion[]>[] made = [new(Heads), new(() => Body(1)), new(() => Body(2)), new(() => Body(3))];

    /// <summary>For the body of a job, or with 0 for heads and hair.</summary>
    public static IEnumerable<Motion> For(int job) => made[job].Value;

    /// <summary>
    /// Job 1 gives all its clips, jobs 2 and 3 only the fighting ones, since a second "run" would
    /// clash with the first. So "run" keeps its name and comes from job 1, while "attack1" turns
    /// into "attack1_1", "attack1_2" and "attack1_3".
    /// </summary>
    static Motion[] Heads() => [.. Enumerable.Range(1, 3).SelectMany(job => Body(job)
        .Where(motion => job == 1 || Fighting.Contains(motion.Name))
        .Select(motion => Fighting.Contains(motion.Name) ? motion.As($"{motion.Name}_{job}") : motion))];

    /// <summary>
    /// The spreads run the iterators to their end here, so the result is a finished array. Any job
    /// other than 1 or 2 gets the bow.
    /// </summary>
    static Motion[] Body(int job) => [.. Everyday(job), .. Riding(job), .. job switch { 1 => Sword(), 2 => Staff(), _ => Bow() }];

    /// <summary>
    /// Counts in whole turns, not radians: Sin(0.25) is 1 and Sin(1) is back at 0. A looping clip
    /// closes without a jump only if t is multiplied by a whole number, which is why the speed of
    /// Loose is an int.
    /// </summary>
    static float Sin(float turns) => MathF.Sin(turns * MathF.Tau);
    /// <summary>
    /// Keeps the upper half of the wave and flattens the rest to 0. Stride bends the knees with it,
    /// so they never go below their base of 12 degrees. With a stride of 42 the right knee reaches
    /// about 69 degrees near t = 0.93, while that leg swings from back to front; the left one
    /// follows half a turn later.
    /// </summary>
    static float Up(float turns) => MathF.Max(0, Sin(turns));

    /// <summary>What hangs loose: cape and long hair lag behind. Lift is in degrees.</summary>
    static Pose Loose(Pose p, float t, float lift, float wave, int speed = 1) => p
        .Turn("cape1", lift * 0.5f + wave * Sin(t * speed)).Turn("cape2", lift * 0.35f + wave * Sin(t * speed - 0.14f))
        .Turn("cape3", lift * 0.3f + wave * 1.3f * Sin(t * speed - 0.28f))
        .Turn("hair1", lift * 0.45f + wave * 0.7f * Sin(t * speed - 0.05f)).Turn("hair2", lift * 0.3f + wave * 0.8f * Sin(t * speed - 0.2f))
        .Turn("hair3", lift * 0.2f + wave * Sin(t * speed - 0.35f));

    /// <summary>Ready to fight: weight low, weapon in front.</summary>
    static Pose Guard(Pose p, int job)
    {
        // Trunk and legs are the same for all jobs. Turn changes p itself, so the result of this
        // chain can be dropped and the arms are added to the same pose below.
        p.Turn(Spine, 4, 6).Turn(Head, -3, -5).Move(Pelvis, 0, -0.018f)
            .Turn(RThigh, -9, 10, 5).Turn(RCalf, 12).Turn(LThigh, -7, -12, -6).Turn(LCalf, 12).Turn(RFoot, -3).Turn(LFoot, -5);
        // Only the arms depend on the weapon; job 3 takes the last case.
        return job switch
        {
            1 => p.Turn(RArm, -14, 0, 12).Turn(RFore, -50, 0, -4).Turn(RHand, 30).Turn(LArm, -24, 0, -8).Turn(LFore, -44, 14).Turn(LHand, 62),
            2 => p.Turn(RArm, -22, 0, 12).Turn(RFore, -58).Turn(LArm, -8, 0, -10).Turn(LFore, -34, 0, 8),
            _ => p.Turn(RArm, -34, 0, 10).Turn(RFore, -40).Turn(LArm, 4, 0, -8).Turn(LFore, -50, 0, 14),
        };
    }

    /// <summary>At ease: arms hang, weapon low.</summary>
    static Pose Ease(Pose p, int job) => job == 2
        ? p.Turn(RArm, -18, 0, 14).Turn(RFore, -62).Turn(LArm, 4, 0, -5).Turn(LFore, -18)
        : p.Turn(RArm, 2, 0, 7).Turn(RFore, -16).Turn(RHand, 28).Turn(LArm, 2, 0, -6).Turn(LFore, -14);

    /// <summary>
    /// Adds to a pose that is already set. Half a turn of offset makes the hips move against the
    /// chest: at t = 0.25 the chest is widest and the hips are at their normal height, at t = 0.75
    /// the hips are 0.012 × depth lower. They never rise above the pose, and the arms open in
    /// mirror image.
    /// </summary>
    static Pose Breathe(Pose p, float t, float depth = 1) => p
        .Size(Chest, 1 + 0.012f * depth * Sin(t), 1 + 0.016f * depth * Sin(t), 1 + 0.02f * depth * Sin(t))
        .Move(Pelvis, 0, -0.006f * depth * (1 + Sin(t + 0.5f)))
        .Turn(Neck, 1.2f * depth * Sin(t + 0.1f)).Turn(RArm, 0, 0, 1.6f * depth * Sin(t)).Turn(LArm, 0, 0, -1.6f * depth * Sin(t))
        .Turn(RFore, -2 * depth * Sin(t - 0.1f)).Turn(LFore, -2 * depth * Sin(t - 0.1f));

    /// <summary>A run seen at a moment; stride in degrees, lean forward in degrees.</summary>
    static Pose Stride(Pose p, float t, float stride, float lean, float bounce) => p
        .Move(Pelvis, 0, bounce * MathF.Abs(Sin(t + 0.06f)) - bounce * 0.4f).Turn(Pelvis, 0, 7 * Sin(t)).Turn(Spine, lean, -12 * Sin(t))
        .Turn(Head, -lean * 0.7f, 5 * Sin(t)).Turn(Neck, 3 * Sin(t * 2))
        .Turn(RThigh, -stride * Sin(t) - 6).Turn(RCalf, 12 + stride * 1.35f * Up(t + 0.32f)).Turn(RFoot, 16 * Sin(t + 0.12f))
        .Turn(LThigh, stride * Sin(t) - 6).Turn(LCalf, 12 + stride * 1.35f * Up(t + 0.82f)).Turn(LFoot, -16 * Sin(t + 0.12f))
        .Turn(RArm, stride * 0.8f * Sin(t), 0, 8).Turn(LArm, -stride * 0.8f * Sin(t), 0, -8).Turn(RFore, -48).Turn(LFore, -56);

    /// <summary>
    /// Many of the single clips start or end in Guard or Ease, the poses under "idel" and
    /// "idel_city", so that the change from one to the other shows no jump. Keep that when you
    /// change a first or last key.
    /// </summary>
    static IEnumerable<Motion> Everyday(int job)
    {
        yield return new("idel", 2.2f, true, (t, p) => Loose(Breathe(Guard(p, job), t), t, 6, 2.5f));
        // Loose runs at speed 2 because a cycle holds two steps, so cape and hair swing once for
        // each. The lift grows with the pace: 46 in "run_city", 62 here, 90 in "sprint". The hand
        // turns come last and add to the stride.
        yield return new("run", 0.58f, true,
            (t, p) => Loose(Stride(p, t, 42, 13, 0.055f), t, 62, 7, 2).Turn(RHand, 24).Turn(LHand, job == 1 ? 50 : 0));
        yield return new("run_city", 0.64f, true, (t, p) => Loose(Stride(p, t, 34, 8, 0.05f), t, 46, 6, 2));
        yield return new("sprint", 0.4f, true, (t, p) => Loose(Stride(p, t, 52, 26, 0.05f), t, 90, 8, 2));

        // In town: breathing, a look to one side, a shift of weight.
        yield return new("idel_city", 4, true,
            (t, p) => Loose(Breathe(Ease(p, job), t * 2, 1.1f), t, 4, 2, 2).Turn(Pelvis, 0, 0, 2 * Sin(t)).Turn(Spine, 0, 0, -3 * Sin(t))
                .Turn(Head, -2, 13 * Sin(t) * MathF.Abs(Sin(t)), 3 * Sin(t)).Turn(RThigh, 0, 8, -2 * Sin(t)).Turn(LThigh, 0, -8, -2 * Sin(t)));
        yield return new("idel_city1", 3, true,
            (t, p) => Loose(Breathe(Ease(p, job), t * 2, 1.2f), t, 4, 2.5f, 2).Turn(Spine, 0, 5 * Sin(t))
                .Turn(Head, -3 + 2 * Sin(t * 2), 0, 6 * Sin(t)).Turn(LArm, 6, 0, -22).Turn(LFore, -40, 0, 58)
                // Seen from the front, in windows: a blade that points ahead would show only its tip.
                .Turn(RHand, job == 1 ? -55 : 0, job == 1 ? 40 : 0));
        yield return new("rest1", 4, true, (t, p) => Loose(Breathe(Sit(p), t * 2), t, 0, 1.5f, 2).Turn(Head, 4 + 5 * Sin(t), 12 * Sin(t)));
        // The head hangs at 18 degrees and nods between 14 and 22, twice in a loop.
        yield return new("rest2", 4, true, (t, p) => Loose(Breathe(Sit(p), t * 2, 1.5f), t, 0, 1, 2).Turn(Head, 18 + 4 * Sin(t * 2)).Turn(Spine, 8));

        // The recoil is reached after 0.22 × 0.36, about 0.08 seconds, and the rest of the time
        // goes into coming back. It is added to Guard, so the trunk goes from 4 to 4 - 20 = -16
        // degrees.
        yield return Motion.Poses("hit", 0.36f, (0, p => Guard(p, job), Soft),
            (0.22f,
                p => Loose(Guard(p, job), 0, -20, 0).Turn(Spine, -20, 14).Turn(Head, -16, 0, 8).Turn(RArm, 20, 0, 26)
                    .Turn(LArm, 20, 0, -26).Move(Root, 0, 0, -0.07f).Squash(Root, 0.93f),
                Braking),
            (1, p => Guard(p, job), Springing));
        // Starts partly thrown rather than in Guard, and ends with Root at -20 × 0.9 - 14 = -32
        // degrees. That lies within the -33 to -23 between which "float" rocks, so the one can
        // pass into the other.
        yield return Motion.Poses("hitfly", 0.7f,
            (0, p => Thrown(p, 0.3f), Soft), (0.25f, p => Thrown(p, 1), Braking), (1, p => Thrown(p, 0.9f).Turn(Root, -14), Soft));
        yield return new("float", 0.8f, true,
            (t, p) => Thrown(p, 0.9f).Turn(Root, -10 + 5 * Sin(t)).Turn(RThigh, 9 * Sin(t)).Turn(LThigh, -9 * Sin(t)));
        // The body comes down at 0.46, the legs kick up once at 0.56 and all is still from 0.72.
        // The last two keys are the same pose, which holds the body at rest for the final 0.3
        // seconds.
        yield return Motion.Poses("die", 1.1f, (0, p => Guard(p, job), Soft), (0.14f, p => Thrown(p, 0.7f).Squash(Root, 0.94f), Braking),
            (0.46f, p => Lying(p).Turn(Root, -4).Move(Root, 0, 0.04f), Speeding),
            (0.56f, p => Lying(p).Turn(Root, 9).Turn(RThigh, -26).Turn(LThigh, -18), Braking),
            (0.72f, p => Lying(p), Speeding),
            (1, p => Lying(p), Soft));

        // Ends in the air, with no landing: that is the part of "fall". "story_jump" below is
        // complete in itself and returns to Ease.
        yield return Motion.Poses("jump", 0.5f,
            (0, p => Guard(p, job).Squash(Root, 0.84f), Soft),
            (0.22f, p => Leap(p).Squash(Root, 1.13f), Springing),
            (1, p => Leap(p).Turn(RThigh, -22).Turn(LThigh, 8), Soft));
        yield return Motion.Poses("story_jump", 0.8f,
            (0, p => Ease(p, job).Squash(Root, 0.84f), Soft), (0.2f, p => Leap(p).Squash(Root, 1.12f), Springing), (0.8f, p => Leap(p), Soft),
            (1, p => Ease(p, job), Soft));
        yield return new("falling", 0.5f, true,
            (t, p) => Loose(
                p.Turn(RArm, -20 + 12 * Sin(t), 0, 82).Turn(LArm, -20 - 12 * Sin(t), 0, -82).Turn(RFore, -20).Turn(LFore, -20)
                    .Turn(RThigh, -30 + 10 * Sin(t)).Turn(LThigh, 6 - 10 * Sin(t)).Turn(RCalf, 46).Turn(LCalf, 40).Turn(Head, 8),
                t, -95, 8, 2));
        // Lands squashed to 0.74, stretches a little past normal height at 0.4 and settles in
        // Guard.
        yield return Motion.Poses("fall", 0.38f,
            (0, p => Guard(p, job).Squash(Root, 0.74f).Turn(Spine, 16).Turn(RArm, 0, 0, 34).Turn(LArm, 0, 0, -34), Soft),
            (0.4f, p => Guard(p, job).Squash(Root, 1.06f), Braking),
            (1, p => Guard(p, job), Soft));
        // Arm and leg of opposite sides work together. At t = 0.25 the right arm reaches up to
        // -158 degrees while the right leg stretches to -14 and the left thigh is drawn up to -74.
        // The hips rise twice in a loop, once for each reach.
        yield return new("climb", 0.9f, true,
            (t, p) => p.Turn(Root, 0, -34).Move(Pelvis, 0, 0.03f * Sin(t * 2)).Turn(RArm, -128 - 30 * Sin(t))
                .Turn(LArm, -128 + 30 * Sin(t)).Turn(RFore, -28).Turn(LFore, -28)
            .Turn(RThigh, -44 + 30 * Sin(t)).Turn(LThigh, -44 - 30 * Sin(t)).Turn(RCalf, 62 - 24 * Sin(t)).Turn(LCalf, 62 + 24 * Sin(t))
            .Turn(Head, -14));
        // Both keys look the same, since 360 degrees is a whole turn; the blend between them is
        // the roll. The lift is added for the whole clip because Root, about which the body turns,
        // lies at the feet.
        yield return Motion.Poses("roll", 0.5f, (0, p => Tuck(p), Soft), (1, p => Tuck(p).Turn(Root, 360), Soft))
            .With((_, p) => p.Move(Root, 0, 0.12f));

        // Two hops, the second lower than the first: 0.28 at 0.16 and 0.16 at 0.46, with a squash
        // at each landing between them. It ends cheering, not in Ease.
        yield return Motion.Poses("victory", 1.6f,
            (0, p => Ease(p, job).Squash(Root, 0.86f), Soft),
            (0.16f, p => Cheer(p).Move(Root, 0, 0.28f).Squash(Root, 1.08f), Braking),
            (0.32f, p => Cheer(p).Squash(Root, 0.88f), Speeding),
            (0.46f, p => Cheer(p).Move(Root, 0, 0.16f), Braking),
            (0.6f, p => Cheer(p).Squash(Root, 0.93f), Speeding),
            (0.7f, p => Cheer(p), Soft),
            (1, p => Cheer(p).Turn(Head, -8, 0, 8), Soft));
        // Once the person has spun round, every later key keeps the -360. Leaving it out of one
        // would make the blend spin the person back. Cape and hair lift by up to 24 degrees in the
        // middle and return to no lift at both ends.
        var show = Motion.Poses("show", 2,
            (0, p => Ease(p, job), Soft),
            (0.14f, p => Guard(p, job).Squash(Root, 0.9f).Turn(Spine, 10, 40), Soft),
            (0.34f, p => Cheer(p).Turn(Root, 0, -360).Squash(Root, 1.06f), Soft),
            (0.5f, p => Proud(p, job).Turn(Root, 0, -360).Squash(Root, 0.95f), Springing),
            (0.85f, p => Proud(p, job).Turn(Root, 0, -360), Soft),
            (1, p => Ease(p, job).Turn(Root, 0, -360), Soft)).With((t, p) => Loose(p, t, 24 * MathF.Sin(MathF.PI * t), 3, 3));
        yield return show;
        yield return show.As("show_city");
        yield return show.As("uishow");
        yield return new("show_idel1", 2.4f, true, (t, p) => Loose(Breathe(Proud(p, job), t), t, 8, 3));
        yield return new("show_idel2", 2.4f, true, (t, p) => Loose(Breathe(Guard(p, job), t, 1.4f), t, 8, 3).Turn(Head, -3, 0, 5 * Sin(t)));

        yield return new("power", 0.6f, true,
            (t, p) => Loose(
                p.Turn(RArm, -168, 0, -6).Turn(RFore, -12).Turn(LArm, -164, 0, 6).Turn(LFore, -14).Turn(Spine, -8)
                    .Turn(RThigh, -24 + 8 * Sin(t)).Turn(LThigh, 12 - 8 * Sin(t)).Turn(RCalf, 40).Turn(LCalf, 34),
                t, 46, 8));
        // Guard bends the elbows with minus turns, so plus 30 stretches them: for job 1 the right
        // forearm goes from -50 to -20 while the upper arm reaches forward to -84.
        yield return Motion.Poses("catch", 0.7f,
            (0, p => Guard(p, job), Soft),
            (0.3f, p => Guard(p, job).Turn(Spine, 30).Turn(RArm, -70).Turn(LArm, -70).Turn(RFore, 30).Turn(LFore, 30), Braking),
            (0.6f, p => Cheer(p), Soft),
            (1, p => Guard(p, job), Soft));
        yield return new("arder1", 1.6f, true,
            (t, p) => Breathe(p, t, 1.6f).Turn(Spine, 12).Turn(RArm, -58, 0, -8).Turn(LArm, -58, 0, 8).Turn(RFore, -36 + 12 * Sin(t * 2))
                .Turn(LFore, -36 - 12 * Sin(t * 2)).Turn(Head, 8));
        yield return new("wedding", 3, true,
            (t, p) => Breathe(p, t * 2).Turn(RArm, -44, 0, -12).Turn(LArm, -44, 0, 12).Turn(RFore, -58, 0, -22).Turn(LFore, -58, 0, 22)
                .Turn(Head, 6, 0, 4 * Sin(t)));

        // Common ground of the four fishing clips, so that they can follow one another. Their
        // turns add to it: the cast in "fish_rod" takes the right arm from -42 to -138 degrees,
        // then down to -34.
        Pose Rod(Pose p) => p.Turn(RArm, -42, 0, 4).Turn(RFore, -34).Turn(LArm, -40, 0, 8).Turn(LFore, -44, 0, 24).Turn(Spine, -3);
        yield return new("fish_idel", 3, true, (t, p) => Breathe(Rod(p), t * 2).Turn(Head, 6, 6 * Sin(t)));
        yield return Motion.Poses("fish_rod", 0.9f,
            (0, p => Rod(p), Soft),
            (0.4f, p => Rod(p).Turn(RArm, -96).Turn(LArm, -80).Turn(Spine, -16), Soft),
            (0.62f, p => Rod(p).Turn(RArm, 8).Turn(Spine, 18), Speeding),
            (1, p => Rod(p), Soft));
        yield return new("fishing", 2.4f, true, (t, p) => Breathe(Rod(p), t).Turn(RFore, 3 * Sin(t * 3)));
        yield return new("fish_drag", 0.7f, true,
            (t, p) => Rod(p).Turn(Spine, -14 + 5 * Sin(t)).Turn(RArm, -26 + 12 * Sin(t)).Turn(LArm, -20 + 12 * Sin(t)).Turn(RThigh, -16)
                .Turn(RCalf, 20).Turn(LThigh, 14));
    }

    /// <summary>
    /// Every angle is multiplied by far, so 0 leaves the pose as it is, 0.3 is the first moment of
    /// a blow and 1 the full throw. Wave is 0, which keeps cape and hair still at their lift.
    /// </summary>
    static Pose Thrown(Pose p, float far) =>
        Loose(p, 0, -44 * far, 0).Turn(Root, -20 * far).Turn(Spine, -16 * far).Turn(Head, 20 * far).Turn(RArm, -78 * far, 0, 30 * far)
            .Turn(LArm, -78 * far, 0, -30 * far)
        .Turn(RThigh, -52 * far).Turn(LThigh, -34 * far).Turn(RCalf, 30 * far).Turn(LCalf, 18 * far);

    /// <summary>
    /// Root lies between the feet, so a turn of -88 lays the person on the back with the hips about
    /// 0.54 behind the spot. The move of 0.55 forward brings them over it again, and 0.16 upward
    /// makes room for the thickness of the body.
    /// </summary>
    static Pose Lying(Pose p) =>
        p.Turn(Root, -88).Move(Root, 0, 0.16f, 0.55f).Turn(RArm, -8, 0, 64).Turn(LArm, -8, 0, -58).Turn(RFore, -14).Turn(RThigh, -4, 0, 12)
            .Turn(LThigh, -14, 0, -10).Turn(LCalf, 26).Turn(RHand, -66).Turn(LHand, -10).Turn(Head, 4, 22).Turn("cape1", -8).Turn("hair1", 60);

    static Pose Leap(Pose p) =>
        Loose(p, 0, 20, 0).Turn(Spine, 6).Turn(RArm, -38, 0, 36).Turn(LArm, -52, 0, -30).Turn(RFore, -40).Turn(LFore, -40)
            .Turn(RThigh, -50).Turn(RCalf, 66).Turn(LThigh, 12).Turn(LCalf, 46).Turn(Head, -6);

    static Pose Tuck(Pose p) =>
        p.Turn(Spine, 38).Turn(Neck, 26).Turn(RThigh, -106).Turn(LThigh, -106).Turn(RCalf, 112).Turn(LCalf, 112).Turn(RArm, -62)
            .Turn(LArm, -62).Turn(RFore, -70).Turn(LFore, -70);

    /// <summary>
    /// Lifts cape and hair by 14 degrees itself. Where the clip adds Loose as well, as in "show"
    /// and Rally, the two add up.
    /// </summary>
    static Pose Cheer(Pose p) =>
        Loose(p, 0, 14, 0).Turn(RArm, -168, 0, 16).Turn(RFore, 4).Turn(LArm, -30, 0, -18).Turn(LFore, -84, 0, 20).Turn(Spine, -7)
            .Turn(Head, -10, -6, 6).Turn(RThigh, -4, 0, 6).Turn(LThigh, 4, 0, -6);

    static Pose Proud(Pose p, int job) => job switch
    {
        1 => p.Turn(RArm, -30, 0, 34).Turn(RFore, -48).Turn(LArm, -14, 0, -20).Turn(LFore, -52, 0, 26),
        2 => p.Turn(RArm, -74, 0, 22).Turn(RFore, -24).Turn(LArm, -62, 0, -20).Turn(LFore, -58),
        _ => p.Turn(RArm, -26, 0, 12).Turn(RFore, -52).Turn(LArm, 8, 0, -30).Turn(LFore, -44, 0, 62),
    };

    /// <summary>
    /// Lowers the hips from 0.54 to 0.18 above the ground, with the legs forward and spread.
    /// </summary>
    static Pose Sit(Pose p) =>
        p.Move(Pelvis, 0, -0.36f).Turn(RThigh, -84, 24).Turn(LThigh, -84, -24).Turn(RCalf, 62).Turn(LCalf, 62).Turn(RArm, -26)
            .Turn(LArm, -26).Turn(RFore, -44).Turn(LFore, -44).Turn("cape1", 30);

    /// <summary>On a mount, one way of sitting for each kind: astride, sideways, standing.</summary>
    static IEnumerable<Motion> Riding(int job)
    {
        // Astride and sideways are the same for all jobs; standing builds on Guard, so there the
        // arms follow the weapon. Sideways turns the hips by 54 and the trunk back by 34, which
        // leaves the chest 20 degrees off the direction of travel.
        Pose Seat(Pose p, int kind) => kind switch
        {
            0 => p.Turn(RThigh, -66, 0, 34).Turn(LThigh, -66, 0, -34).Turn(RCalf, 72).Turn(LCalf, 72).Turn(RArm, -44, 0, 2)
                .Turn(LArm, -44, 0, -2).Turn(RFore, -34).Turn(LFore, -34),
            1 => p.Turn(Pelvis, 0, 54).Turn(Spine, 0, -34).Turn(RThigh, -82, 0, 6).Turn(LThigh, -82, 0, -2).Turn(RCalf, 78).Turn(LCalf, 84)
                .Turn(RArm, -28).Turn(LArm, -34).Turn(RFore, -52).Turn(LFore, -44),
            _ => Guard(p, job).Turn(RThigh, -10, 0, 12).Turn(LThigh, -10, 0, -12).Turn(RCalf, 16).Turn(LCalf, 16),
        };
        // The suffix completes the clip name: "ride_run" is astride, "ride_run1" sideways and
        // "ride_run2" standing.
        foreach (var (kind, suffix) in new[] { (0, ""), (1, "1"), (2, "2") })
        {
            yield return new("ride_idel" + suffix, 2, true, (t, p) => Loose(Breathe(Seat(p, kind), t), t, 5, 2.5f));
            yield return new("ride_run" + suffix, 0.56f, true,
                (t, p) => Loose(Seat(p, kind), t, 58, 7, 2).Move(Pelvis, 0, 0.03f * Sin(t)).Turn(Spine, 14 + 4 * Sin(t)).Turn(Head, -8));
            yield return new("ride_jump" + suffix, 0.5f, false, (t, p) => Loose(Seat(p, kind), t, 20, 4).Turn(Spine, 16 * (1 - t)).Turn(Head, -8));
            yield return new("ride_falling" + suffix, 0.5f, true, (t, p) => Loose(Seat(p, kind), t, -50, 8).Turn(Spine, -8));
            // The squash is strongest at the start and fades with the square of the time left:
            // 0.84 at t = 0, 0.96 at 0.5 and 1 at the end.
            yield return new("ride_fall" + suffix, 0.38f, false,
                (t, p) => Loose(Seat(p, kind), t, 20 * (1 - t), 2).Squash(Root, 1 - 0.16f * (1 - t) * (1 - t)));
        }
        yield return new("ride_marry", 2, true, (t, p) => Breathe(Seat(p, 1), t));
        yield return new("ride_marryrun", 0.56f, true, (t, p) => Seat(p, 1).Move(Pelvis, 0, 0.02f * Sin(t)));
        yield return new("bike_idel", 2, true, (t, p) => Breathe(Seat(p, 0).Turn(Spine, 16), t));
        // The head turns back by 18 against the lean of 28, so the rider still looks ahead.
        yield return new("bike_run", 0.6f, true, (t, p) => Loose(Seat(p, 0), t, 66, 7, 2).Turn(Spine, 28).Turn(Head, -18));
    }

    // Each blow gathers, strikes faster than the eye follows, stands for a moment and comes back.

    static Motion Blow(string name, float length, int job, Action<Pose> gather, Action<Pose> strike, Action<Pose> after, float hit = 0.42f) =>
        Motion.Poses(name, length,
        (0, p => Guard(p, job), Soft), (hit - 0.16f, gather, Soft), (hit, strike, Speeding), (hit + 0.2f, after, Braking),
        (1, p => Guard(p, job), Soft))
        .With((t, p) => Loose(p, 0, 46 * MathF.Exp(-30 * (t - hit - 0.05f) * (t - hit - 0.05f)), 0));

    /// <summary>Strikes nobody: gathers itself and raises the weapon.</summary>
    static Motion Rally(string name, int job) => Blow(name, 0.8f, job, p => Guard(p, job).Squash(Root, 0.86f).Turn(Spine, 16),
        p => Cheer(p).Turn(RHand, 95).Squash(Root, 1.08f), p => Cheer(p).Turn(RHand, 95));

    /// <summary>
    /// A step forward onto the left leg, scaled by far: 1 moves the body 0.10 ahead and lowers the
    /// hips by 0.05. It sets no arms or trunk, which the blow adds.
    /// </summary>
    static Pose Lunge(Pose p, float far = 1) =>
        p.Move(Root, 0, 0, 0.10f * far).Move(Pelvis, 0, -0.05f * far).Turn(RThigh, 20 * far, 0, 6).Turn(RCalf, 16 * far)
            .Turn(LThigh, -42 * far, 0, -6).Turn(LCalf, 36 * far);

    static IEnumerable<Motion> Sword()
    {
        // With the usual hit of 0.42, Blow places the gathering at 0.26, the strike at 0.42 and
        // the pose after it at 0.62. Here the strike itself takes 0.16 × 0.5 = 0.08 seconds. A hit
        // must stay between 0.16 and 0.8, or the keys leave their order. Cape and hair fly highest
        // just after it, at hit + 0.05.
        var down = Blow("attack1", 0.5f, 1,
            p => p.Squash(Root, 1.05f).Turn(Spine, -12, 30).Turn(RArm, -172, 0, 14).Turn(RFore, -46).Turn(LArm, -40, 0, -18)
                .Turn(LFore, -60).Turn(RThigh, 10).Turn(LThigh, -14),
            p => Lunge(p).Squash(Root, 0.95f).Turn(Spine, 22, -26).Turn(RArm, -56, 0, -6).Turn(RFore, -4).Turn(RHand, 20)
                .Turn(LArm, 26, 0, -26).Turn(LFore, -40).Turn(Head, -16, 14),
            p => Lunge(p, 0.9f).Turn(Spine, 24, -34).Turn(RArm, -36, 0, -14).Turn(RHand, 22).Turn(LArm, 30, 0, -30).Turn(LFore, -40)
                .Turn(Head, -16, 16));
        // The head turns against the trunk to keep the face towards the enemy: -52 + 36 = -16 when
        // gathering, 38 - 28 = 10 at the strike and 54 - 38 = 16 after it.
        var across = Blow("attack2", 0.5f, 1,
            p => p.Turn(Spine, 4, -52).Turn(RArm, -72, 0, -58).Turn(RFore, -40).Turn(LArm, -10, 0, -20).Turn(LFore, -50).Turn(Head, 0, 36),
            p => Lunge(p).Turn(Spine, 8, 38).Turn(RArm, -74, 0, 44).Turn(RFore, -4).Turn(RHand, 16).Turn(LArm, -20, 0, -44)
                .Turn(LFore, -36).Turn(Head, -4, -28),
            p => Lunge(p, 0.8f).Turn(Spine, 6, 54).Turn(RArm, -70, 0, 70).Turn(RHand, 16).Turn(LArm, -10, 0, -40).Turn(LFore, -40)
                .Turn(Head, -4, -38));
        // The whole turn happens between gathering and strike, in about 0.1 seconds. The closing
        // Guard has no turn of Root, so the blend after 0.66 would spin back from -360 to 0; the
        // added turn grows to -360 meanwhile and cancels that.
        var spin = Blow("attack3", 0.62f, 1,
            p => p.Squash(Root, 0.9f).Turn(Spine, 12, 46).Turn(RArm, -50, 0, 60).Turn(RFore, -30).Turn(LArm, -36, 0, -10).Turn(LFore, -60),
            p => Lunge(p, 0.4f).Turn(Root, 0, -360).Turn(Spine, 4, -16).Turn(RArm, -80, 0, 30).Turn(RHand, 14).Turn(LArm, -30, 0, -60)
                .Turn(LFore, -20),
            p => Lunge(p, 0.7f).Turn(Root, 0, -360).Turn(Spine, 10, -34).Turn(RArm, -70, 0, -4).Turn(RHand, 14).Turn(LArm, 10, 0, -50)
                .Turn(LFore, -20),
            0.46f).With((t, p) => { if (t > 0.66f) p.Turn(Root, 0, -360 * Back(t)); });
        // Gathers in the air, 0.42 up, and the strike key has no lift, so the fall to the ground
        // is part of the blow and takes 0.12 seconds.
        var slam = Blow("attack4", 0.75f, 1,
            p => p.Move(Root, 0, 0.42f).Squash(Root, 1.1f).Turn(Spine, -22).Turn(RArm, -186, 0, 4).Turn(RFore, -40).Turn(LArm, -176, 0, -4)
                .Turn(LFore, -40).Turn(RThigh, -30).Turn(RCalf, 76).Turn(LThigh, -12).Turn(LCalf, 60).Turn(Head, 8),
            p => Lunge(p, 1.2f).Squash(Root, 0.82f).Turn(Spine, 38).Turn(RArm, -50).Turn(RHand, 22).Turn(LArm, -46).Turn(Head, -24),
            p => Lunge(p, 1.1f).Squash(Root, 0.95f).Turn(Spine, 36).Turn(RArm, -42).Turn(RHand, 22).Turn(LArm, -40).Turn(Head, -24), 0.5f);
        // Four blows and a Rally fill the ten fighting names, which Staff and Bow must yield too.
        // Copies of the spin keep its correction, as that goes by the fraction of the clip and not
        // by seconds.
        return [down, across, spin, slam, down.As("attack12"), slam.As("skill1", 0.85f), spin.As("skill2", 0.7f), across.As("skill3", 0.6f),
            Rally("skill4", 1), spin.As("skill22", 0.6f)];
    }

    /// <summary>Undoes a whole turn between the pose after a blow and the guard: both look the same, the way between must not spin.</summary>
    static float Back(float t)
    {
        // 0.66 is the hit of the spin, 0.46, plus the 0.2 after which Blow places its next key,
        // and 0.34 is what remains up to 1. Change these numbers together with that hit.
        float part = Math.Clamp((t - 0.66f) / 0.34f, 0, 1);
        // Starts and ends gently, and has to follow the Soft blend for the two turns to cancel. At
        // t = 0.83 part is 0.5 and so is the result: -180 from here and -180 from the blend make
        // -360, which looks like no turn.
        return part * part * (3 - 2 * part);
    }

    static IEnumerable<Motion> Staff()
    {
        // A weapon points up when the arm is stretched forward, so the hand turns by 72 to tip the
        // staff towards the enemy.
        var bolt = Blow("attack1", 0.55f, 2,
            p => p.Turn(Spine, -10, 34).Turn(RArm, -30, 0, 44).Turn(RFore, -96).Turn(LArm, -70, 0, -14).Turn(LFore, -30).Turn(Head, 0, -20),
            p => Lunge(p, 0.8f).Turn(Spine, 16, -28).Turn(RArm, -92, 0, -4).Turn(RFore, -2).Turn(RHand, 72).Turn(LArm, 28, 0, -34)
                .Turn(LFore, -30).Turn(Head, -12, 16),
            p => Lunge(p, 0.7f).Turn(Spine, 13, -26).Turn(RArm, -96).Turn(RHand, 66).Turn(LArm, 24, 0, -34).Turn(LFore, -30).Turn(Head, -12, 16));
        var sweep = Blow("attack2", 0.55f, 2,
            p => p.Turn(Spine, 0, -44).Turn(RArm, -80, 0, -50).Turn(RFore, -50).Turn(LArm, -50, 0, 10).Turn(LFore, -60).Turn(Head, 0, 28),
            p => Lunge(p, 0.6f).Turn(Spine, 6, 34).Turn(RArm, -86, 0, 38).Turn(RFore, -8).Turn(LArm, -84, 0, -40).Turn(LFore, -8).Turn(Head, -6, -24),
            p => Lunge(p, 0.6f).Turn(Spine, 4, 44).Turn(RArm, -84, 0, 56).Turn(LArm, -84, 0, -50).Turn(Head, -6, -30));
        // The caster floats up to 0.10 at the strike and 0.13 after it, and sinks back only on the
        // way to Guard. With the arm overhead the weapon would point backward; the hand's 98
        // degrees set it nearly upright.
        var call = Blow("attack3", 0.8f, 2,
            p => p.Squash(Root, 0.9f).Turn(Spine, 18).Turn(RArm, -34).Turn(RFore, -80).Turn(LArm, -34).Turn(LFore, -80).Turn(Head, 14),
            p => p.Move(Root, 0, 0.10f).Squash(Root, 1.08f).Turn(Spine, -14).Turn(RArm, -160, 0, 20).Turn(RFore, -10).Turn(RHand, 98)
                .Turn(LArm, -150, 0, -34).Turn(LFore, -10).Turn(Head, -18).Turn(RThigh, 8).Turn(LThigh, -14).Turn(LCalf, 30),
            p => p.Move(Root, 0, 0.13f).Squash(Root, 1.05f).Turn(Spine, -14).Turn(RArm, -164, 0, 22).Turn(RHand, 98)
                .Turn(LArm, -152, 0, -38).Turn(Head, -18).Turn(RThigh, 10).Turn(LThigh, -16).Turn(LCalf, 32),
            0.45f);
        return [bolt, sweep, call, bolt.As("attack4", 0.62f), bolt.As("attack12"), call.As("skill1"), sweep.As("skill2", 0.65f),
            Rally("skill3", 2), call.As("skill4", 1), call.As("skill22", 0.7f)];
    }

    static IEnumerable<Motion> Bow()
    {
        // The trunk turns from the viewer to the enemy. The bow stands before the body, the other hand pulls to the cheek and flies open.
        Pose Aim(Pose p, float high) => p.Turn(Pelvis, 0, -24).Turn(Spine, -high * 0.4f, -40).Turn(RArm, -86 - high, 0, 8).Turn(RFore, -2).Turn(RHand, 16)
            .Turn(Head, -high * 0.5f, 46).Turn(RThigh, -20, 0, 8).Turn(RCalf, 18).Turn(LThigh, 16, 0, -8);
        // Aim turns hips and trunk by -24 - 40 = -64 degrees and the head back by 46. Across the
        // three keys the left arm swings out from -34 to -86 and the elbow opens from -116 to -50,
        // while Root slips back a little as recoil.
        var shot = Blow("attack1", 0.5f, 3, p => Aim(p, 0).Turn(LArm, -84, 0, -34).Turn(LFore, -116),
            p => Aim(p, 0).Turn(LArm, -70, 0, -72).Turn(LFore, -92).Move(Root, 0, 0, -0.04f),
            p => Aim(p, 4).Turn(LArm, -50, 0, -86).Turn(LFore, -50).Move(Root, 0, 0, -0.05f));
        // A high of 42 raises the bow arm to -86 - 42 = -128 degrees and leans trunk and head back
        // in proportion; the left arm is raised to match.
        var high = Blow("skill4", 0.85f, 3, p => Aim(p, 42).Turn(LArm, -104, 0, -34).Turn(LFore, -116).Squash(Root, 0.92f),
            p => Aim(p, 42).Turn(LArm, -80, 0, -74).Turn(LFore, -90).Squash(Root, 1.04f), p => Aim(p, 46).Turn(LArm, -60, 0, -90).Turn(LFore, -40));
        // A negative high aims downward: the bow arm drops to -72 and the trunk leans forward. The
        // shot falls at the top of the jump, 0.38 up, and the next key is already a squashed
        // landing, slightly behind the starting point.
        var leap = Blow("attack4", 0.7f, 3,
            p => Aim(p, -14).Move(Root, 0, 0.34f, -0.06f).Turn(LArm, -84, 0, -34).Turn(LFore, -116).Turn(RThigh, -40).Turn(RCalf, 60)
                .Turn(LCalf, 50),
            p => Aim(p, -14).Move(Root, 0, 0.38f, -0.12f).Turn(LArm, -64, 0, -76).Turn(LFore, -80).Turn(RThigh, -40).Turn(RCalf, 60)
                .Turn(LCalf, 50),
            p => Guard(p, 3).Squash(Root, 0.86f).Move(Root, 0, 0, -0.1f), 0.46f);
        // Three shots and a Rally cover the same ten names. Rally is "skill3" here and for the
        // staff, but "skill4" for the sword.
        return [shot, shot.As("attack2", 0.46f), shot.As("attack3", 0.6f), leap, shot.As("attack12"), leap.As("skill1"), shot.As("skill2", 0.7f),
            Rally("skill3", 3), high, leap.As("skill22")];
    }
}
