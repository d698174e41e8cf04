/*
 * Supplies the skeleton, the movements and the painted face that creature recipes share. A recipe
 * calls Rig for its bones, Face for a drawing routine, and Motions with a function that swings its
 * limbs: Trot, Flap, Toddle or one of its own. Motions passes that function a time and a
 * liveliness and adds what the body as a whole does. Calls on a Pose change that same object, so
 * limb and body movement can be layered. The limb functions address bones by name and so suit a
 * rig whose limb list has those names.
 */
using Realm.Content.Drawing;
using Realm.Content.Modelling;
using SkiaSharp;
using static Realm.Content.Modelling.Motion.Pace;

namespace Realm.Content.Recipes.Monsters;

/// <summary>What all monsters, pets and mounts share: a soft body that hops, a painted face, and limbs that swing along.</summary>
static class Creature
{
    /// <summary>
    /// Rig makes Root, Body and Head itself; Tail exists only where a recipe lists it as a limb,
    /// and Rig adds no Saddle.
    /// </summary>
    public const string Root = "Bip001", Body = "Bip001 Pelvis", Head = "Bip001 Head", Tail = "Bip001 Tail", Saddle = "saddle";

    /// <summary>Limb bones come in pairs: "R Wing" and "L Wing".</summary>
    public static Rig Rig(float body, Vector3 head, params (string Name, Vector3 At)[] limbs)
    {
        var rig = new Rig { Yaw = 46 };
        // Root lies on the ground at the origin and carries the rest, so squashing it keeps the
        // feet down and moving it lifts the whole creature.
        rig.Add(Root, null, 0, 0, 0).Add(Body, Root, 0, body, 0).Add(Head, Body, head.X, head.Y, head.Z);
        foreach (var (name, at) in limbs)
        {
            // The match is on the exact name: a new limb that should follow the head has to be
            // added here, or it hangs from the body.
            string parent = name is "R Ear" or "Crest" ? Head : Body;
            rig.Add("Bip001 " + name, parent, at.X, at.Y, at.Z);
            // "R Wing" also yields "Bip001 L Wing" at the mirrored x, under the same parent. Names
            // without "R " in front, such as "Tail", stay single.
            if (name.StartsWith("R ", StringComparison.Ordinal)) rig.Add("Bip001 L" + name[1..], parent, -at.X, at.Y, at.Z);
        }
        return rig;
    }

    /// <summary>
    /// Whole multiples of t close a loop: Sin(t * 2) is back at 0 when t is 1, where a factor of
    /// 1.5 with a phase would not return to its start.
    /// </summary>
    static float Sin(float turns) => MathF.Sin(turns * MathF.Tau);

