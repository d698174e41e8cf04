/*
 * Spends a ranger's talent points, checks that they last through a new sign-in, and buys them
 * back. The power read at the start serves twice: it must be exceeded once talents are learned,
 * and be met exactly after the reset.
 */
namespace Realm.Journeys.Skills;

/// <summary>Points go into a talent until the next one opens; they stay, and come back for a price.</summary>
public sealed class SpendTalents : SkillJourney
{
    const string First = "right/scrollview/grid/0/0", Second = "right/scrollview/grid/1/0", Learn = "info/btn_learn";

    UIHand OpenTalents()
    {
        var window = OpenSkills();
        window.Tap("menu/tog_flairSkill");
        return window["RoleSkillFlairView"];
    }

    protected override void Play()
    {
        Begin(Job.Ranger, level: 34);
        var power = Me.fightPoint;
        var page = OpenTalents();
        Expect(() => page.Text("lab_hav"), "10");
        // The second talent is tried while the first has no points, to draw the refusal. Three
        // points in the first then open it.
        page.Tap($"{Second}/btn_skill");
        page.Tap(Learn);
        Toast("talent above");
        page.Tap($"{First}/btn_skill");
        for (int level = 1; level <= 3; level++)
        {
            page.Tap(Learn);
            Expect(() => page.Text($"{First}/nums"), $"{level}/5");
        }
        page.Tap($"{Second}/btn_skill");
        page.Tap(Learn);
        Expect(() => page.Text($"{Second}/nums"), "1/5");
        Require(Me.fightPoint > power);
        Picture("two talents are learned");
        Close<SkillMainView>();

        SignInAnew();
        page = OpenTalents();
        // Ten points less three and one leave 6, so the refused attempt has cost nothing.
        Expect(() => page.Text("lab_hav"), "6");
        // Read just before the reset, so that the difference is its price alone.
        var diamonds = Me.diamond;
        page.Tap("btn_reset");
        var question = Asked("50 diamonds");
        Picture("the price of a reset");
        question.Ok();
        Expect(() => page.Text("lab_hav"), "10");
        Expect(() => Me.diamond, diamonds - 50);
        Expect(() => Me.fightPoint, power);
    }
}
