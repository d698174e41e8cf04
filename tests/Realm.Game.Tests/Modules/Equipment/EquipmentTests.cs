/*
 * Checks how found equipment is offered and put on, and how the equipment windows explain and
 * arrange pieces. The helpers build a piece from the base data, announce it as the server would
 * and open its tips; the tests then read the offer card, the models, the window texts and the
 * requests in Sent. Pieces of kinds that the sample world lacks are made by adding base rows under
 * the number Made, which has to happen before a piece is built from them. Offers depend on
 * countdowns, so the waits in the tests are chosen to fall just before or well after their ends.
 */
namespace Realm.Game.Tests.Modules.Equipment;

/// <summary>What no journey reaches: odd replies, other players' pieces, and kinds that the sample world does not hand out.</summary>
public sealed class EquipmentTests : CaseTest
{
    /// <summary>
    /// Sunforged and Stormcrown are goods numbers in the base data, and small additions to
    /// Sunforged pick neighbouring rows. Made is the number under which tests add rows of their
    /// own.
    /// </summary>
    const uint Sunforged = 101100500, Stormcrown = 102100201, Made = 109000001;
    /// <summary>
    /// Common start of the node paths inside the equipment tips.
    /// </summary>
    const string Body = "panel/table/";

    static EquipPutOnMode Offers => EquipPutOnMode.Instance;

    /// <summary>
    /// Takes type, place and grade from the base row of goodsId, so that row must exist; for Made
    /// it has to be added first. Pieces are bound and come singly, with the given power on their
    /// one equipment record.
    /// </summary>
    static PGoods Piece(uint id, uint goodsId, uint power = 0, uint canAuction = 0)
    {
        var row = BaseDataMgr.instance.getEquipVo(goodsId)!;
        return new()
        {
            id = id, goodsId = goodsId, type = (ushort)row.type, count = 1, pos = (byte)row.pos, bind = 1, canAuction = canAuction,
            equip = [new() { pos = (byte)row.pos, fightPoint = power, wingLvl = (byte)row.grade }],
        };
    }

    /// <summary>
    /// Plays the two replies that make a find: the piece enters list 1, then the server tells the
    /// hero's total power with it. The second refers to the piece by its id and so comes second.
    /// Tests vary powerWithIt to rank rival pieces.
    /// </summary>
    void Finds(PGoods piece, ulong powerWithIt = 9000)
    {
        Hear(Reply_5.write_5_1(1, [piece]));
        Hear(Reply_5.write_5_33(0, 1, [new() { key = piece.id, val = powerWithIt }], []));
    }

    /// <summary>
    /// Requests to put a piece on, known by module 05 and command 06. The list is filtered anew at
    /// each reading, so it follows Sent.
    /// </summary>
    List<string> PutOns => Sent.FindAll(request => request.StartsWith("0506"));

    /// <summary>
    /// Opens the tips for a piece and waits half a second before handing them over for reading. An
    /// owner other than 0 makes the piece another player's.
    /// </summary>
    UIHand Explain(PGoods piece, EquiptTipsState state = EquiptTipsState.NoBtns, ulong owner = 0, PEquipPos? slot = null)
    {
        EquiptTipsView.Instance.OpenViewByVo(piece, state, PopupRule.A_AutoRule, 0, 0, owner, false, slot, 0, null);
        Seconds(0.5);
        return new(EquiptTipsView.Instance.gameObject!);
    }

