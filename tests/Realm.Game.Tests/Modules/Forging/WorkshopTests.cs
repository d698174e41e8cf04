/*
 * Tests recycling, exchange, forging, synthesis and polishing with replies, table rows and
 * settings that normal play seldom brings together. A test opens a window with Show, may add table
 * rows with Add or goods with Gets, and then taps nodes or sends replies. Results are read from
 * the window, the modes or Sent, whose entries are hex text beginning with module and request
 * number: 0E05 is 14/5, 0E0B is 14/11 and 051B is 5/27. Agree answers the question that some
 * actions ask before they send anything.
 */
namespace Realm.Game.Tests.Modules.Forging;

/// <summary>What no journey reaches: odd replies, odd tables, and what changes under a question.</summary>
public sealed class WorkshopTests : CaseTest
{
    const string Cells = "window/part1/ScrollView/grid/", Recycle = "window/bottom/btn_destory";

    static PKeyValue Pair(uint key, uint val) => new() { key = key, val = val };
    /// <summary>
    /// The val of a pair is the level: Pair(1, 5) in the slots makes the forge page read level 5.
    /// </summary>
    static PEquipPos Slot(int pos, params PKeyValue[] levels) => new() { pos = (byte)pos, prefix = [.. levels] };
    void Forged(params PEquipPos[] slots) => Hear(Reply_14.write_14_2(1, [.. slots]));
    void Gets(uint id, uint goodsId, ushort count) => Hear(Reply_5.write_5_1(1, [new() { id = id, goodsId = goodsId, count = count }]));

    /// <summary>
    /// Gives the question 30 frames to appear and then presses its OK button. If no question is
    /// open this throws, so a call also proves that the player was asked.
    /// </summary>
    void Agree()
    {
        Stage.Frames(30);
        ConfirmMgr.Instance.CurrentConfirmView!.btnOk.PressByKey();
    }

    // ---- recycling

    [Fact]
    public void Ok_recycles_what_was_ticked_when_it_asked()
    {
        Show("EquipDestory_HighterView");
        var page = new UIHand(EquipDestory_HighterView.Instance.gameObject!);
        // Grade 0 with a refresh leaves the ticking to the tap below, so exactly one piece is
        // chosen when the question comes up.
        SystemSettingMode.Instance.CollectEquipGrade = 0;
        GoodsMode.Instance.DataUpdate(GoodsMode.UPDATE_EQUIP_FIGHT);
        Stage.Frames(15);
        page.Tap(Cells + 2);
        uint ticked = page.Node(Cells + 2).Get<ItemContainer>()!.Id;
        page.Tap(Recycle);
        // While the question is open, a higher grade ticks more pieces. GetCostCount confirms
        // that, and the request must still hold only the piece ticked before.
        SystemSettingMode.Instance.CollectEquipGrade = 2;
        GoodsMode.Instance.DataUpdate(GoodsMode.UPDATE_EQUIP_FIGHT);
        Assert.True(EquipDestory_HighterView.Instance.GetCostCount() > 1);
        Agree();
        Assert.Equal(Hex(Module_14.write_14_5([Pair(ticked, 1)])), Sent.Single(request => request.StartsWith("0E05")));
    }

    [Fact]
    public void A_stack_is_put_back_piece_by_piece_and_large_estimates_do_not_wrap()
    {
        Show("EquipDestory_starEquipt", "empty");
        Hear(Reply_5.write_5_1(1, [new() { id = 7, goodsId = 112000301, type = 12, count = 1000, equip = [new() { pos = 1 }] }]));
        Hear(Reply_5.write_5_33(0, 1, [], []));
        Stage.Frames(15);
        var page = new UIHand(EquipDestory_starEquipt.Instance.gameObject!);
        // One piece is worth 120, so the stack of 1000 gives 120,000, more than 16 bits can hold.
        // The second tap puts one piece back: 999 times 120 is 119,880. A tap on the tick itself
        // clears the rest.
        foreach (var (path, shown) in new[] { ("1", "0  +120000"), ("1", "0  +119880"), ("1/yes", "0") })
        {
            page.Tap(Cells + path);
            Assert.Equal(shown, page.Text("window/bottom/go_award/lab_awardV"));
        }
    }

