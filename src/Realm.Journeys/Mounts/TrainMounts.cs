/*
 * Brings the pony to level 5 in five rounds of filling the bar and breaking through. Before that,
 * an empty bag must lead to the hint for carrots. A double gain must turn up in one of the rounds,
 * and Nightfall must be owned at the end. Experience, level and skills are checked again after a
 * new sign-in.
 */
namespace Realm.Journeys.Mounts;

/// <summary>Feeding fills the bar, horseshoes raise the level; a level brings a skill, and the fifth a mount.</summary>
public sealed class TrainMounts : MountJourney
{
    const uint Carrot = 100401, Horseshoe = 100406;
    const string Advance = "advanced/new/attr/advance/";

    protected override void Play()
    {
        Begin(level: 22);
        var window = SaddlePony();
        window.Button("Training").Tap();
        window.Button("Fill the bar").Tap();
        See("Sweet Carrot", Opened<GoodsGuideToGetView>());
        Close<GoodsGuideToGetView>();

        Give(Carrot, 200);
        // Seven are just enough for the five levels; the count must be 0 afterwards.
        Give(Horseshoe, 7);
        window.Button("Feed").Tap();
        Until(() => Stable.exp > 0 && Owned(Carrot) == 199, "one carrot is fed");
        bool sawDouble = false;
        for (int level = 1; level <= 5; level++)
        {
            window.Button("Fill the bar").Tap();
            Until(() => window.Shows(Advance + "break"), "the bar is full");
            // The assignment inside the condition remembers the first double gain, after which the
            // left side is false and the toast is not awaited again. Without one in five rounds,
            // the Require after the loop fails.
            if (!sawDouble && (sawDouble = MountMode.Instance.jinjiemsg!.isDouble == 1))
            {
                Toast("Double experience");
                Wait(0.5);
                Picture("a double gain");
            }
            window.Button("Break through").Tap();
            See($"Level {level}", window[Advance + "zhi"]);
            // Levels 1 and 3 bring a skill to look at, hence two skills at the end.
            if (level is not (1 or 3)) continue;
            See(level == 1 ? "Steady Gait" : "Strong Heart", window["advanced/getSkill"]);
            Picture("a new skill");
            Press(Key.Escape);
        }
        Require(sawDouble && MountMode.Instance.IsHasMount(Nightfall) && Owned(Horseshoe) == 0);
        window.Button("Feed").Tap();
        Wait(1);
        uint exp = Stable.exp;

        SignInAnew();
        See($"{exp}/70", OpenMounts("Training")[Advance + "zhi"]);
        Require(Stable.level == 5 && Me.mountSkillList.Count == 2);
        Wait(1);
        Picture("all is kept");
    }
}
