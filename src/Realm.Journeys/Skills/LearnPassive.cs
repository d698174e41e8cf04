/*
 * Teaches a level 18 mage two passive skills in the skill window, then proves by fighting that
 * each is announced. The steps build on each other: one skill is awaited before the new sign-in
 * and the other after it, so the second fight ends only if what was learned has lasted.
 */
namespace Realm.Journeys.Skills;

/// <summary>A mage learns two passive skills, which fire with their notice, also after a new sign-in. Near death, it cries out.</summary>
public sealed class LearnPassive : SkillJourney
{
    const uint Primer = 8101, Overcharged = 6207;
    const string Cells = "right/_scrollview/grid/0/go_skills/";

    /// <summary>
    /// Compares the whole plain text of each label below the scene root, so a longer line that
    /// merely contains the notice does not count.
    /// </summary>
    static bool Announced(string skill) => Platform.Scene.Root.AllBelow<UILabel>().Exists(label => label.plainText == $"Passive: {skill}");

    protected override void Play()
    {
        Begin(Job.Mage, level: 18);
        Give(Primer, 4);
        var page = OpenSkills()["RoleSkillLearnView"];
        foreach (int cell in (int[])[4, 6])
        {
            // The cell number picks both the row and the label read below: 4 is Scorch, 6 is
            // Overcharge, and each must go from 0/6 to 1/6.
            page["right/_scrollview"].Row(cell == 4 ? "Scorch" : "Overcharge").Named("btn_skill").Tap();
            Expect(() => page.Text("skillTips/lab_level"), "0/6");
            page.Tap("skillTips/btn_upgrade");
            Expect(() => page.Text($"{Cells}{cell}/lab_skillLevel"), "1/6");
        }
        Picture("two passive skills are learned");
        Close<SkillMainView>();
        Travel(Maps.Sunmeadow);
        Fight(() => Announced("Scorch"));
        Picture("one of them fires");

        SignInAnew();
        Fight(() => Announced("Overcharge"));
        Require(Me.GetBuffForBuffId(Overcharged) != null);
        Picture("the other, after a new sign-in");

        Travel(Maps.GlimmerHollow);
        // The mage may speak on entering. Unless those words end first, the last wait could be met
        // by them and say nothing about low health.
        Until(() => !SpeechMgr.Instance.HasCommandRun(), "its words on entering have ended");
        Order("hp 10");
        Until(SpeechMgr.Instance.HasCommandRun, "the mage cries out");
    }
}
