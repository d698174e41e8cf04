/*
 * Checks the window that tells where goods are to be had, its shop offer, and the dungeon and
 * limited-sale windows beside it. A test usually shows a prepared case first, then reopens the
 * view for other goods through Reopen and works it like a player. Results are read from the live
 * nodes, from the requests in Sent, or from the argument lists that a Pretence collects in place
 * of the real jump. View, Window and Total look up the singleton at each use, so they stay usable
 * after the window was closed and opened again.
 */
using Realm.Engine.Devices;
using Realm.Game.Ui.Helpers;

namespace Realm.Game.Tests.Modules.Bag;

/// <summary>Where goods are to be had, and the shop's offer beside it.</summary>
public sealed class SourceTests : CaseTest
{
    const uint Crystal = 2005, Silver = 2002, Shards = 900057, Gold = 900003;
    const string Buy = "root/go_buy", Rows = "root/main/grid";

    static GoodsGuideToGetView View => GoodsGuideToGetView.Instance;
    /// <summary>
    /// A new hand on the view's present object at each use; the view must have been opened before,
    /// since gameObject is taken as not null.
    /// </summary>
    static UIHand Window => new(View.gameObject!);
    static string Total => Window.Node(Buy + "/lab_price").Get<UILabel>()!.text;

    /// <summary>
    /// Changes the goods without a new case. The view needs to settle before its nodes are read.
    /// </summary>
    void Reopen(uint goodsId)
    {
        View.OpenTheView(goodsId);
        Stage.Settle();
    }

    [Fact]
    public void Every_source_of_goods_leads_somewhere()
    {
        // The shop opens at the goods, so this way is no jump.
        const int ByMap = 2, ShopAtGoods = 446;
        // Pairs each key of the table with its sources and drops those with a known way, so what
        // remains leads nowhere. Dividing by 100 compares whole blocks of functions: 4512 and 4599
        // would both give 45. A source without a row in SysGuideLimitVo gives null, which differs
        // from ByMap, and so counts as dead.
        var dead = BaseDataMgr.instance.GetTable(nameof(SysGuideProduct)).Keys
            .SelectMany(id => GoodsConst.GetGoodsData(id), (id, source) => (Goods: id, Way: source.id))
            .Where(source => source.Way is not (Function.Notice or ShopAtGoods) && source.Way / 100 != TaskModel.TypeFunctions / 100 && !UIGuideConst.Actions.ContainsKey(source.Way)
                && BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(source.Way)?.type != ByMap);
        Assert.Empty(dead);
    }

    /// <summary>
    /// The price follows the count: two cost 18,000, so one costs 9,000 and eight cost 72,000,
    /// which is then shown in red because the hero cannot pay it.
    /// </summary>
    [Fact]
    public void A_purchase_without_money_shows_the_moneys_sources_and_then_the_item_again()
    {
        var window = Show("GoodsGuideToGetView", "offer");
        Assert.Equal(("2/8", "[ffffff]18,000[-]"), (window.Text(Buy + "/num/input"), Total));
        // Two quick taps must give one request, or the hero would pay twice.
        window.DoubleTap(Buy + "/btn_buy");
        Assert.Equal([Hex(Module_15.write_15_1(0, 11, 2))], Sent);

        // Holding the button repeats it, and the count stops at 8, the most that can be had.
        window.Hold(Buy + "/num/btn_a", 1.5f);
        Assert.Equal(("8/8", "[ff0000]72,000[-]"), (window.Text(Buy + "/num/input"), Total));
        window.Tap(Buy + "/btn_buy");
        Stage.Settle();
        // The same window now explains the missing money, without the buying part and without the
        // details of the item.
        Assert.Equal((Gold, false, false), (View.goodsId, GoodsDetailView.Instance.IsOpened, window.Shows(Buy)));

        window.Press(Key.Escape);
        Stage.Settle();
        // The way back restores the item and its details, but the count starts again at 1 and not
        // at the 8 chosen before.
        Assert.Equal((Crystal, true, 1), (View.goodsId, GoodsDetailView.Instance.IsOpened, View.BuyNum));
        Window.Press(Key.Escape);
        Stage.Settle();
        Assert.False(View.IsOpened || GoodsDetailView.Instance.IsOpened);
        // Still the request of the first purchase alone: the one that could not be paid sent
        // nothing.
        Assert.Single(Sent);
    }

