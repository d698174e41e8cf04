/*
 * Tests the bag against a server that runs along: goods are given through its console, used or
 * sold in the windows, and the outcome is awaited with Until, because it takes the way through the
 * server. Other tests write to GoodsMode directly to set up stacks the server does not know, or
 * build a lone ItemContainer to check what a cell shows. Arrive comes first in each test, on its
 * own or through OpenBagWith, as the player, the stores and the tables are needed. Cells built by
 * hand are destroyed at the end of their test.
 */
using Realm.Engine.Devices;

namespace Realm.Game.Tests.Modules.Bag;

/// <summary>The player's goods, through the windows and with a server that owns them.</summary>
public sealed class BagTests : WorldTest
{
    const uint Potion = 1001, Ore = 2001, Sword = 101100201;
    const string FirstCell = "bag/scrollPanent/content/grid/1";

    /// <summary>
    /// Empties the bag on the client's side, so that the goods given land in FirstCell. The keys
    /// are copied first because RemoveGoods changes the dictionary being walked through. An order
    /// runs before the gift and gets three seconds instead of half a one to take effect.
    /// </summary>
    UIHand OpenBagWith(string goods, string order = "")
    {
        Arrive();
        // Nothing but what the test is about.
        foreach (uint id in GoodsMode.Instance.AllDic.Keys.ToArray()) GoodsMode.Instance.RemoveGoods(id);
        Server.World.Console.Run(order);
        Server.World.Console.Run("give " + goods);
        Seconds(order == "" ? 0.5 : 3);
        // New levels bring new functions, which hide all windows while they are presented.
        Until(() => !FunOpenMgr.Instance.IsRunning, "nothing is presented", 3000);
        var bag = Open<GoodsView>();
        Seconds(1);
        return bag;
    }

    /// <summary>
    /// Opens the details of a cell and returns the hand on that window, not on the bag, so that its
    /// buttons can be tapped next.
    /// </summary>
    static UIHand Tap(UIHand bag, string cell)
    {
        bag.Tap(cell);
        var details = Opened<GoodsDetailView>();
        Seconds(0.2);
        return details;
    }

    [Fact]
    public void One_potion_is_drunk_at_a_time()
    {
        var bag = OpenBagWith($"{Potion} 3");
        Assert.Equal("3", bag.Text(FirstCell + "/num"));
        // With health at 1 there is room to heal, and any rise must come from the potion.
        Me.CurHp = 1;
        Tap(bag, FirstCell).Tap("background/Grid/btn_use");
        Until(() => bag.Text(FirstCell + "/num") == "2", "one is gone");
        Until(() => Me.CurHp > 1, "it helps");
    }

    [Fact]
    public void A_part_of_a_stack_is_sold_for_its_price()
    {
        var bag = OpenBagWith($"{Ore} 5");
        uint gold = (uint)Me.gold;
        Tap(bag, FirstCell).Tap("background/Grid/btn_sell");
        var sale = Opened<GoodsSellView>();
        foreach (string button in new[] { "btn_subtract", "btn_add", "btn_add" }) sale.Tap(button);
        // Three pieces for 12 in all, so one ore brings 4 gold.
        Assert.Equal(("3/5", "12"), (sale.Text("sell_count/Label"), sale.Text("background/lblSellTotal")));
        sale.Tap("btn_sell");
        // Stack and gold are awaited together, since they need not change at the same moment.
        Until(() => bag.Text(FirstCell + "/num") == "2" && Me.gold == gold + 12, "three are sold");
    }

    [Fact]
    public void What_was_won_is_shown_best_first_and_goes_by_itself()
    {
        Arrive();
        var view = CommonNewItemsAlertView.Instance;
        bool closed = false;
        view.CallBack = () => closed = true;
        view.AddExcludeId(Ore);
        view.addAllGoods([[Potion, 5], [Ore, 9], [Sword, 1], [404, 1]]);
        view.addComplete();
        var won = Opened<CommonNewItemsAlertView>();
        Seconds(1);
        // Ore is missing because it was excluded, and 404 because there are no such goods. The
        // sword comes before the potion although it was added later.
        Assert.Equal([Sword, Potion], won.Node("panel/grid").Children.Select(cell => cell.GetBelow<ItemContainer>()!.GoodsId));
        Assert.All(won.Node("panel/grid").Children, cell => Assert.Empty(cell.AllBelow<UIPanel>()));
        Until(() => closed && !view.IsOpened, "it closes");
    }

