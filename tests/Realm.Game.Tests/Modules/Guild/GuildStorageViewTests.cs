namespace Realm.Game.Tests.Modules.Guild;

/// <summary>The storage, the depot and the supplies against odd data and refusals; the journeys show the usual ways.</summary>
public sealed class GuildStorageViewTests : CaseTest
{
    const string Cell = "right/scrollview/grid";

    [Fact]
    public void What_is_chosen_is_taken_out_if_the_score_reaches()
    {
        var window = Show("GuildStorageView");
        Sent.Clear();
        // The chosen armour and sword cost 255, which is more than 240.
        window.Tap("right/btns/btn_exchange");
        Assert.Empty(Sent);
        window.Tap($"{Cell}/0/0");
        Assert.Equal("35", window.Text("left/exchange_need/num"));
        window.Tap("right/btns/btn_exchange");
        Assert.Equal([Hex(Module_31.write_31_70([new() { key = 5, val = 1 }]))], Sent);
        // Somebody was quicker: the list comes anew, and nothing is chosen any more.
        Hear(Reply_31.write_31_70(43162, 240));
        Hear(Reply_31.write_31_51([new() { id = 1, goodsId = 102100101, count = 1 }], [], 240));
        Assert.Equal("0", window.Text("left/exchange_need/num"));
        Sent.Clear();
        window.Tap("right/btns/btn_exchange");
        window.Tap($"{Cell}/5/0");
        Assert.Empty(Sent);
    }

    [Fact]
    public void Another_filling_of_the_depot_uses_the_same_places()
    {
        var window = Show("GuildDepotView");
        const string Grid = "left/content/grid";
        // 36 places, and 12 for each level.
        Assert.Equal(72, window.Node(Grid).ChildCount);
        Hear(Reply_31.write_31_51([new() { id = 9, goodsId = 2005, count = 1 }, new() { id = 10, goodsId = 77, count = 1 }], [], 0));
        Seconds(0.5);
        Assert.Equal(72, window.Node(Grid).ChildCount);
        Sent.Clear();
        window.Tap($"{Grid}/0/deltag");
        Assert.Empty(Sent);
        Hear(Reply_31.write_31_59(0, 9));
        Hear(Reply_31.write_31_59(0, 999));
        Assert.False(window.Node($"{Grid}/0/deltag").Active);
    }

    [Fact]
    public void Nothing_is_handed_in_without_a_quest()
    {
        Show("GuildStorageView", "empty");
        UIGuideConst.openByUIGuideID2(Function.GuildTaskOver);
        UIGuideConst.openByUIGuideID2(Function.GuildTaskSubmit);
        Seconds(0.5);
        Assert.False(GuildTaskOverView.Instance.IsOpened);
        Assert.Contains("Your guild has all it needs for now.", Texts());
    }
}