    [Fact]
    public void Each_showing_has_its_whole_countdown_and_a_badge_shows_no_gain()
    {
        var card = Show("EquipPutOnView");
        Finds(Piece(2, Sunforged + 2, 1800));
        Finds(Piece(3, 400010004, 880));
        Seconds(2);
        // Opening again after 2 seconds must start the countdown afresh. A countdown left over
        // from the first showing would end within the next 4.5 seconds and put the piece on too
        // early; the new one ends between 4.5 and 5.5.
        EquipPutOnView.Instance.OpenTheView();
        Seconds(4.5);
        Assert.Empty(PutOns);
        Seconds(1);
        Assert.Equal([Hex(Module_5.write_5_6(1, 1, 0))], PutOns);
        // Two taps on the close button dismiss the first two pieces without putting them on. The
        // badge is then on show, has no gain to display, and is still not put on after six
        // seconds.
        card.Tap("anchor/btn_close");
        Seconds(0.6);
        card.Tap("anchor/btn_close");
        Seconds(6);
        Assert.Equal((3u, false, 1), (EquipPutOnView.Instance.curGoods!.id, card.Shows("anchor/gain"), PutOns.Count));
    }

    [Fact]
    public void Closing_puts_on_what_waits_but_nothing_tradable_and_only_the_best_for_a_place()
    {
        Show("EquipPutOnView");
        // Piece 2 is the strongest but tradable, so closing must not put it on. Pieces 3, 4 and 5
        // compete for one place and 4 gives the highest power, 6500, so requests go out for the
        // piece already on show and for 4.
        Finds(Piece(2, Sunforged + 2, 1800, canAuction: 1));
        Finds(Piece(3, 101100403, 1000), 6000);
        Finds(Piece(4, Sunforged + 3, 1500), 6500);
        Finds(Piece(5, 101100303, 800), 5800);
        EquipPutOnView.Instance.CloseView();
        Seconds(6);
        Assert.Equal([Hex(Module_5.write_5_6(1, 1, 0)), Hex(Module_5.write_5_6(4, 1, 0))], PutOns);
    }

    [Fact]
    public void Above_level_85_the_offer_waits_for_the_next_map_and_leads_to_the_bag()
    {
        Show("EquipPutOnView");
        EquipPutOnView.Instance.CloseViewAndClearData();
        // The level has to be raised before the find, because the decision to hold the offer back
        // is made when the replies arrive.
        MeVo.instance.Level = 90;
        Finds(Piece(2, Sunforged + 2, 1800));
        Assert.Equal((false, true), (EquipPutOnView.Instance.IsOpened, Offers.ChangeMapShowTips));
        // Opened by hand, the card stays without putting anything on for six seconds. Its button
        // leads to the bag and the tips there instead of sending a request.
        EquipPutOnView.Instance.OpenTheView();
        Seconds(6);
        new UIHand(EquipPutOnView.Instance.gameObject!).Tap("anchor/btn_equip");
        Seconds(1);
        Assert.Equal((true, EquiptTipsState.BagShow, 0), (GoodsView.Instance.IsOpened, EquiptTipsView.Instance.State, PutOns.Count));
    }

    [Fact]
    public void A_piece_that_a_better_one_has_replaced_does_not_go_on_again()
    {
        Show("StarEquipOpenView");
        Add(Made, new SysEquipVo { id = (int)Made, type = 26, pos = 1, icon = 7111, color = 1, name = "Piece" });
        // Piece 8 is first worn in list 26, then taken out and put into the bag. That makes it an
        // offer, until piece 9 with twice its power arrives in its place. Eight seconds later no
        // request for 8 may have been sent.
        Hear(Reply_5.write_5_1(26, [Piece(8, Made, 100)]));
        Hear(Reply_5.write_5_2(26, 0, [8]));
        Hear(Reply_5.write_5_1(1, [Piece(8, Made, 100)]));
        Assert.NotEmpty(Offers.tipsEquipList);
        Hear(Reply_5.write_5_1(26, [Piece(9, Made, 200)]));
        Seconds(8);
        Assert.DoesNotContain(Hex(Module_5.write_5_50(8)), Sent);
    }

