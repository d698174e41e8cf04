/*
 * Checks how TeilTavernModel keeps the listed activities, their entries and their red dots, and
 * how the tavern window reacts when that list changes. Reply 1 of module 175 brings the whole
 * list, reply 2 the details of one activity, reply 4 changes to its entries, and reply 5 takes
 * activities off the list. Listed and Detail build the first two. The window tests start from an
 * open shop page and then change the list beneath it.
 */
namespace Realm.Game.Tests.Modules.EventGames;

/// <summary>The activities that the server lists by id, and the window that shows those of one type.</summary>
public sealed class TeilTavernTests : CaseTest
{
    const uint Pet = 100011, Shop = 100013, ItemGift = 100025;

    /// <summary>From its first use on the Control hears the server.</summary>
    public TeilTavernTests() => _ = TeilTavernControl.Instance;

    static TeilTavernModel Model => TeilTavernModel.Instance;
    static uint End => (uint)ServerTime.Instance.Timestamp + 90;

    static PActTime Listed(uint id, uint type = (uint)ActType.NationalDay, byte status = 1) => new() { id = id, typeId = type, endTime = End, status = status };
    void Detail(uint id, params List<PActData> entries) => Hear(Reply_175.write_175_2(id, 0, 0, End, 0, 1, "", "", entries, []));
    static string Order(uint id) => string.Join(' ', Model.GetActData(id)!.Select(entry => entry.index));

    [Fact]
    public void Entries_keep_their_order_and_changed_ones_take_the_place_of_the_old()
    {
        Detail(ItemGift, new() { index = 1, pos = 3 }, new() { index = 2, pos = 1 }, new() { index = 3, pos = 1 });
        // Sorting goes by pos, and entries 2 and 3 with the same pos stay in the order they were
        // sent.
        Assert.Equal("2 3 1", Order(ItemGift));
        Hear(Reply_175.write_175_4(ItemGift, [new() { index = 2, pos = 9, curN = 4 }, new() { index = 5 }], [7]));
        // Entry 2 is replaced and stands second despite its pos of 9, and the unknown entry 5 is
        // added at the end.
        Assert.Equal(("1 2 3 5", 4u, 7u), (Order(ItemGift), Model.GetActData(ItemGift)![1].curN, Model.GetActGoods(ItemGift)!.Single()));
        // A change for an activity whose details never came must not create them.
        Hear(Reply_175.write_175_4(Shop, [new()], []));
        Assert.Null(Model.GetActData(Shop));
    }

    [Fact]
    public void A_red_dot_ends_when_its_activity_leaves_the_list()
    {
        Hear(Reply_175.write_175_1([Listed(Shop), Listed(Pet), Listed(5, status: 2)]));
        Detail(Pet, new PActData { status = 1, curN = 1, maxN = 2, other = [30, 30] });
        // The pet activity is found first although the shop stands before it in the reply.
        Assert.Equal((true, true, Pet), (Model.HasHHHD(Pet), Model.hhhdTypeDic[ActType.NationalDay], Model.GetFristOpenedAct(ActType.NationalDay)));
        // An activity with status 2 still counts as opened by its id; the countdown of 90 comes
        // from End.
        Assert.Equal((true, false, 2, 90), (Model.IsOpened(5u), Model.IsOpened(ActType.Carnival), Model.GetState(5), Model.GetCD(Pet)));
        Hear(Reply_175.write_175_5([Pet]));
        Assert.Equal((false, false, Shop), (Model.HasHHHD(Pet), Model.hhhdTypeDic[ActType.NationalDay], Model.GetFristOpenedAct(ActType.NationalDay)));
        // Details that arrive after the activity has left must not light the dot again.
        Detail(Pet);
        Assert.False(Model.HasHHHD(Pet));
    }

    [Fact]
    public void Buying_sends_one_request_or_tells_where_to_get_more_and_the_window_ends_with_its_event()
    {
        Show("TeilTavern_ShopView");
        var page = new UIHand(TeilTavern_ShopView.Instance.gameObject!);
        const string list = "list/sv_/grid_/";
        Sent.Clear();
        page.Tap(list + "1/btn_");
        // The second tap comes before any answer and must not buy twice.
        page.Tap(list + "1/btn_");
        Assert.Equal(Hex(Module_175.write_175_3(Shop, 2, 1)), Assert.Single(Sent));
        // This entry leads to the guide that tells where to get more, and no further request is
        // sent.
        page.Tap(list + "2/btn_");
        Assert.True(GoodsGuideToGetView.Instance.IsOpened);
        Assert.Single(Sent);
        Hear(Reply_175.write_175_1([]));
        Assert.False(TeilTavernView.Instance.IsOpened);
        TeilTavernView.Instance.OpenView(Function.TavernPage3);
        Assert.Contains("The tavern is closed. It opens at weekends.", Texts());
    }

    [Fact]
    public void What_is_over_or_sold_out_stands_last_and_a_new_activity_has_a_tab_without_a_page()
    {
        const uint Newcomer = 100019;
        Show("TeilTavern_ShopView");
        Detail(Shop, new() { index = 1, status = 2, limitN = 1 }, new() { index = 2, status = 1, curN = 1, limitN = 1 }, new() { index = 3, status = 1, limitN = 1 });
        // Entry 1 has status 2 and entry 2 has used up its limit of 1, so entry 3, still for sale,
        // moves to the front.
        Assert.Equal("3 1 2", Order(Shop));
        // The new activity gets its row in the game data before the server lists it, so that the
        // tab has something to read.
        Add(Newcomer, new SysActPlot { id = (int)Newcomer, name = "Newcomer" });
        Hear(Reply_175.write_175_1([Listed(Shop), Listed(Newcomer)]));
        new UIHand(TeilTavernView.Instance.gameObject!).Tap("grid_btns/2");
        // Choosing a tab without a page closes the shop page but leaves the window around it open.
        Assert.Equal((false, true), (TeilTavern_ShopView.Instance.IsOpened, TeilTavernView.Instance.IsOpened));
    }

    [Fact]
    public void A_page_that_is_refused_leaves_the_open_one_open()
    {
        Show("TeilTavern_ShopView");
        Hear(Reply_175.write_175_1([Listed(Shop), Listed(100014)]));
        TeilTavernView.Instance.OpenView(Function.TavernPage1);
        Assert.Contains("The tavern is closed. It opens at weekends.", Texts());
        // The refused activity now stands first in the list, and even this redraw must not push
        // the shop page aside.
        Hear(Reply_175.write_175_1([Listed(100014), Listed(Shop)]));
        Assert.True(TeilTavern_ShopView.Instance.IsOpened);
    }
}
