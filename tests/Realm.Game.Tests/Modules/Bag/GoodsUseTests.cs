/*
 * Checks how GoodsMode stores and uses goods, and how the bag, warehouse and gift windows follow
 * it. Tests mostly show a window, feed server replies through Hear and compare the requests in
 * Sent. Own is the usual way to get a stack: it goes through the same reply as in play and then
 * empties Sent, so that only later requests are judged. KeptClosed raises a function's level in
 * the shared table for the length of one test.
 */
namespace Realm.Game.Tests.Modules.Bag;

/// <summary>What no journey reaches: the rarer rules of using goods, odd replies, and tabs whose features are closed.</summary>
public sealed class GoodsUseTests : CaseTest
{
    const uint Stack = 900, Chest = 1022, Hourglass = 100242;

    static GoodsMode Store => GoodsMode.Instance;

    PGoods Own(uint goodsId, ushort count, uint canAuction = 0, uint id = Stack, byte repos = 1)
    {
        // The cell is the id less 850, so stack 900 lies in cell 50 and the next ids follow it. An
        // id below 850 would wrap round in the byte.
        Hear(Reply_5.write_5_1(repos,
            [new() { id = id, goodsId = goodsId, count = count, pos = (byte)(id - 850), canAuction = canAuction }]));
        // Receiving goods can itself cause requests; they are dropped so that a test sees only
        // what its own step sends.
        Sent.Clear();
        // Returns the record that the store keeps, and throws if the reply did not put it there.
        return Store.AllDic[id];
    }

    /// <summary>
    /// A request reads as module and command, then the stack's id, 00000384 being 900, then the
    /// rest. Thus 0504 ends with the count, 0005 for five, while a single use goes out as 0503.
    /// Null means that nothing is sent.
    /// </summary>
    [Theory]
    [InlineData(Chest, 5, 0, "0504000003840005")]
    [InlineData(Chest, 5, 1, "0504000003840001")]       // what may be auctioned is used one by one
    [InlineData(Chest, 9, 0, "0504000003840005")]       // never more than the stack
    [InlineData(Chest, 0, 0, null)]
    [InlineData(Chest, 1, 0, "0503000003840000")]
    [InlineData(2001, 1, 0, null)]                      // ore cannot be used
    [InlineData(100039, 1, 0, null)]                    // above the player's level
    [InlineData(901001, 1, 0, "051F00000384")]
    [InlineData(100125, 1, 0, "0D1F0001871D00")]
    [InlineData(100136, 1, 0, "0503000003840000")]
    [InlineData(100069, 3, 0, "0503000003840000")]      // a ticket leads to its function, and one is spent
    public void An_item_sends_the_request_of_its_rule(uint goodsId, int count, uint canAuction, string? request)
    {
        Show("GoodsView");
        int closed = 0;
        Store.UseGoods(Own(goodsId, 5, canAuction), count, false, 0, null, () => closed++, default);
        // Requests beginning 0511 are command 17, the tidying of the bag, which does not belong to
        // the rule under test.
        Assert.Equal(request == null ? [] : [request], Sent.Where(sent => !sent.StartsWith("0511")));
        // The callback runs exactly once in every case, also when the item is refused and nothing
        // is sent.
        Assert.Equal(1, closed);
    }

    /// <summary>
    /// The offer is the smaller of what fills the time and what is held: four of ten from an empty
    /// time, one when it is nearly full, and three when only three are held.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 4)]
    [InlineData(70_200, 10, 1)]
    [InlineData(0, 3, 3)]
    public void No_more_hourglasses_are_offered_than_fill_the_time(uint remaining, ushort held, int offered)
    {
        var batch = Show("GoodsBatchUseView");
        OffHookMode.Instance.info.remainTime = remaining;
        GoodsBatchUseView.Instance.SetGoodsInfo(Own(Hourglass, held));
        // The button is pressed once more to show that the count does not climb past the limit.
        batch.Tap("numSelect/btn_increase");
        Assert.Equal(offered.ToString(), batch.Text("numSelect/use_count/Label"));
    }