    [Fact]
    public void The_bar_counts_the_vip_bonus_in_single_precision()
    {
        var page = Show("EquipDestroyView")["go_child/EquipDestory_NormalView"];
        // The VIP level is set before the piece is ticked, so that the estimate is worked out with
        // the bonus in place.
        MeVo.instance.vip = 1;
        page.Tap("sv_/grid_/1");
        Assert.Equal("+104 from the chosen pieces", page.Text("go_collectInfo/lab_collectV_1"));
    }

    /// <summary>
    /// Bag and settings are the same in both rows, so the level alone decides whether anything is
    /// sent.
    /// </summary>
    [Theory]
    [InlineData(14, false)]
    [InlineData(15, true)]
    public void Automatic_recycling_waits_for_its_page_and_keeps_one_of_each_upgrade(int level, bool recycles)
    {
        // He wears the Meadow Sword and no helmet. Only the first is worse, and the last is for another job.
        uint[] found = [101100101, 101100201, 101100301, 101100301, 101100103, 101200301];
        Show(Write("GoodsView", $$"""
            include hero
            set MeVo.instance.Level {{level}}
            limits
            reply 5/56 set:1 goodsInfo:[{id:101 goodsId:101100201 type:1 count:1 pos:1 equip:[{pos:1}]}]
            """));
        (SystemSettingMode.Instance.CollectEquipColor, SystemSettingMode.Instance.AutoCollectEquip) = (3, true);
        (BattleMode.Instance.IsHalfAutoSystem, GoodsMode.Instance.isSort, GoodsMode.Instance.capacity) = (true, true, 20);
        // Ids count from 1 in the order of found, so piece 6 is the one for another job. This
        // reply comes after the settings, which must be in force when the bag fills.
        Hear(Reply_5.write_5_1(1,
            [.. found.Select((piece, i) => new PGoods { id = (uint)i + 1, goodsId = piece, type = 1, count = 1, equip = [new()] })]));
        Stage.Frames(180);
        // 3 and 5 are kept: 3 is one of two equal upgrades, and 5 fits a place where nothing is
        // worn. The spare 4, the worse 1, the 2 that equals the worn sword and the 6 of another
        // job go, highest id first.
        Assert.Equal(recycles ? [Hex(Module_14.write_14_5([Pair(6, 1), Pair(4, 1), Pair(2, 1), Pair(1, 1)]))] : [],
            Sent.Where(request => request.StartsWith("0E05")));
    }

    [Fact]
    public void A_ticked_upgrade_is_asked_about()
    {
        Show("EquipDestroyView", "upgrade").Tap("go_child/EquipDestory_NormalView/btn_collect");
        Assert.DoesNotContain(Sent, request => request.StartsWith("0E05"));
        Agree();
        Assert.StartsWith("0E05", Sent[^1]);
    }

    [Fact]
    public void A_script_can_unfold_the_grades_and_wait_for_the_recycling()
    {
        Show("EquipDestory_HighterView");
        var (page, runs) = (EquipDestory_HighterView.Instance, 0);
        page.OnGrade(page.gameObject!);
        Assert.True(new UIHand(page.gameObject!).Shows("window/bottom/btn_grade/popup"));
        Assert.Contains(page.GetGuideItem()!.Id, (uint[])[307, 308, 203]);
        EquipDestroyView.Instance.updateCallback = () => runs++;
        // A success and then an answer with an error code: together they may run the callback only
        // once, and both windows end up closed.
        Hear(Reply_14.write_14_5(0, []));
        Hear(Reply_14.write_14_5(41422, []));
        Assert.Equal((1, false, false), (runs, EquipDestroyView.Instance.IsOpened, page.IsOpened));
    }

    // ---- exchange