    [Theory]
    [InlineData("GetItemView")]
    [InlineData("CommonNewItemsAlertView")]
    public void The_kind_of_a_reward_chooses_its_window(string window)
    {
        Arrive();
        Seconds(2);
        CaseFile.Play(CaseFile.Of(window).Path);
        Seconds(1);
        // Single fails when the window is not open and also when it is open twice.
        var view = ViewManager.OpenViews.Single(view => view.GetType().Name == window);
        Assert.Contains(view.gameObject!.AllBelow<UILabel>(), label => label.plainText.StartsWith(GoodsConst.GetItemName(Potion, false)));
    }

    [Fact]
    public void The_store_counts_what_the_server_lists()
    {
        Arrive();
        var store = GoodsMode.Instance;
        store.Clear();
        // Fetched again, so that the rest works on the store that is current after Clear.
        store = GoodsMode.Instance;
        store.UpdateGoodsInfo([Stack(1, Potion, 5, bind: 1), Stack(2, Potion, 3), Stack(3, Ore, 7), Stack(4, Sword, 1)]);
        // Five bound and three unbound potions make eight. The pages count stacks and not pieces:
        // two of potions and one of ore under Item, the sword under Equip.
        Assert.Equal((8u, 5u, 3u), (store.getGoodsCountInBag(Potion), store.getGoodsCountInBag(Potion, 1), store.getGoodsCountInBag(Potion, 0)));
        Assert.Equal((3, 1, 4), (Page(GoodsMode.BagCategory.Item), Page(GoodsMode.BagCategory.Equip), Page(GoodsMode.BagCategory.All)));
        // A count of 0 removes stack 1 and does not create stack 9. Deleting the unknown 77 does
        // no harm, and stack 4 survives because the deletion names the other store, so 2 and 4
        // remain.
        store.UpdateGoodsInfo([Stack(1, Potion, 0), Stack(2, Potion, 4), Stack(9, Ore, 0)]);
        store.DeleteGoods([3, 77], GoodsMode.GOODS_REPOS);
        store.DeleteGoods([4], GoodsMode.EQUIP_REPOS);
        Assert.Equal([2u, 4u], store.AllDic.Keys.Order());
        Assert.Equal((4, 0), (store.GetGoodsNum(Potion), store.GetGoodsNum(Ore)));
        Assert.True(store.IsEnough(Ore, 0) && !store.IsEnough(Ore, 1));

        int Page(GoodsMode.BagCategory category) => store.GetPGoodsByCategory(category).Count;
        // The place is taken from the id, which therefore has to stay below 256.
        static PGoods Stack(uint id, uint goods, ushort count, byte bind = 0) => new() { id = id, goodsId = goods, count = count, pos = (byte)id, bind = bind };
    }

    [Fact]
    public void Escape_closes_the_bag_before_it_asks_whether_to_leave()
    {
        Arrive();
        var bag = Open<GoodsView>();
        Seconds(1);
        bag.Press(Key.Escape);
        Frames(3);
        // The first Escape is used up by the bag; only when no window takes it does the question
        // come.
        Assert.Equal((false, null), (GoodsView.Instance.IsOpened, Question));
        bag.Press(Key.Escape);
        Until(() => Question != null, "the game asks");
    }

    /// <summary>
    /// Opening up to cell 58 takes three keys. With five only three are used, with two both are
    /// offered, and with none nothing is asked.
    /// </summary>
    [Theory]
    [InlineData(0, null, 0)]
    [InlineData(2, "GoodsControl_2600", 2)]
    [InlineData(5, "GoodsControl_2700", 3)]
    public void Cells_are_opened_as_far_as_the_keys_go(ushort keys, string? question, int used)
    {
        Arrive();
        Seconds(1);
        GoodsMode.Instance.UpdateGoodsInfo([new() { id = 900, goodsId = 100020, count = keys, pos = 50 }]);
        // The answer is laid ready before the request and says 60 in each case, so the number of
        // keys used can be seen only in the question and in the request.
        Server.Answers(Reply_5.write_5_16(0, 1, 60, 0));
        GoodsControl.Instance.ReqUnLockBag(58);
        Seconds(1);
        if (question == null)
        {
            Assert.Null(Question);
            return;
        }
        // Only the text before the second placeholder is compared, as the test fills in nothing
        // but the number of keys.
        Assert.StartsWith(StringUtils.Fill(LanguageManager.GetWord(question).Split("{1}")[0], used), Question);
        AnswerOk();
        Until(() => GoodsMode.Instance.capacity == 60, "the server has opened them");
        Assert.Contains(Server.Heard(), line => line.StartsWith("request 5/16") && line.EndsWith($"num:{used}"));
    }