    /// <param name="moving">Limbs at a moment of a stride; the second value is how lively: 0.25 at rest, 1 on the run.</param>
    /// <param name="hop">Height of a hop; 0 for what flies or walks.</param>
    public static IEnumerable<Motion> Motions(Action<float, float, Pose> moving, float hop = 0.22f, float hover = 0)
    {
        // The standing pose that the key poses build on. It includes the hover, so a flying
        // creature does not drop to the ground when it strikes or is hit.
        Pose Still(Pose p)
        {
            moving(0, 0.25f, p.Move(Root, 0, hover));
            return p;
        }
        // The bob is a share of the hover: 0.3 sways by 0.054 either way, and a creature with
        // hover 0 stays on the ground.
        yield return new("idel", 1.8f, true, (t, p) =>
        {
            moving(t, 0.25f, p);
            p.Squash(Root, 1 + 0.035f * Sin(t)).Move(Root, 0, hover * (1 + 0.18f * Sin(t))).Turn(Head, 2 * Sin(t + 0.15f));
        });
        yield return new("run", hop > 0 ? 0.6f : 0.5f, true, (t, p) =>
        {
            moving(t, 1, p);
            // Gathers on the ground, stretches on the way up, lands softly.
            float air = MathF.Max(0, MathF.Sin(MathF.PI * Math.Clamp((t - 0.22f) / 0.62f, 0, 1)));
            // Full at t = 0.1 and t = 0.97, fading to nothing 0.13 away from each. With a hop the
            // squash is thus 0.8 at t = 0.1 and 1.14 at the top of the leap, t = 0.53.
            float ground = MathF.Max(0, 1 - MathF.Abs(t < 0.5f ? t - 0.1f : t - 0.97f) / 0.13f);
            p.Move(Root, 0, hover + hop * air).Turn(Root, 5 - 14 * hop * Sin(t + 0.1f));
            p.Squash(Root, 1 + (hop > 0 ? 0.14f * air - 0.20f * ground : 0.03f * Sin(t * 2)));
        });
        // Crouches back until 0.30, strikes at 0.46, then settles home. The liveliness added on
        // top follows half a sine, 0 at both ends and 0.8 in the middle, so the limbs start and
        // finish at rest.
        Motion Blow(string name, float length, float reach, float jump) => Motion.Poses(name, length, (0, p => Still(p), Soft),
            (0.30f, p => Still(p).Squash(Root, 0.76f).Move(Root, 0, 0, -0.14f).Turn(Root, -14).Turn(Head, -8), Soft),
            (0.46f, p => Still(p).Squash(Root, 1.16f).Move(Root, 0, jump, reach).Turn(Root, 24).Turn(Head, 10), Speeding),
            (0.58f, p => Still(p).Squash(Root, 0.80f).Move(Root, 0, 0, reach * 0.9f).Turn(Root, 12), Speeding), (1, p => Still(p), Springing))
            .With((t, p) => moving(t * 1.5f, 0.8f * MathF.Sin(MathF.PI * t), p));
        // Reach and jump are traded against each other: attack3 goes farthest forward, 0.46, and
        // hardly rises, while attack4 leaps 0.6 and reaches only 0.2.
        yield return Blow("attack1", 0.85f, 0.34f, 0.10f);
        yield return Blow("attack2", 0.95f, 0.26f, 0.42f);
        yield return Blow("attack3", 0.8f, 0.46f, 0.06f);
        yield return Blow("attack4", 1.05f, 0.2f, 0.6f);
        // The four skills differ in name only. The tremble of the body peaks at 0.3 and is gone by
        // 0.5, when the creature stretches.
        foreach (string skill in new[] { "skill1", "skill2", "skill3", "skill4" })
            yield return Motion.Poses(skill, 1.2f, (0, p => Still(p), Soft),
                (0.36f, p => Still(p).Squash(Root, 0.72f).Turn(Head, 10), Soft),
                (0.5f, p => Still(p).Squash(Root, 1.24f).Move(Root, 0, 0.12f).Turn(Head, -16), Speeding),
                (0.74f, p => Still(p).Squash(Root, 1.1f).Turn(Head, -14), Soft), (1, p => Still(p), Springing))
                .With((t, p) => p.Turn(Body, 0, 0, 5 * Sin(t * 9) * MathF.Max(0, 1 - MathF.Abs(t - 0.3f) / 0.2f)));
        yield return Motion.Poses("hit", 0.4f,
            (0, p => Still(p), Soft),
            (0.2f, p => Still(p).Size(Root, 1.1f, 0.9f, 0.84f).Move(Root, 0, 0, -0.12f).Turn(Root, -18).Turn(Head, -12), Braking),
            (1, p => Still(p), Springing));
        // Ends tipped back at -52 degrees instead of standing, which lies within the -56 to -36
        // that "float" rocks through.
        yield return Motion.Poses("hitfly", 0.6f,
            (0, p => Still(p), Soft),
            (0.2f, p => Still(p).Squash(Root, 1.12f).Turn(Body, -38), Braking),
            (1, p => Still(p).Turn(Body, -52), Soft));
        yield return new("float", 0.7f, true, (t, p) => { moving(t, 0.9f, p); p.Turn(Body, -46 + 10 * Sin(t)).Squash(Root, 1.04f); });
        yield return new("falling", 0.6f, true, (t, p) => { moving(t, 1, p); p.Squash(Root, 1.12f + 0.03f * Sin(t)); });
        yield return Motion.Poses("fall", 0.4f,
            (0, p => Still(p).Squash(Root, 0.66f), Soft),
            (0.45f, p => Still(p).Squash(Root, 1.08f), Braking),
            (1, p => Still(p), Soft));
        // Ends still stretched at 1.08, close to the 1.09 to 1.15 of "falling", and not in the
        // standing pose.
        yield return Motion.Poses("jump", 0.5f,
            (0, p => Still(p).Squash(Root, 0.74f), Soft),
            (0.3f, p => Still(p).Squash(Root, 1.22f), Braking),
            (1, p => Still(p).Squash(Root, 1.08f), Soft));
        // Swells, then is gone: the burst of stars over it is an effect.
        yield return Motion.Poses("die", 0.62f,
            (0, p => Still(p), Soft),
            (0.2f, p => Still(p).Size(Root, 1.16f, 0.74f, 1.16f).Turn(Head, -14), Braking),
            (0.62f, p => Still(p).Size(Root, 1.20f, 1.26f, 1.20f).Move(Root, 0, 0.08f), Soft),
            (0.9f, p => Still(p).Size(Root, 0.04f, 0.04f, 0.04f).Move(Root, 0, 0.45f), Speeding),
            (1, p => Still(p).Size(Root, 0.02f, 0.02f, 0.02f).Move(Root, 0, 0.45f), Soft));
        // The later keys keep -360 although it looks the same as 0; going back to 0 would make the
        // creature spin the other way while it settles.
        var show = Motion.Poses("show", 1.5f,
            (0, p => Still(p).Squash(Root, 0.8f), Soft),
            (0.2f, p => Still(p).Squash(Root, 1.15f).Move(Root, 0, 0.34f).Turn(Root, 0, -180), Braking),
            (0.4f, p => Still(p).Squash(Root, 0.78f).Turn(Root, 0, -360), Speeding),
            (0.55f, p => Still(p).Turn(Root, 0, -360), Springing),
            (1, p => Still(p).Turn(Root, 0, -360), Soft)).With((t, p) => moving(t * 2, 0.6f * MathF.Sin(MathF.PI * t), p));
        yield return show;
        yield return show.As("show_city");
        yield return show.As("uishow");
        yield return new("idel_city", 2.4f, true, (t, p) =>
        {
            moving(t, 0.3f, p);
            p.Squash(Root, 1 + 0.03f * Sin(t)).Move(Root, 0, hover * (1 + 0.18f * Sin(t))).Turn(Head, 0, 14 * Sin(t));
        });
        // Shows a newcomer the way: leans forward twice, then looks up.
        yield return new("guide", 1.6f, true, (t, p) =>
        {
            // The sine is positive from 0 to 0.25 and from 0.5 to 0.75, which gives the two bows,
            // the second at 0.6 of the first. Max cuts the negative halves, so it stands upright
            // in between.
            float lean = MathF.Max(0, Sin(t * 2)) * (t < 0.5f ? 1 : 0.6f);
            moving(t * 2, 0.5f, p);
            p.Squash(Root, 1 + 0.05f * Sin(t * 2)).Move(Root, 0, hover + 0.05f * lean, 0.08f * lean).Turn(Root, 14 * lean).Turn(Head, -10 * lean);
        });
        // Pets go wherever their masters do.
        yield return new("climb", 0.7f, true, (t, p) =>
        {
            moving(t, 1, p);
            p.Turn(Root, -38).Move(Root, 0, hover + 0.05f * MathF.Abs(Sin(t))).Squash(Root, 1 + 0.05f * Sin(t * 2));
        });
        // Taking the absolute sine gives two lifts in each stride and never sinks below the hover.
        yield return new("sprint", 0.36f, true, (t, p) =>
        {
            moving(t, 1.2f, p);
            p.Move(Root, 0, hover + 0.10f * MathF.Abs(Sin(t))).Turn(Root, 12).Squash(Root, 0.94f + 0.05f * Sin(t * 2));
        });
        // A mount runs under the name "rush".
        yield return new("rush", 0.46f, true, (t, p) =>
        {
            moving(t, 1.1f, p);
            p.Move(Root, 0, hover + 0.07f * MathF.Abs(Sin(t))).Turn(Root, 5 * Sin(t + 0.1f));
        });
    }

