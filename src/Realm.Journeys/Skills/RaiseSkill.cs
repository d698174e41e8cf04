/*
 * Raises a knight's first skill from level two to its awakening, handing out books in portions so
 * that each state of the window can be seen. One book lights the dot and is spent, the lack of
 * books opens the guide, and a larger gift carries the skill on. The awakened skill must then sit
 * on the fight buttons, also after a new sign-in.
 */
namespace Realm.Journeys.Skills;

/// <summary>Books raise a skill until it awakens; it hits harder, and stays so.</summary>
public sealed class RaiseSkill : SkillJourney
{
    const uint Primer = 8101, Treatise = 8102, Tome = 8103;
    const string Dot = "bottomright/container/btn_jineng/hhhd", Raise = "skillTips/btn_upgrade", Reached = "skillTips/lab_level";

    protected override void Play()
    {
        Begin(Job.Knight, level: 35);
        var power = Me.fightPoint;
        Give(Primer);
        Until(() => Screen.Node(Dot).Active, "the skill button has its dot");
        var page = OpenSkills()["RoleSkillLearnView"];
        Picture("the book");
        page.Tap("right/_scrollview/grid/0/go_skills/0/btn_skill");
        page.Tap(Raise);
        Expect(() => page.Text(Reached), "2/6");
        Wait(0.3f);
        Picture("the second level");
        Until(() => !SkillMode.Instance.ShowTips, "the dot goes out");
        Require(Me.fightPoint > power);

        // The only book is spent, so the same button now leads to the guide instead of raising the
        // skill.
        page.Tap(Raise);
        Opened<GoodsGuideToGetView>();
        Picture("where books are found");
        Close<GoodsGuideToGetView>();
        Give(Primer, 20);
        Give(Treatise, 10);
        // Each tap waits for its level, 3/6 to 5/6, before the next. The last step stands apart,
        // as it takes the Tome and changes the skill's name.
        for (int level = 3; level <= 5; level++)
        {
            page.Tap(Raise);
            Expect(() => page.Text(Reached), $"{level}/6");
        }
        Give(Tome);
        Picture("ready to awaken");
        page.Tap(Raise);
        Expect(() => page.Text("skillTips/lab_skillName"), "Tempest");
        Wait(0.5f);
        Picture("awakened");
        // The ids stand in button order: the awakened 10306 comes first, and the fourth button
        // reports 0.
        Expect(() => OnButtons, "10306 10401 10501 0");
        Require(RoleSkillModel.Row(10306)!.data_per > RoleSkillModel.Row(10301)!.data_per);
        Close<SkillMainView>();

        SignInAnew();
        Expect(() => OnButtons, "10306 10401 10501 0");
        See("Tempest", OpenSkills());
    }
}