    [Fact]
    public void Tidying_replaces_the_whole_bag_and_tells_nobody_of_news()
    {
        Arrive();
        Seconds(1);
        // The server knows nothing of this stack. That it is gone after tidying shows that the bag
        // was replaced and not merged.
        GoodsMode.Instance.UpdateGoodsInfo([new() { id = 900, goodsId = Ore, count = 3, pos = 50 }]);
        GoodsControl.Instance.ReqSort(0);
        // The window for new goods is held back while the tidy bag is on its way, or each stack in
        // it would be announced as a gain. It has to be allowed again afterwards.
        Assert.True(GetItemView.CanNotOpen);
        Until(() => !GoodsMode.Instance.isSort, "it is tidy");
        Assert.Equal((null, 0, false), (GoodsMode.Instance.GetPGoodsById(900), GoodsMode.Instance.GetGoodsNum(Ore), GetItemView.CanNotOpen));
        Assert.NotEmpty(GoodsMode.Instance.AllDic);
    }

    [Fact]
    public void A_cell_keeps_nothing_of_the_item_before()
    {
        Arrive();
        var cell = new SceneObject("cell").Add<ItemContainer>().initContainer();
        cell.setEquipPos(new() { stren = 5 });
        cell.GoodsInfo = new() { id = 901, goodsId = Sword, count = 1, canAuction = 1 };
        cell.updateGoodsSprite();
        Assert.Equal(("+5", true), (cell.labelTrans!.text, cell.MallTips!.Owner.Active));
        ItemManager.Instance.SetEquipStar(cell.Owner, [1, 0, 2, 3, 0]);
        // Zeros in the array give no star, so five entries make three sprites. The call with a
        // plain number then has to clear these and show one star with a label.
        Assert.Equal(["t_y", "t_s_2", "t_s_3"], Stars());
        ItemManager.Instance.SetEquipStar(cell.Owner, 7);
        Assert.Equal(("star", "xj_7"), (Stars().Single(), cell.gridStars!.Owner.Get<UILabel>()!.text));
        // The potion has neither strength nor stars and cannot be auctioned, so each mark left by
        // the sword must go.
        cell.SetItem(Potion, 2);
        Assert.Equal((false, false, ""), (cell.labelTrans.Owner.Active, cell.MallTips.Owner.Active, cell.gridStars.Owner.Get<UILabel>()!.text));
        cell.Owner.Destroy();

        IEnumerable<string> Stars() => cell.gridStars!.Owner.Children.Where(star => star.Active).Select(star => star.Get<UISprite>()!.spriteName);
    }

    [Fact]
    public void A_cell_says_how_many()
    {
        Arrive();
        var cell = new SceneObject("cell").Add<ItemContainer>().initContainer();
        // A single piece shows no number unless it is forced, and large numbers are grouped.
        foreach (var (count, force, shown) in new[] { (1ul, false, ""), (1ul, true, "1"), (2ul, false, "2"), (99_999ul, false, "99,999") })
        {
            cell.setGoods(Ore);
            cell.updateGoodsSprite();
            cell.setItemCount(count, forceShow: force);
            Assert.Equal(shown, cell.labelNumber!.text);
        }
        GoodsMode.Instance.UpdateGoodsInfo([new() { id = 900, goodsId = Ore, count = 3, pos = 50 }]);
        cell.setItemCount(5, ShowWithBagNum: true);
        // Shows what the bag holds against what is wanted, in red because 3 is less than 5. In
        // this form the numbers are not grouped, as 1200/999999 below shows.
        Assert.Equal(("3/5", new Color32(255, 0, 0)), (cell.labelNumber!.text, cell.labelNumber.color));
        GoodsMode.Instance.UpdateGoodsInfo([new() { id = 900, goodsId = Ore, count = 1200, pos = 50 }]);
        cell.setItemCount(999_999, ShowWithBagNum: true);
        Assert.Equal("1200/999999", cell.labelNumber.text);
        // A count of 0 empties the whole cell, picture included, whereas SetItem with 0 keeps the
        // picture.
        cell.setItemCount(0);
        Assert.Equal(("", ""), (cell.labelNumber.text, cell.spriteIcon!.spriteName));

        // Only its picture is wanted; and the next thing that the cell shows is counted in its own colour.
        cell.SetItem(Potion, 0);
        Assert.NotEqual("", cell.spriteIcon.spriteName);
        cell.SetItem(Ore, 2);
        Assert.Equal(("2", Color32.White), (cell.labelNumber.text, cell.labelNumber.color));
        cell.GoodsInfo = new() { id = 901, goodsId = Potion, count = 1 };
        Assert.Equal(BaseDataMgr.instance.getGoodsVo(Potion)!.name, cell.MyName);
        cell.Owner.Destroy();
    }
}
