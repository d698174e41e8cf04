/*
 * Checks two windows that show gains one after the other: items found and power gained. Each case
 * arrives in the world, feeds the window and waits on the text of its labels until it closes by
 * itself.
 */
namespace Realm.Game.Tests.Combat;

public sealed class FindsTests : WorldTest
{
    [Fact]
    public void Finds_rise_one_after_the_other_and_the_window_closes_behind_them()
    {
        Arrive();
        var view = GetItemView.Instance;
        for (uint count = 1; count <= 15; count++) view.SetPGoods(new PGoodsSimple { id = 100001, count = count });
        view.OpenView();
        Until(() => view.gameObject.Alive() && Lines().Length > 0, "the first line");
        // Eleven wait at most: the oldest four are never shown.
        Assert.EndsWith("×5", Lines()[0]);
        Until(() => !view.IsOpened, "the window closes", 1200);

        // Needs a living window object, so the wait above asks for that first.
        string[] Lines() => [.. view.gameObject!.Children.Where(line => line.Active).Select(line => line.Find("name")!.Get<UILabel>()!.text)];
    }

    [Fact]
    public void Gains_of_power_before_the_window_opens_are_one_number()
    {
        Arrive();
        var view = FightVUpView.Instance;
        view.OpenView(100);
        view.OpenView(50);
        Until(() => view.IsOpened && Text() == "f_+f_1f_5f_0", "it counts to 150");
        // The window is open by now, so 7 is shown as a number of its own and not added up to 157.
        view.OpenView(7);
        Until(() => Text() == "f_+f_7", "the next gain follows", 600);
        Until(() => !view.IsOpened, "it closes", 600);

        // Gives null while the window or its label is missing, so the waits simply go on.
        string? Text() => view.gameObject?.Find("lab_")?.Get<UILabel>()?.text;
    }
}