    [Fact]
    public void Tidying_replaces_the_bag_and_no_other_store()
    {
        Show("GoodsView");
        Own(3011, 2, repos: GoodsMode.GEM_BAG_REPOS);
        // After this request the next bag reply is taken as the whole bag, not as an addition.
        GoodsControl.Instance.ReqSort(0);
        // This reply clears whatever the bag held before, but the gem stack 900 must stay. The gem
        // reply after it must in turn only add, which leaves exactly three stacks.
        Own(Chest, 1, id: Stack + 1);
        Own(3011, 1, id: Stack + 2, repos: GoodsMode.GEM_BAG_REPOS);
        Assert.Equal([Stack, Stack + 1, Stack + 2], Store.AllDic.Keys.Order());
    }

    [Fact]
    public void What_was_moved_while_the_line_was_cut_is_not_shown_twice()
    {
        Show("WarehouseView");
        // The move of stack 2 gets no reply. Instead both stores are asked for anew, and their
        // lists decide where the stack is.
        WarehouseControl.Instance.PutInWarehouse(3, 2);
        foreach (byte store in new byte[] { 1, 3 }) GoodsControl.Instance.RequestGoodsInfo(store);
        Own(2001, 1);
        Hear(Reply_5.write_5_1(3, [new() { id = 2, goodsId = Chest, count = 7, pos = 1 }]));
        // The chest is gone from the bag, is in the warehouse once, and moving is allowed again
        // although the move was never answered.
        Assert.Equal((0, 1, true), (Store.GetGoodsNum(Chest), WarehouseMode.Instance.AllGoods.Count, WarehouseMode.Instance.canMove));
    }

    [Fact]
    public void The_move_tip_stores_what_it_was_opened_for_and_further_moves_wait()
    {
        var tip = Show("WarehouseTipeView");
        // Stack 2 moves to cell 50 and another stack takes cell 2. The tip must go on naming its
        // stack by id and not by cell.
        Hear(Reply_5.write_5_1(1,
            [new() { id = 2, goodsId = Chest, count = 7, pos = 50 }, new() { id = 77, goodsId = 2001, count = 1, pos = 2 }]));
        Sent.Clear();
        tip.Tap("use");
        Stage.Settle();
        // No reply to the first move has come yet, so this tap must add no second request.
        new UIHand(WarehouseView.Instance.gameObject!).Tap("left/content/grid/1");
        Assert.Equal([Hex(Module_5.write_5_22(3, 2))], Sent);
    }

    [Fact]
    public void A_closed_tab_gives_way_to_the_last_one_and_every_closing_tidies()
    {
        using var shut = new KeptClosed(Function.BagSynthesisTarget);
        Show("WareMovehouseView");
        // The synthesis tab is asked for while it is closed, so the view falls back to the tab
        // used last, the warehouse.
        GoodsView.Instance.SkipCompound(5, Chest);
        Assert.Equal(("tog_warehouse", true), (GoodsView.Instance.last_tog!.Owner.Name, WareMovehouseView.Instance.IsOpened));
        GoodsView.Instance.CloseView();
        Assert.Equal((Hex(Module_5.write_5_17(0)), false), (Sent[^1], WareMovehouseView.Instance.IsOpened));
    }

    [Fact]
    public void The_dialog_about_cells_adds_their_prices_and_goes_when_the_time_is_up()
    {
        var bag = Show("GoodsView", "more-cells");
        Assert.Equal("Spend 66 diamonds to open 3 more cells?", bag.Node("bag/CD/tanchuang1/tip").Get<UILabel>()!.plainText);
        // The end is set one second ahead and two seconds are played, so the dialog must go by
        // itself.
        GoodsControl.Instance.bagCD = (uint)ServerTime.Instance.Timestamp + 1;
        Seconds(2);
        Assert.False(bag.Shows("bag/CD"));
    }

    [Fact]
    public void Only_the_cells_in_view_exist_and_only_equipment_has_arrows()
    {
        var bag = Show("GoodsView");
        // A material takes the place of the goods in cell 1, so an arrow left from before would
        // show.
        Hear(Reply_5.write_5_1(1, [new() { id = 1, goodsId = 2001, type = (ushort)GoodsType.Material, count = 1, pos = 1 }]));
        Assert.False(bag.Shows("bag/scrollPanent/content/grid/1/uptips"));
        // The range allows for a few spare cells at the edge; one node for each cell of the bag
        // would exceed it.
        Assert.InRange(bag.Node("bag/scrollPanent/content/grid").ChildCount, 30, 50);
    }

