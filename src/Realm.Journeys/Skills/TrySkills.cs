/*
 * Raises the first skill in the skill window and waits for 2/6, as the first use of the function
 * that Opens returns.
 */
namespace Realm.Journeys.Skills;

/// <summary>The first skill is raised.</summary>
public sealed class TrySkills : SkillJourney, IFirstUse
{
    public int Opens => Function.Skills;

    protected override void Play()
    {
        var page = OpenSkills()["RoleSkillLearnView"];
        page.Tap("right/_scrollview/grid/0/go_skills/0/btn_skill");
        page.Tap("skillTips/btn_upgrade");
        Expect(() => page.Text("skillTips/lab_level"), "2/6");
        Close<SkillMainView>();
    }
}
