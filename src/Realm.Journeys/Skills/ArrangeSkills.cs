/*
 * Changes the skill slots in the settings and reads the result from the fight buttons as four ids,
 * with 0 for an empty one. The order is checked again after a sign-in, before a level brings a new
 * skill.
 */
namespace Realm.Journeys.Skills;

/// <summary>Two slots are swapped and one is emptied; a new skill is announced and finds its button all the same.</summary>
public sealed class ArrangeSkills : SkillJourney
{
    protected override void Play()
    {
        Begin(Job.Mage, level: 35);
        var window = OpenSkills();
        window.Tap("menu/tog_skillSetting");
        Until(() => RoleSkillSettingView.Instance.IsOpened, "the slots are shown");
        var slots = window["SkillSettingView/right/joy"];
        // Tapping 1 and then 2 swaps them; tapping 3 twice empties it.
        foreach (int slot in (int[])[1, 2, 3, 3])
        {
            slots.Tap($"skill_{slot}");
            Wait(0.4f);
        }
        Picture("two are swapped, one is empty");
        Close<SkillMainView>();
        Expect(() => OnButtons, "20401 20301 0 0");

        SignInAnew();
        Expect(() => OnButtons, "20401 20301 0 0");
        WatchesFlights = true;
        Order("level 36");
        var news = Opened<SkillOpenView>();
        See("Healing Light", news);
        Picture("a skill is announced");
        Press(Key.Enter);
        Wait(0.3f);
        Picture("its icon flies");
        Closed<SkillOpenView>();
        Picture("it has landed");
        // The new skill takes the fourth button, and the third, emptied by hand, stays empty.
        Expect(() => OnButtons, "20401 20301 0 20601");
    }
}
