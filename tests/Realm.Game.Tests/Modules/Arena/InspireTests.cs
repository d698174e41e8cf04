/*
 * Buys inspiration through the window's two buttons, with replies fed in between, and follows the
 * counter on the first button.
 */
namespace Realm.Game.Tests.Modules.Arena;

public sealed class InspireTests : CaseTest
{
    const string First = "Info/sv_/grid_/1/btn_use", Second = "Info/sv_/grid_/2/btn_use";

    [Fact]
    public void Inspiration_is_sold_for_one_fight_until_all_is_bought()
    {
        var view = Show("InspireGeneralView");
        string Label() => view.Text(First + "/hightlight/label");
        view.Tap(First);
        Assert.Equal(Hex(Module_178.write_178_1(2, 1, 0)), Sent[^1]);
        // The last number of the reply falls while the label rises: 4 gives 2/5 and 3 gives 3/5.
        Hear(Reply_178.write_178_1(0, 1, 1, 4));
        Assert.Equal("Buy (2/5)", Label());
        Hear(Reply_178.write_178_1(0, 2, 1, 3));
        Assert.Equal("Buy (3/5)", Label());

        int sent = Sent.Count;
        Seconds(1);
        view.Tap(Second);
        // An unchanged count shows that the refusal is made without asking the server.
        Assert.Equal(sent, Sent.Count);
        Assert.Contains("You cannot be more inspired than this.", Texts());
    }
}