    [Fact]
    public void Of_two_offers_for_one_place_each_buys_its_own()
    {
        // This row has the type, job and part of an offer that exists already, so the two differ
        // only by id and price. The button in the second row has to send 4199 and not the id of
        // the first.
        Add(4199,
            new SysExchangeCrystalVo { unikey = 4199, id = 4199, type = 4, job = 1, part = 1, formula = [900004, 1], target = [1001, 5] });
        Show("EquipDestory_ExchangeView");
        new UIHand(EquipDestory_ExchangeView.Instance.gameObject!).Tap("go_equipRoot/sv_equip/grid_equip/2/btn_exchange");
        Assert.Equal(Hex(Module_17.write_17_2(4199, 1)), Sent[^1]);
    }

    [Fact]
    public void A_limited_offer_counts_down_and_goes_last_when_it_is_sold_out()
    {
        Show("EquipDestory_ExchangeView");
        Hear(Reply_17.write_17_1(9, [new() { id = 3 }, new() { id = 2, type = 1, count = 5 }, new() { id = 1, type = 1, count = 3 }]));
        // Offer 1 had 3 left and loses 5, which stops at 0 instead of wrapping. Offer 2 goes from
        // 5 to 3. Offer 3 has no limit, so its count stays 0 and it does not sink to the end as
        // the sold-out 1 does. 77 is unknown and ignored.
        foreach (var (id, num) in new (ushort, ushort)[] { (1, 5), (2, 2), (3, 1), (77, 1) }) Hear(Reply_17.write_17_2(0, id, num));
        Assert.Equal([(2, 3), (3, 0), (1, 0)],
            MagicExchangeMode.Instance.GetExchangeInfo(9)!.Select(offer => ((int)offer.id, (int)offer.count)));
    }

    // ---- forging

    [Fact]
    public void The_prerequisite_is_read_from_its_own_slot_and_the_last_level_gives_no_dot()
    {
        Show("SynthesisView");
        ForgeMode.Instance.Clear();
        var mode = ForgeMode.Instance;
        // Slot 2 comes first in the list and alone has level 4. Reading slots by their index
        // instead of pos would swap the two answers.
        Forged(Slot(2, Pair(1, 4)), Slot(1));
        Assert.Equal((false, true), (mode.ItemRedBall(ForgeMode.Row(2011)!), mode.ItemRedBall(ForgeMode.Row(2012)!)));
        Forged([.. Enumerable.Range(1, 10).Select(pos => Slot(pos, Pair(1, 4)))]);
        Hear(Reply_14.write_14_2(2, [Slot(1, Pair(1, 1))]));
        // ShowTips is off while CanForgeWithMat accepts 1041, so neither answer can stand in for
        // the other.
        Assert.Equal((false, true), (mode.ShowTips, mode.CanForgeWithMat(1041, true)));
    }

    [Fact]
    public void A_repeated_list_of_slots_raises_no_level()
    {
        var page = Show("NewForgeView");
        // The same list is sent twice. Were levels added rather than set, the second round would
        // change the title.
        for (int again = 0; again < 2; again++)
        {
            Forged([.. Enumerable.Range(1, 10).Select(pos => Slot(pos, Pair(1, 5)))]);
            Assert.Equal(("Brave Weapon: level 5 (highest)", false), (page.Text("lab_title"), page.Shows("btn_forge")));
        }
    }

    [Fact]
    public void The_bonuses_slide_out_and_come_back_to_their_place()
    {
        var list = Show("NewForgeView").Node("sv_attr/tab_attr");
        // The resting place is noted before the slide, since the list has to return to exactly
        // this position.
        var rest = list.Position;
        NewForgeView.Instance.AttrMove(2);
        Stage.Frames(5);
        Assert.True(list.Position.Y > rest.Y);
        Stage.Frames(60);
        Assert.Equal((rest, 4), (list.Position, list.Children.Count(block => block.Active)));
        // Passing null does not hide the blocks at once. The four stay in view until the next
        // slide has run and brought in the empty content.
        NewForgeView.Instance.ShowAttr(null, true);
        Assert.Equal(4, list.Children.Count(block => block.Active));
        NewForgeView.Instance.AttrMove(2);
        Stage.Frames(60);
        Assert.DoesNotContain(list.Children, block => block.Active);
    }