    [Fact]
    public void Queries_keep_to_equipment_and_powers_are_kept_by_record()
    {
        Show("GoodsView");
        // An ore arrives with a type and an equip part that do not fit it, and the wing query must
        // still leave it out.
        Hear(Reply_5.write_5_1(1, [new() { id = Stack, goodsId = 2001, type = 7, count = 1, pos = 50, equip = [new() { pos = 1 }] }]));
        Assert.Empty(Store.GetWingEquip(1, 99));
        Assert.Equal(3, Store.GetEquipListByTypePos(GoodsConst.EquipType.Common, 1).Count);
        Assert.Equal([3012u, 3043u], Store.GetSmeltGemListById(21).Select(gem => gem.goodsId).Order());
        Assert.Equal((true, false), (Store.CheckDebirsComposite(4001), Store.CheckDebirsComposite(4002)));
        Hear(Reply_5.write_5_33(0, 1, [new() { key = 21, val = 5000 }], []));
        // Powers are looked up by the stack's own id; a stack without a record gives 0 instead of
        // failing.
        Assert.Equal((5000ul, 0ul), (Store.GetUpdateEquipFight(21), Store.GetUpdateEquipFight(22)));
        Assert.DoesNotContain(Store.newEquip, piece => piece.id == 21);
    }

    /// <summary>
    /// Each pair holds a day and a drop. Day 9 has no pair and gets the last one, 5002. Pairs that
    /// are too short or not numbers are skipped, so day 7 falls back to 5001, and an empty text
    /// gives 0.
    /// </summary>
    [Theory]
    [InlineData("[1,5001],[2,5002]", 1, 5001)]
    [InlineData("[1,5001],[2,5002]", 9, 5002)]
    [InlineData("[1,5001],[7],[x,y]", 7, 5001)]
    [InlineData("", 1, 0)]
    public void The_coffer_holds_the_drop_of_the_day(string text, int day, uint drop) =>
        Assert.Equal(drop, GoodsRandomSelectTipsView.GetDropId(text, day));

    [Fact]
    public void A_boss_without_a_known_owner_and_a_gift_that_nobody_asked_about_break_nothing()
    {
        Show("GoodsView");
        // This reply has no assertion of its own: it passes if handling it does not throw.
        Hear(Reply_5.write_5_21(18, [new() { id = Chest, count = 1 }]));
        Hear(Reply_5.write_5_26(0, [new() { id = Chest, count = 1 }]));
        Assert.False(SelectGiftView.Instance.IsOpened);
    }

    [Fact]
    public void What_is_kept_closed_names_no_level()
    {
        using var shut = new KeptClosed(Function.BagSynthesisTarget);
        var bag = Show("GoodsView");
        GoodsView.Instance.SkipCompound(0, Chest);
        // The message needs some frames to appear before the texts are read.
        Stage.Frames(5);
        Assert.Contains("This is closed", Texts());
        Assert.True(bag.Shows("bag"));
    }

    [Fact]
    public void Open_tabs_get_their_page_and_the_bag_comes_back()
    {
        var bag = Show("GoodsView", "all-tabs");
        using var pretence = new Pretence();
        // The pages are replaced, so the test sees what they are opened with and does not depend
        // on their contents.
        var recipes = pretence.Replace<SynthesisView>(nameof(SynthesisView.OpenView));
        var furnaces = pretence.Replace<EquipDestroyView>(nameof(EquipDestroyView.OpenView));
        GoodsView.Instance.SkipCompound(5, Chest);
        Assert.Equal<object?>([5, Chest, null], Assert.Single(recipes)[1..]);
        bag.Tap("menu/tog_forge");
        Assert.Equal((1, false, "Recycling"), (furnaces.Count, bag.Shows("bag"), bag.Text("bg/tab_name")));
        bag.Tap("menu/tog_bag");
        Assert.True(bag.Shows("bag"));
    }

    [Fact]
    public void The_elixir_heals_where_the_client_keeps_its_own_strength()
    {
        Show("GoodsView");
        // With NeedSyn off the client changes the strength itself. The expected rise from 100 to
        // 400 stays below the 1000 of Hp, so an upper limit cannot hide a wrong amount.
        var me = MeVo.instance;
        (MapParser.Instance.NeedSyn, me.Hp, me.CurHp) = (false, 1000, 100);
        Store.UseGoods(Own(GoodsConst.SUN_MEDICINE, 2), 1, false, 0, null, null, default);
        for (int reply = 0; reply < 2; reply++) Hear(Reply_5.write_5_3(0, Stack, GoodsConst.SUN_MEDICINE, 1, []));
        Assert.Equal(400ul, me.CurHp);
    }