    /// <summary>Swings the legs of a four-legged body.</summary>
    public static void Trot(float t, float lively, Pose p)
    {
        // Nothing at 0.25 or below, 40 degrees at 1, and capped at 48: a sprint's 1.2 would
        // otherwise give about 50.7.
        float swing = 40 * Math.Clamp((lively - 0.25f) / 0.75f, 0, 1.2f);
        // Diagonal legs go together: right fore with left hind, left fore with right hind.
        p.Turn("Bip001 R Fore", -swing * Sin(t)).Turn("Bip001 L Hind", -swing * Sin(t)).Turn("Bip001 L Fore", swing * Sin(t))
            .Turn("Bip001 R Hind", swing * Sin(t))
            .Turn(Tail, 10 * lively * Sin(t), 24 * lively * Sin(t + 0.2f)).Turn(Head, 6 * lively * Sin(t * 2));
    }

    /// <summary>Beats the wings; faster the livelier.</summary>
    public static void Flap(float t, float lively, Pose p)
    {
        // Fewer beats per cycle when lively, yet faster ones, because the cycle is shorter: 1.8 /
        // 4 = 0.45 seconds a beat when idle, 0.5 / 3 = 0.17 on a run without hops. The fold shifts
        // the range to -22 to 46 degrees.
        float beat = 34 * Sin(t * (lively > 0.5f ? 3 : 4)), fold = 12;
        p.Turn("Bip001 R Wing", 0, 0, fold + beat).Turn("Bip001 L Wing", 0, 0, -fold - beat).Turn(Tail, 12 * Sin(t));
    }