    // ---- synthesis

    [Fact]
    public void A_row_lists_its_own_sub_type_and_money_counts_up_to_what_a_request_holds()
    {
        // Subtype 9 belongs to this added row alone, so it shows whether the list on the right is
        // built from the rows of the chosen type. One unit of 900003, paid from gold, makes one
        // piece.
        Add(4099, new SysCombineVo
        {
            unikey = 4099, id = 4099, type = 4, subtype = 9, target_name = "Coins", subtype_name = "Penny",
            target = [1001], formula = [[900003, 1]],
        });
        var page = Show("SynthesisView");
        MeVo.instance.gold = 70_000;
        page.Tap("left/grid/4");
        page.Tap("right/grid/3");
        Assert.Equal(VoUtils.GetStringValue(70_000) + "/1", page.Text("synthesis/script/go_matRoot/0/num"));
        page.Tap("synthesis/btn_ok_All");
        // 70,000 gold would pay for 70,000 pieces, but the count in the request has 16 bits. It is
        // capped at 65,535, where a plain cast would leave 4,464.
        Assert.Equal(Hex(Module_5.write_5_27(4099, ushort.MaxValue, true)), Sent[^1]);
        // A second tap on the open heading folds its list again.
        page.Tap("right/grid/3");
        Assert.False(page.Shows("right/grid/3/grid"));
    }

    [Theory]
    [InlineData(110003, "You need the rank Silver Wing I")]
    [InlineData(120004, "You need job change 1.")]
    public void An_unmet_requirement_sends_nothing(uint target, string told)
    {
        var page = Show("SynthesisView");
        MeVo.instance.ChangeJobLevel = 0;
        // The materials are handed out first, so that only the missing rank or job change can stop
        // the request.
        foreach (var (i, material) in new uint[] { 110002, 2005, 120002 }.Index()) Gets(900 + (uint)i, material, 3);
        var recipe = SynthesisMode.Instance.GetTargetCombineFormular(target)!;
        SynthesisView.Instance.OpenView((int)recipe.type, 0, recipe);
        Stage.Frames(30);
        page.Tap("synthesis/btn_ok");
        Stage.Frames(10);
        Assert.Contains(told, Texts());
        Assert.DoesNotContain(Sent, request => request.StartsWith("051B"));
    }

    /// <summary>
    /// For 14/47 a code of 0 is not enough: the composition may still have failed, and then no
    /// result window comes that could release the pop-ups.
    /// </summary>
    [Theory]
    [InlineData(0, true, RoleMode.DelayShowsType.SynthesisTips)]
    [InlineData(0, false, RoleMode.DelayShowsType.none)]
    [InlineData(41423, false, RoleMode.DelayShowsType.none)]
    public void Pop_ups_wait_only_for_a_composition_that_succeeds(ushort code, bool success, RoleMode.DelayShowsType waits)
    {
        Show("SynthesisView");
        SynthesisControl.Instance.RequestCompose(1, false, []);
        Hear(Reply_14.write_14_47(code, success, []));
        Assert.Equal(waits, RoleMode.DelayShows);
        SynthesisControl.Instance.requestUpColor(1, 1);
        // 14/7 goes by its code alone, so in the second row pop-ups wait here although they did
        // not after the failed composition.
        Hear(Reply_14.write_14_7(code));
        Hear(Reply_14.write_14_70(code, 1, true, []));
        Assert.Equal((code == 0, code == 0),
            (RoleMode.DelayShows != RoleMode.DelayShowsType.none, SynthesisMode.Instance.curAutoBuyInfo != null));
        // DelayShows is static and would carry over into later tests.
        RoleMode.DelayShows = RoleMode.DelayShowsType.none;
    }