    /// <summary>
    /// Counts the offers right after the piece enters the bag. The tradable flag alone decides for
    /// kinds 7 and 26 in these rows, while kind 12 is offered without it.
    /// </summary>
    [Theory]
    [InlineData(7, 1, 1)]       // wings: tradable ones always
    [InlineData(7, 0, 0)]       // but no others without wings
    [InlineData(8, 0, 0)]       // blood gear: its place is shut
    [InlineData(26, 0, 0)]      // the elf is too weak for its third place
    [InlineData(26, 1, 1)]
    [InlineData(12, 0, 1)]
    public void Other_kinds_are_offered_by_their_own_rules(int kind, uint canAuction, int offered)
    {
        Show("StarEquipOpenView");
        Add(Made, new SysEquipVo { id = (int)Made, type = kind, pos = 3, icon = 7111, color = 1, name = "Piece" });
        Hear(Reply_5.write_5_1(1, [Piece(9, Made, 1, canAuction)]));
        Assert.Equal(offered, Offers.tipsEquipList.Count);
    }

    [Fact]
    public void A_piece_that_waits_for_a_click_is_offered_for_half_a_minute()
    {
        Show(Write("StarEquipOpenView", "include hero\nset MeVo.instance.Level 40"));
        Finds(Piece(1, 112000101, 500));
        // Looks at 28 and at 33 seconds, on either side of the half minute.
        Seconds(28);
        Assert.True(EquipPutOnView.Instance.IsShown);
        Seconds(5);
        Assert.False(EquipPutOnView.Instance.IsOpened);
    }

    /// <summary>
    /// The first two pieces wait because of their kind, the third because it is tradable.
    /// </summary>
    [Theory]
    [InlineData(112000101, 0)]
    [InlineData(400010004, 0)]
    [InlineData(Sunforged + 4, 1)]
    public void A_piece_that_waits_for_a_click_lets_the_others_pass_and_comes_back(uint waiting, uint canAuction)
    {
        Show(Write("StarEquipOpenView", "include hero\nset MeVo.instance.Level 40"));
        Finds(Piece(1, waiting, 500, canAuction));
        // Eight seconds are longer than an ordinary countdown. The list checked below holds piece
        // 2 alone, so piece 1 was not put on during this time, nor while it stood aside.
        Seconds(8);
        Finds(Piece(2, Sunforged + 2, 1800));
        Seconds(7);
        Assert.Equal([Hex(Module_5.write_5_6(2, 1, 0))], PutOns);
        // These replies finish the change: piece 2 leaves the bag and the request is confirmed.
        // After that the waiting piece has to return to the card.
        Hear(Reply_5.write_5_2(1, 0, [2]));
        Hear(Reply_5.write_5_6(0));
        Seconds(0.3);
        Assert.Equal(1u, EquipPutOnView.Instance.curGoods!.id);
    }

    [Theory]
    [InlineData(7, "330A")]     // wings
    [InlineData(26, "0532")]    // the elf
    public void Other_kinds_go_on_by_their_own_requests(int kind, string request)
    {
        Show("StarEquipOpenView");
        Add(Made, new SysEquipVo { id = (int)Made, type = kind, pos = 3, icon = 7111, color = 1, name = "Piece" });
        // Removes what would keep these kinds from being offered: wings are now owned, and the elf
        // is strong enough for its third place.
        WingMode.Instance.winginfo = new() { grade = 3 };
        FightElfMode.Instance.fightpoint = int.MaxValue;
        Finds(Piece(9, Made, 1));
        Seconds(6);
        Assert.Single(Sent, sent => sent.StartsWith(request));
    }

    [Theory]
    [InlineData("tradable", "btn_auction")]
    [InlineData("usual", "btn_streng")]
    public void A_button_that_leads_elsewhere_takes_the_tips_away(string shown, string button)
    {
        Show("EquiptTipsView", shown).Tap("Grid/" + button);
        Seconds(0.6);
        Assert.False(EquiptTipsView.Instance.IsOpened);
    }

    [Fact]
    public void A_script_shows_a_piece_in_the_chat()
    {
        Show(Write("EquiptTipsView", "include EquiptTipsView/usual\nwait 30\ncall EquiptTipsView.OnShowEquip null"));
        // The request to the chat is known by its first two bytes, module 10 and command 50.
        Assert.StartsWith("0A32", Sent[^1]);
    }

