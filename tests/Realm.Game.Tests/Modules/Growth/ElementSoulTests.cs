/*
 * Checks how YuLingModel keeps the bag of souls, picks those to wear, and finds the place for a
 * new one, and how YuLingView follows it. The tests feed server replies through Hear and then ask
 * the model or look at the window. Whether a list was asked for beforehand changes what the same
 * reply means, so the order of request and reply matters.
 */
namespace Realm.Game.Tests.Modules.Growth;

/// <summary>Which soul goes where, and lists that come twice.</summary>
public sealed class ElementSoulTests : CaseTest
{
    const uint Faint = 360011, Clear = 360012, Bright = 360013, Radiant = 360014;

    static YuLingModel Model => YuLingModel.Instance;

    static PGoods Card(uint id, uint goods) => new() { id = id, goodsId = goods, count = 1 };

    [Fact]
    public void A_list_that_was_asked_for_is_the_whole_bag_and_others_tell_changes()
    {
        Show(nameof(YuLingView));
        List<PGoods> whole = [Card(1, Faint), Card(2, Clear)];
        // Asking and hearing twice must not double the bag: the second whole list takes the place
        // of the first.
        foreach (int _ in (int[])[1, 2])
        {
            GoodsControl.Instance.RequestGoodsInfo(GoodsConst.REPOS_YULING);
            Hear(Reply_5.write_5_1(GoodsConst.REPOS_YULING, whole));
        }
        Assert.Equal([2u, 1u], Model.GetShowItem(YuLingModel.Overview).Select(card => card.id));
        // Nobody asked for this one, so it tells changes: card 2, which was there, goes, card 3
        // joins, and card 1 stays although it is not named.
        Hear(Reply_5.write_5_1(GoodsConst.REPOS_YULING, [Card(2, Clear), Card(3, Bright)]));
        Assert.Equal([3u, 1u], Model.GetShowItem(YuLingModel.Overview).Select(card => card.id));
    }

    [Fact]
    public void The_best_four_are_worn_and_only_new_ones_get_a_place()
    {
        YuLingModel.YuLingCards worn2 = new(1, 2, 0, Bright), worn3 = new(1, 3, 0, Clear), weak = new(1, 1, 0, Faint);
        YuLingModel.YuLingCards first = new(1, 0, 7, Radiant), second = new(1, 0, 8, Radiant);
        // The first four are to be worn. Places 2 and 3 are kept, weak gives up place 1 and place
        // 4 was empty, so the two new cards get 1 and 4.
        Assert.Equal([first with { pos = 1 }, second with { pos = 4 }], YuLingModel.SetEquipPos([first, second, worn2, worn3, weak]));
        // The Radiant card comes fifth and gets nothing: the order of the list decides, so a
        // caller has to pass the best first.
        Assert.Empty(YuLingModel.SetEquipPos([worn2, worn3, weak, weak with { pos = 4 }, first]));
    }

    /// <summary>
    /// The result is the first level of the stage: 10 still belongs to 1, and 11 begins the next.
    /// Level 0 counts with the first stage and must not wrap below zero.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(9, 1)]
    [InlineData(10, 1)]
    [InlineData(11, 11)]
    [InlineData(20, 11)]
    [InlineData(21, 21)]
    public void Ten_levels_make_a_stage(int level, int first) => Assert.Equal((uint)first, YuLingModel.GetIndexByLevel((uint)level));

    [Fact]
    public void A_card_goes_to_a_free_place_or_replaces_the_weakest()
    {
        Show(nameof(YuLingView));
        Assert.Equal(4, Model.GetUsePos(Radiant));
        Assert.Equal(2, Model.GetUsePos(360024));
        // Places 1 and 3 are emptied. The record then goes altogether, so the model has to find
        // place 1 without one.
        Hear(Reply_148.write_148_6(0, 2, 1));
        Hear(Reply_148.write_148_6(0, 2, 3));
        Assert.Null(Model.RecordOf(2));
        Assert.Equal(1, Model.GetUsePos(360024));
    }

    [Fact]
    public void A_soul_that_was_put_in_by_hand_takes_the_arrows_from_those_that_are_worse_now()
    {
        var window = Show(nameof(YuLingView), "orb");
        const string arrow = "dazao/right/scrollview/grid/2/promote";
        Assert.True(window.Shows(arrow));
        foreach (byte place in (byte[])[1, 2, 3, 4]) Hear(Reply_148.write_148_5(0, 1, Radiant, place, false));
        Assert.False(window.Shows(arrow));
    }

    [Fact]
    public void Only_what_is_ticked_is_resolved()
    {
        var window = Show(nameof(YuLingView), "resolving");
        // Taken before the tap, because card 500 arrives later and must not slip into the request.
        uint[] ticked = [.. Model.GetRubbishCard(YuLingModel.Overview).Select(card => card.id)];
        Assert.NotEmpty(ticked);
        window.Tap("dazao/right/compose_2/btn_compose");
        // It is shown already, so it is what the player agrees to.
        Hear(Reply_5.write_5_1(GoodsConst.REPOS_YULING, [Card(500, Faint)]));
        YuLingComposeView.Instance.OnReturn();
        Seconds(0.5f);
        Assert.Contains(Hex(Module_148.write_148_7([.. ticked.Select(id => new PKeyValue { key = id, val = 1 })])), Sent);
    }
}