    [Fact]
    public void Recipes_for_stars_are_marked_by_a_level_and_chosen_by_the_star()
    {
        // One star costs 28 of 110001 and two stars cost 28 / 2 = 14, so a recipe picked for the
        // wrong star asks for a different amount.
        foreach (uint star in (uint[])[1, 2])
            Add(2061 + star, new SysCombineVo
            {
                unikey = 2061 + star, id = 2061 + star, type = 2, subtype = 6, lvl_limit = 50, formula = [[110001, 28 / star]],
            });
        Show("SynthesisView");
        var (mode, twoStars) = (SynthesisMode.Instance, BaseDataMgr.instance.getEquipVo(102100201)!);
        // The step from 49 to 50 reaches the lvl_limit of both added rows, which is what sets the
        // mark.
        mode.OnHeroLvChanged(49, 50);
        Assert.Equal((true, false), (mode.GetEquipCombineHHHDByLvOpen(6), mode.PageTips(2)));
        Assert.Equal((true, false), (mode.IsEnoughCost(twoStars, false), mode.IsEnoughCost(twoStars, true)));
        // Orange, of the own job, and no better than what is worn in its place.
        Assert.Equal([307u], mode.GetEquipCompose(twoStars).Select(piece => piece.id));
    }

    [Fact]
    public void What_waits_for_the_result_window_runs_once()
    {
        int runs = 0;
        var window = Show("SynthesisTips", "star");
        var tips = SynthesisTips.Instance;
        tips.closedCallback += () => runs++;
        // The callback gets three chances to run: the button, a second close, and an opening that
        // has no earlier piece to compare with. Only one may count, and the last must leave the
        // window closed.
        window.Tap("allAttr/btn_ok");
        tips.CloseView();
        SynthesisTips.Instance.OpenView(1, null, new());
        Assert.Equal((1, false), (runs, SynthesisTips.Instance.IsOpened));
    }

    [Fact]
    public void A_first_awakening_shows_new_rows_and_the_boosted_polish()
    {
        Show("SynthesisView");
        // polish_add counts in ten-thousandths: 5000 adds half, so the polished 220 HP becomes
        // 330. The piece before had no awakening, so its attack reads 0 and the 70 is marked as
        // new.
        Add(1, new SysEquipAwaken { pos = 1, lvl = 1, polish_add = 5000, attribute = [[33, 70]] });
        SynthesisTips.Instance.OpenView(2, new() { goodsId = 102100301 }, new()
        {
            goodsId = 102100301, awakenLvl = 1,
            equip = [new() { pos = 1, polishAttrs = [new() { attrId = 202, attrKey = 1, attrVal = 220 }] }],
        });
        Stage.Frames(30);
        Assert.All(["Max Attack: 0", "70 (new)", "HP: 220", "330"], text => Assert.Contains(text, Texts()));
    }

    // ---- polishing

    [Fact]
    public void A_slot_at_its_best_asks_first_and_a_finished_weapon_cannot_be_polished()
    {
        var page = Show("AttachMagicView");
        page.Tap("btn_polish");
        // The tap alone must send nothing; the request follows only after the question has been
        // answered.
        Assert.DoesNotContain(Sent, request => request.StartsWith("0E0B"));
        Agree();
        Assert.Equal(Hex(Module_14.write_14_11(106, [1])), Sent[^1]);

        // Puts another weapon into place 1 of set 2, one that can no longer be polished.
        Hear(Reply_5.write_5_56(2, [new() { id = 111, goodsId = 102100501, type = 1, count = 1, pos = 1, equip = [new() { pos = 1 }] }]));
        Stage.Frames(60);
        page.Tap("TypeTog/1");
        AttachMagicControl.Instance.Request_14_12(111);
        AttachMagicControl.Instance.Request_14_50(111, 1, 100210);
        Assert.Equal([Hex(Module_14.write_14_12(111)), Hex(Module_14.write_14_50(111, 1, 100210))], Sent[^2..]);
        // Both requests are answered with success, which refreshes the page. The refresh must not
        // bring the polish button or the cost back.
        Hear(Reply_14.write_14_12(0));
        Hear(Reply_14.write_14_50(0));
        Assert.Equal((true, false, false), (page.Shows("desc"), page.Shows("btn_polish"), page.Shows("go_const")));
    }
}