    [Fact]
    public void The_role_record_follows_the_replies_on_sets_unless_they_refuse()
    {
        Show("StarEquipOpenView");
        var control = EquipSetControl.Instance;
        // The second message carries a result other than 0, so its set 3 must be ignored and set 2
        // kept. The third has result 0, a count of 2 and then the sets 1 and 2.
        control.Fun_5_32(Data("0520" + "0000" + "02"));
        control.Fun_5_32(Data("0520" + "0101" + "03"));
        control.Fun_5_33(Data("0521" + "0000" + "0002" + "0102"));
        Assert.Equal(2, MeVo.instance.EquipSet);
        Assert.Equal([1, 2], MeVo.instance.EquipSetList);

        // Two hex digits make one byte, so the first message above takes five. The bytes go
        // straight into the buffer from its start, command included, just as the handlers expect
        // them.
        static NetData Data(string hex)
        {
            var data = new NetData(hex.Length / 2);
            Convert.FromHexString(hex).CopyTo(data.GetBuffer(), 0);
            return data;
        }
    }

    [Fact]
    public void The_blood_page_takes_the_figure_away_and_a_set_brings_it_back()
    {
        var list = Show("EquipList");
        // The blood page comes first, so that the second step proves that the figure returns and
        // was not simply there all along.
        foreach (var (tab, page) in new[]
            { ("btn_Blood", EquipList.ShowEquiptType.BloodEquipt), ("0", EquipList.ShowEquiptType.RoleEquipt) })
        {
            list.Tap("Background/TypeTog/" + tab);
            Seconds(0.5);
            Assert.Equal((page, tab == "0"), (EquipList.Instance.CurEquiptType, list.Shows("Background/role/model")));
        }
    }

    [Fact]
    public void A_refused_unlocking_brings_the_lock_back()
    {
        var list = Show("EquipList", "locked");
        list.Tap("unlock");
        Seconds(0.3);
        // The lock disappears when the request is sent, before any answer. A refusal therefore has
        // to put it back.
        Assert.Equal((false, Hex(Module_3.write_3_72(1, 6))), (list.Shows("unlock"), Sent[^1]));
        Hear(Reply_3.write_3_72(40524, 1, []));
        Assert.True(list.Shows("unlock"));
    }

    [Fact]
    public void A_new_deed_flies_in_and_the_role_window_takes_the_list_over()
    {
        Show(Write("RoleView", "include gear\nopen RoleView\nopen GoodsView\nwait 1"));
        var cell = EquipList.Instance.FindInChild<ItemContainer>("Background/left/L/100")!;
        var deeds = SpriteDeedDModel.Instance;
        deeds.msg.deedList.Add(new() { set = 1, deed = new() { id = 900, goodsId = 120001, count = 1 } });
        // The recorded id marks the deed as the new one and has to be set before the update is
        // raised. The cell stays empty at first and is filled when the flight arrives, within 0.8
        // seconds.
        deeds.recordedId = 900;
        deeds.DataUpdate(SpriteDeedDModel.Update_Info);
        Assert.Equal(0u, cell.GoodsId);
        Seconds(0.8);
        Assert.Equal(120001u, cell.GoodsId);

        GoodsView.Instance.CloseView();
        Seconds(0.3);
        // With the bag closed, the equipment list must live on as a child of the role window, and
        // it closes together with it.
        Assert.True(EquipList.Instance.IsOpened && Game.Ui.Helpers.CommonMode.IsChild(RoleView.Instance.gameObject!, cell.Owner));
        RoleView.Instance.CloseView();
        Assert.False(EquipList.Instance.IsOpened);
    }