    [Fact]
    public void Level_cards_are_offered_best_first_and_a_warning_names_what_expires()
    {
        Show("GoodsView");
        MeVo.instance.Level = 140;
        using var pretence = new Pretence();
        pretence.Replace<GoodsMindUseView>(nameof(GoodsMindUseView.OpenListView));
        // The list belongs to a shared view and may hold entries from the opening of the bag.
        GoodsMindUseView.Instance.pgoods.Clear();
        Hear(Reply_5.write_5_1(1, [.. new uint[] { 100039, 100042, 100041 }
            .Select((card, i) => new PGoods { id = Stack + (uint)i, goodsId = card, count = 1, pos = (byte)(50 + i) })]));
        // At level 140 card 100042 is not offered. The other two come in the reverse of their
        // order of arrival, so the list is really sorted.
        Assert.Equal([100041u, 100039u], GoodsMindUseView.Instance.pgoods.Select(card => card.goodsId));
        Hear(Reply_5.write_5_35([1041]));
        Assert.Contains("Picnic Basket is about to expire. Use it in time!", Texts());
    }

    [Fact]
    public void Pieces_are_listed_for_dismantling_by_quality_and_a_bound_costume_goes_first()
    {
        Show("GoodsView");
        // The store is emptied so that only the pieces below count. The keys are copied first
        // because removing changes the dictionary being walked.
        foreach (uint id in Store.AllDic.Keys.ToArray()) Store.RemoveGoods(id);
        (int Type, int Color, uint CanAuction)[] pieces = [(1, 4, 0), (1, 2, 0), (1, 3, 1), (1, 5, 1), (8, 5, 0), (12, 3, 0), (26, 2, 0)];
        // The index becomes both the stack's id and the end of its goods id, so the expected texts
        // below are simply lists of indexes.
        foreach (var (i, (type, color, canAuction)) in pieces.Index())
        {
            uint goodsId = 199000000 + (uint)i;
            GameData.Add(goodsId, new SysEquipVo { id = (int)goodsId, type = type, color = color, destroy = 1 });
            Store.AddGoods(new() { id = (uint)i, goodsId = goodsId, type = (ushort)type, count = 1, canAuction = canAuction });
        }
        List<PGoods>[] lists = [Store.GetCanDestroyEquipListInBag_C4(), Store.GetCanDestroyEquipListInBag_C5(),
            Store.GetCanDestroyStarEquipListInBag(), Store.GetStarEquipListInBag(0), Store.GetElfEquipListInBag(true),
            Store.GetAllMountEquips(), Store.GetEquipListInBag(true)];
        // "10" means piece 1 before piece 0: colour 2 comes before 4, and piece 2 is missing
        // because it may be auctioned. The same mark does not keep piece 3 out of the second list.
        // One digit per id is needed for this reading.
        Assert.Equal(["10", "3", "5", "5", "6", "4"], lists[..^1].Select(list => string.Concat(list.Select(piece => piece.id))));
        Assert.Equal(5, lists[^1].Count);

        // Only the odd id, 51, is bound. It must be chosen although 50 was added earlier.
        foreach (uint id in new uint[] { 50, 51, 52 }) Store.AddGoods(new() { id = id, goodsId = 7005, count = 1, bind = (byte)(id % 2) });
        Assert.Equal((51u, false), (Store.GetFashionGoodsId(1001), Store.FahionIsInBag(1002)));
    }

    /// <summary>Treats a function as one that is not in the game yet.</summary>
    sealed class KeptClosed : IDisposable
    {
        /// <summary>
        /// This is the row of the shared table itself, so the change is seen by all code that reads
        /// it until Dispose.
        /// </summary>
        readonly SysGuideLimitVo row;
        readonly int before;

        public KeptClosed(int function)
        {
            // The function must have a row in the table. The old level is saved in the same step
            // that sets 999, and the right side is read first, so the saved value is the true one.
            row = BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(function)!;
            (before, row.lvl) = (row.lvl, 999);
        }

        /// <summary>
        /// Puts the level back; without a using statement the function would stay closed for later
        /// tests.
        /// </summary>
        public void Dispose() => row.lvl = before;
    }
}