    [Fact]
    public void Diamonds_are_only_bought_and_the_item_waits_for_the_way_back()
    {
        Show("GoodsGuideToGetView", "offer");
        using var pretence = new Pretence();
        // The jump is recorded instead of made; each entry of jumps holds the arguments of one
        // call, the first at index 0.
        var jumps = pretence.Replace(typeof(UIGuideConst), nameof(UIGuideConst.openByUIGuideID2));
        Reopen(Silver);
        // The setter limits the count, so 5000 is read back as 999.
        View.BuyNum = 5000;
        Assert.Equal(999, View.BuyNum);
        Window.Press(Key.Enter);
        Assert.Equal((false, Function.Recharge), (View.IsOpened, Assert.Single(jumps)[0]));
        // The jump closed the view but left Silver waiting; this call brings it back.
        GoodsGuideToGetModel.Instance.TryOpen(0);
        Stage.Settle();
        Assert.Equal(Silver, View.goodsId);
        View.CloseView();

        bool agreed = false;
        View.OpenTheView(GoodsConst.DIAM_GOODS_ID, () => agreed = true);
        Stage.Settle();
        ViewManager.Return();
        Assert.Equal((false, true, 2), (View.IsOpened, agreed, jumps.Count));
    }

    [Fact]
    public void Each_row_follows_its_own_entry_and_one_that_is_used_up_has_no_button()
    {
        Show("GoodsGuideToGetView");
        // Eight entries give four rows, as those that lead nowhere are left out. The second row
        // carries way 226 with goods 2002, the third is way 484.
        GameData.Add(Shards,
            new SysGuideProduct { guide_to = "[[226,1,2001],[226,5,2002],[7],[1000,5],[669,5],[404404,1],[484,1],[10000,1]]" });
        if (BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(484) == null)
            GameData.Add(484, new SysGuideLimitVo { ID = 484, name = "Training" });
        // Two of two times are used up, which takes the button from the row of way 484.
        ExperienceMode.Instance.Infos[484] = new() { count = 2, totalTimes = 2 };
        using var pretence = new Pretence();
        var panels = pretence.Replace<CommonMode>(nameof(CommonMode.OpenPanel));
        // Leaves something to come back to, so that the 0 from Pop at the end shows that the jump
        // has cleared it.
        GoodsGuideToGetModel.Instance.Push(Crystal);
        Reopen(Shards);
        Assert.Equal(4, Window.Node(Rows).Get<UIList>()!.Count);
        Assert.Equal((false, "Done for today"), (Window.Shows(Rows + "/3/btn_go"), Window.Text(Rows + "/3/nolvl")));

        // With this item in the bag the row has its button again, though the count still stands at
        // two of two.
        GoodsMode.Instance.UpdateGoodsInfo([new() { id = 1, goodsId = 100069, count = 1, pos = 1 }]);
        Reopen(Shards);
        Assert.True(Window.Shows(Rows + "/3/btn_go"));

        Window.Tap(Rows + "/4/btn_go");
        Assert.True(View.IsOpened);
        Window.Tap(Rows + "/2/btn_go");
        // One panel in all, so the tap on row 4 opened none. The slice takes the arguments at
        // index 1 and 2: the way and the goods of row 2 itself.
        Assert.Equal<object?>([226, Silver], Assert.Single(panels)[1..3]);
        Assert.Equal((false, 0u), (View.IsOpened, GoodsGuideToGetModel.Instance.Pop()));
    }

    [Fact]
    public void A_dungeon_is_entered_from_its_row_and_equipment_has_no_hint()
    {
        Assert.Contains("No dungeon", Show("GoodsSourceView", "hint").Text("panel/lab_desc"));
        GoodsSourceView.Instance.OpenView(101100301u);
        Assert.Equal("", GoodsSourceView.Instance.FindInChild<UILabel>("panel/lab_desc")!.text);

        var window = Show("GoodsSourceView");
        using var pretence = new Pretence();
        var travels = pretence.Replace<MapMode>(nameof(MapMode.changeScene));
        window.Tap("panel/gr_list/1/btn_fight");
        Assert.Equal(20004u, Assert.Single(travels)[1]);
    }

    /// <summary>
    /// A refusal of null means that the window opens. Type 1 opens even with nothing left, while
    /// types 2 and 5 are refused for that, each in its own words. In the last row three are left,
    /// but a sale that starts and ends at second 1 is long over.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, null)]
    [InlineData(2, 0, 0, "GoodsGuideToGetView_600")]
    [InlineData(5, 0, 0, "GoodsGuideToGetView_700")]
    [InlineData(2, 3, 1, "GoodsGuideToGetView_800")]
    public void The_shops_window_opens_only_for_what_can_be_had_now(byte saleType, byte left, uint start, string? refusal)
    {
        Show("GoodsGuideToGetView");
        using var pretence = new Pretence();
        var opened = pretence.Replace<MallPuyView>(nameof(MallPuyView.OpenView));
        MallMode.Instance.updateLimitInfo(new MallLimitInfoMsg_15_2
        {
            page = 1, limit = [new() { saleType = saleType, count = left, startTime = start, endTime = start, items = [new() { id = Gold, count = 1 }] }],
        });
        View.OpenShowBuyLimitView(0);
        Stage.Frames(5);
        Assert.Equal(refusal == null ? 1 : 0, opened.Count);
        if (refusal != null) Assert.Contains(LanguageManager.GetWord(refusal), Texts());
    }
}