    [Fact]
    public void Polish_is_raised_by_awakening_and_is_the_pieces_own()
    {
        Show("EquiptTipsView");
        Add(1, new SysEquipAwaken { id = 1, polish_add = 500, attribute = [[34, 5]] });
        Add(9001, new SysPolishTerm { id = 9001, attr = 1, value4 = [10, 1000] });
        var piece = Piece(201, 102100301);
        piece.awakenLvl = 1;
        // The polish slots are given in reverse, yet the tips must list them by slot. Awakening
        // adds 500 parts in 10,000, so 1000 becomes 1,050, and it is marked MAX because 1000 is
        // the upper end of the term's range.
        piece.equip[0].polishAttrs =
            [new() { slot = 2, attrId = 9001, attrKey = 1, attrVal = 1000 }, new() { slot = 1, attrId = 9001, attrKey = 1, attrVal = 100 }];

        // The player's own piece of this number has no polish.
        var tips = Explain(piece, owner: 77, slot: new() { pos = 1, stren = 10 });
        Assert.Equal(["HP: 104", "HP: 1,050 (MAX)", "Not polished yet"],
            Enumerable.Range(0, 3).Select(i => tips.Text(Body + "xilian/Attrs/" + i)));
        // The power counts the main attributes twelvefold, the awakening's 5 at 14 each, and the
        // polish as shown: 540 * 12 + 70 + 104 + 1050 = 7704.
        Assert.Equal((184 + 276 + 30 + 50) * 12u + 5 * 14 + 104 + 1050, EquiptTipsView.Instance.FightPoint);

        tips.Tap("btn_Praise");
        // The notice names the piece by its id, 201, after the number of praises.
        ChatMode.Instance.DataUpdateWithParam(ChatMode.UPDATE_PRAISE2, new uint[] { 1, 201 });
        Assert.Equal("1", tips.Text("btn_Praise/label"));

        tips = Explain(Piece(101, Stormcrown), owner: 77);
        Assert.Equal((false, false), (tips.Shows(Body + "xilian/Attrs/2"), tips.Shows("info/equipped")));
    }

    [Fact]
    public void A_ring_counts_its_growth_and_an_inherited_piece_tells_its_next_skill()
    {
        Show("EquiptTipsView");
        Add(Made, new SysEquipVo { id = (int)Made, type = 5, pos = 99, transfer = 99, icon = 7108, color = 4, name = "Vow" });
        Add(Made, new SysRingVo { id = Made, base_attr = [1, 100], special_attr = [34, 10] });
        var ring = Piece(9, Made);
        ring.equip[0].ringStrenAttr = [20, 2];
        Assert.True(Explain(ring).Shows("info/wjbxz"));
        // Growth is added to the ring's own values before weighing: 100 + 20 counts once and 10 +
        // 2 counts 14 times, which makes 288.
        Assert.Equal(120 + 12 * 14u, EquiptTipsView.Instance.FightPoint);

        foreach (uint grade in new uint[] { 1, 2 })
        {
            Add(990000 + grade, new SysSkillBaseVo { id = 990000 + (int)grade, desc = "Burns " + grade });
            // Grades of one piece lie ten numbers apart, so the tips for Made + 10 find their next
            // skill at Made + 20.
            Add(Made + 10 * grade, new SysEquipVo { id = (int)(Made + 10 * grade), type = 3, pos = 1, icon = 7111,
                equip_skill = 990000 + (int)grade });
        }
        Assert.Equal("Burns 1\nAt the next grade: Burns 2", Explain(Piece(9, Made + 10)).Text(Body + "skill/lab_value"));
    }