    /// <summary>Walks on two short legs, arms swinging.</summary>
    public static void Toddle(float t, float lively, Pose p)
    {
        float swing = 44 * Math.Clamp((lively - 0.25f) / 0.75f, 0, 1.2f);
        // Each arm swings against the leg on its own side, at 0.8 of its angle.
        p.Turn("Bip001 R Leg", -swing * Sin(t)).Turn("Bip001 L Leg", swing * Sin(t))
            .Turn("Bip001 R Arm", swing * Sin(t) * 0.8f, 0, 6 * lively * Sin(t))
            .Turn("Bip001 L Arm", -swing * Sin(t) * 0.8f, 0, -6 * lively * Sin(t)).Turn(Body, 0, 0, swing * 0.12f * Sin(t));
    }

    /// <param name="Mouth">0 small and friendly, 1 grim, 2 open with teeth, 3 none.</param>
    public sealed record FaceLook(uint Ground,
        float Apart = 0.17f, float Size = 1, float Height = 0.5f, bool Angry = false, int Mouth = 0, uint Eye = 0x2A1F35, bool Cheeks = true);

    /// <summary>A friendly or grim face on its body's colour, in a square from 0 to 1.</summary>
    public static Action<SKCanvas> Face(FaceLook look) => canvas =>
    {
        canvas.Clear(Paint.Rgb(look.Ground));
        var dark = Paint.Rgb(look.Eye);
        foreach (float side in new[] { -1f, 1f })
        {
            // Moving comes before scaling, so Size enlarges the eye but leaves the distance
            // between the eyes to Apart. Save and Restore keep the first eye's shift out of the
            // second.
            canvas.Save();
            canvas.Translate(0.5f + side * look.Apart, look.Height);
            canvas.Scale(look.Size);
            canvas.DrawOval(0, 0, 0.052f, 0.082f, Paint.Fill(Paint.Down(-0.08f, 0.08f, dark, dark, dark.Lighter(0.30f))));
            // The highlights ignore side and sit alike in both eyes, as if lit from one direction;
            // brow and cheek use it and are mirrored.
            canvas.DrawOval(-0.016f, -0.032f, 0.020f, 0.026f, Paint.Fill(SKColors.White));
            canvas.DrawOval(0.018f, 0.036f, 0.010f, 0.012f, Paint.Fill(SKColors.White.WithAlpha(190)));
            // The canvas counts y downwards, so the end nearer the nose, at -0.062, is the lower
            // one and the brows form a frown.
            if (look.Angry) canvas.DrawLine(-side * 0.085f, -0.062f, side * 0.07f, -0.122f, Paint.Line(0.030f, dark));
            if (look.Cheeks) canvas.DrawOval(side * 0.085f, 0.105f, 0.042f, 0.024f, Paint.Fill(Paint.Rgb(0xFF6F6F, 0.4f)).Soft(0.010f));
            canvas.Restore();
        }
        if (look.Mouth == 3) return;
        canvas.Save();
        canvas.Translate(0.5f, look.Height + 0.095f * look.Size);
        canvas.Scale(look.Size);
        // Shape 1 bends upwards in the middle, so its corners hang. Shape 2 is closed with Z
        // because it gets filled, and any other number falls back to the small smile.
        string mouth = look.Mouth switch
        {
            1 => "M-0.07 0.01Q0 -0.035 0.07 0.01", 2 => "M-0.075 -0.01Q0 0.13 0.075 -0.01Z", _ => "M-0.032 0Q0 0.035 0.032 0",
        };
        using var path = Paint.Shape(mouth);
        if (look.Mouth == 2)
        {
            canvas.Path(path, Paint.Fill(Paint.Rgb(0x8C2F3C)));
            canvas.Path(
                Paint.Shape("M-0.055 -0.006L-0.03 0.035L-0.012 -0.004ZM0.055 -0.006L0.03 0.035L0.012 -0.004Z"),
                Paint.Fill(SKColors.White));
        }
        // Drawn last so that the outline covers the edges of the filling and the teeth.
        canvas.Path(path, Paint.Line(0.016f, dark));
        canvas.Restore();
    };
}