    [Fact]
    public void A_badge_without_a_suit_shows_that_of_what_it_becomes_and_callers_bring_their_own_buttons()
    {
        Show("EquiptTipsView");
        Add(Made, new SysEquipVo { id = (int)Made, type = 4, pos = 11, icon = 72000, combine = 9901 });
        // The made badge combines into 400010004, and the tips must follow that link to find a
        // suit to show.
        Add(9901, new SysCombineVo { id = 9901, target = [400010004] });
        int clicks = 0;
        // The caller's button is registered before the tips open, and the state FuncBtns is what
        // brings it up.
        EquiptTipsView.Instance.AddFuncBtns("Donate", _ => clicks++);
        var tips = Explain(Piece(9, Made), EquiptTipsState.FuncBtns);
        Assert.Equal("Honours of the Watch (1/2)", tips.Text(Body + "badgesuit/title"));
        EquiptTipsView.Instance.GetActiveBtnByLabel("Donate")!.PressByKey();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Star_gear_lists_what_is_reached_and_then_the_next_goals()
    {
        var page = Show("StarEquipView", "empty");
        Hear(Reply_5.write_5_1(25, [Piece(1, 112000301), Piece(2, 112000302), Piece(3, 112000303), Piece(4, 112000104)]));
        // Three pieces of grade 3 reach the step of two. They also count for grade 1, so with the
        // fourth piece the step of four is reached there. The steps still open follow, the lower
        // grade first.
        Assert.Equal([(3u, 2u, true), (1, 4, true), (1, 7, false), (3, 4, false), (3, 7, false)],
            StarEquipView.Instance.pList.Select(row => (row.grade, row.num, row.opend)));
        Assert.Equal($"{StarEquipMode.Instance.GetAllFight():#,0}", page.Text("fight"));
    }

    [Fact]
    public void A_flight_that_is_cut_short_sends_nothing_and_a_click_beside_the_star_tips_closes_them()
    {
        var page = Show("StarEquipView");
        page.Tap("equipList/1");
        Seconds(0.3);
        UIHand.TapAt(new(20, 400));
        Seconds(0.2);
        Assert.False(StarEquipTipsView.Instance.IsOpened);

        // The piece is still on its way when the window closes, so its request, module 5 and
        // command 47, must not be sent afterwards.
        page.Tap("equipList/6");
        Seconds(0.2);
        page.Tap("equipBag/scrollview/grid/0");
        AlchemyView.Instance.CloseView();
        Seconds(1);
        Assert.DoesNotContain(Sent, request => request.StartsWith("052F"));
    }

    [Fact]
    public void A_higher_inherited_piece_stands_for_the_lower_and_a_refusal_is_told()
    {
        Show("ChuanShiEquipView", "empty");
        var mode = ChuanShiEquipMode.Instance;
        ChuanShiEquipControl.Instance.Sen_5_57(Piece(1, 103100120));
        Hear(Reply_5.write_5_57(40520, 1));
        Seconds(0.3);
        Assert.Contains("This is made for another job.", Texts());
        // Two pieces of different grades complete the same set, as the higher one counts for the
        // lower grade too. When the second is raised as well, the list moves on to the set's next
        // grade.
        Hear(Reply_5.write_5_1(28, [Piece(1, 103100120), Piece(2, 103100810)]));
        Assert.Equal(("Founder's Oath", true), (mode.GetSuitShowDes()[0].name, mode.isActive(mode.GetSuitShowDes()[0])));
        Hear(Reply_5.write_5_1(28, [Piece(2, 103100820)]));
        Assert.Equal("Founder's Oath II", mode.GetSuitShowDes()[0].name);
    }

    [Fact]
    public void The_group_of_the_growth_window_comes_back_to_its_last_tab()
    {
        var window = Show("AlchemyView");
        AlchemyMode.Instance.UpEquipTips = true;
        foreach (var (toggle, shown) in new[]
        {
            ("function/chb_menu_Alchemy", AlchemyType.Synthesis), ("Alchemy/alchemyTog/chb_menu_refine", AlchemyType.Refine),
            ("function/chb_menu_xinghen", AlchemyType.XingHen), ("function/chb_menu_Alchemy", AlchemyType.Refine),
        })
        {
            window.Tap(toggle);
            Seconds(0.2);
            Assert.Equal((true, shown == AlchemyType.XingHen), (AlchemyView.Instance.Shows(shown), StarEquipView.Instance.IsOpened));
        }
    }
}
