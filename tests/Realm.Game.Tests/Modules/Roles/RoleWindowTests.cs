/*
 * Opens the role's windows from scripted cases and then gives them replies that come late, twice,
 * refused or for someone else. Play writes a case for one window and shows it, Hear adds a reply
 * later on, and Count and Said check the requests sent and the words on screen. Some tests change
 * rows or entries of the shared base data; they put them back in a finally, since later tests read
 * the same tables.
 */
namespace Realm.Game.Tests.Modules.Roles;

/// <summary>The role's windows with replies that are late, refused or odd.</summary>
public sealed class RoleWindowTests : CaseTest
{
    const string Promote = "bottom/bottomMain/btn_upgrade", Heads = "go_root/go_list/sv_list/grid_list/";

    static RoleTitleMode Titles => RoleTitleMode.Instance;

    UIHand Play(string window, string lines) => Show(Write(window, lines));
    /// <summary>
    /// Compares the whole message, so a request with another id is not counted.
    /// </summary>
    int Count(ByteStream request) => Sent.Count(sent => sent == Hex(request));
    static void Said(string key) => Assert.Contains(LanguageManager.GetWord(key), Texts());

    /// <summary>
    /// The endings are a refusal, a success before closing, a success after closing, and a lost
    /// line with a fresh state.
    /// </summary>
    [Theory]
    [InlineData("reply 132/2 code:53202")]
    [InlineData("reply 132/2 fightPointTitle:14\ncall RoleView.CloseView")]
    [InlineData("call RoleView.CloseView\nreply 132/2 fightPointTitle:14")]
    [InlineData("call TitleView.OnReConnect\nreply 132/1 fightPointTitle:13")]
    public void A_promotion_is_asked_for_once_and_the_button_is_free_again_however_it_ends(string end)
    {
        // Two taps in a row may send one request, and the tap after reopening sends the second. A
        // button that never locks would give 3, one that stays locked 1.
        string tap = $"tap RoleTitle/title/{Promote}\n";
        Play("TitleView", $"include TitleView/usual\n{tap}{tap}{end}\nopen RoleView.OpenRoleTitleView\nwait 0.5\n{tap}");
        Assert.Equal(2, Count(Module_132.write_132_2()));
    }

    [Fact]
    public void A_title_that_asks_for_a_floor_shows_it_and_the_guide_comes_when_it_is_cleared()
    {
        const uint Floor = 23001;
        var floors = BaseDataMgr.instance.GetTable(nameof(SysMysteriousPlace));
        // The floor is added only if the table lacks it, and only then removed, so a row that was
        // already there survives.
        bool added = floors.TryAdd(Floor, new SysMysteriousPlace { id = Floor });
        try
        {
            var ladder = Play("TitleView", "include TitleView/usual\nreply 132/1 fightPointTitle:15\n"
                + "reply 5/1 repos:1 goodsInfo:[{id:1 goodsId:117001 count:10 pos:1}]");
            Assert.Equal((2u, 0u, false), (TitleView.Instance.ViewOrder, TitleView.Instance.ViewRank, Titles.isUpgradeAvailable));
            Assert.EndsWith("0/1", ladder.Text("bottom/bottomMain/fight_point"));
            // Reaching the floor turns 0/1 into 1/1, and with that the last condition for the
            // upgrade is met.
            Hear(Reply_132.write_132_1(15, mysteriousPlaceLayer: (ushort)Floor));
            Assert.EndsWith("1/1", ladder.Text("bottom/bottomMain/fight_point"));
            Assert.True(Titles.isUpgradeAvailable);
            RoleTitleView.Instance.OpenTitleView();
            // The guide doesn't start in the same frame as the window, so some frames pass before
            // its flag is read.
            Stage.Frames(18);
            Assert.True(GuideScriptManager.Instance.GetGuideFlag(RoleTitleView.Guide));
        }
        finally
        {
            if (added) floors.Remove(Floor);
        }
    }

    [Fact]
    public void Rewards_of_ranks_and_orders_are_due_until_they_are_taken()
    {
        Show("TitleView");
        Hear(Reply_132.write_132_1(21, gradeRewarded: [11, 12]));
        Assert.Equal((6u, 1u, 1u),
            (Titles.GetRankRewardListCount(), Titles.GetOrderRewardListCount(), Titles.GetFirstAvailableRewardOrder()));
        // Taking the rank rewards clears all six at once. The order reward ends only with the id
        // that belongs to it: 99 changes nothing, 15 leaves no order due.
        Hear(Reply_132.write_132_3(0, RoleTitleMode.RankReward, 0));
        Hear(Reply_132.write_132_3(0, RoleTitleMode.OrderReward, 99));
        Assert.Equal((false, true), (Titles.isRankRewardAvailable, Titles.isOrderRewardAvailable));
        Hear(Reply_132.write_132_3(0, RoleTitleMode.OrderReward, 15));
        Assert.Equal(0u, Titles.GetFirstAvailableRewardOrder());
    }

    [Fact]
    public void Medicines_move_on_at_the_limit_and_one_that_the_title_forbids_lights_no_hint()
    {
        var page = Show("MedicineView", "at_limit");
        // The pill in use has reached its limit, so the page must have moved on to the next one by
        // itself.
        Hear(Reply_132.write_132_10([new() { key = 117012, val = 4 }]));
        Assert.Equal("Oxheart Pill", page.Text("bottom/name"));
        // Now both pills have been used up to what the present title allows, so no hint may light.
        Hear(Reply_132.write_132_10([new() { key = 117011, val = 6 }, new() { key = 117012, val = 4 }]));
        Assert.False(Titles.isCanMedicine);

        // A higher title raises what may be taken. At 60 uses the tap on the first pill is still
        // possible, but is answered with words.
        Hear(Reply_132.write_132_1(65));
        Hear(Reply_132.write_132_10([new() { key = 117011, val = 60 }]));
        page.Tap("middle/grid/0");
        page.Tap("bottom/btn_use");
        Stage.Frames(15);
        Said("MedicineView_900");
    }

    [Fact]
    public void The_head_that_was_pressed_is_asked_for_once_and_a_refusal_locks_it_again()
    {
        var heads = Show("RoleHeadSelectView");
        heads.Tap("go_root/go_state/go_state_0/btn_fire");
        heads.Tap("go_root/go_state/go_state_0/btn_fire");
        // Another head is chosen while the first request is on its way. The request must still
        // name 101, the head shown when the button was pressed, and the second press must add
        // none.
        heads.Tap(Heads + "11");
        Stage.Frames(30);
        Assert.Equal((1, false), (Count(Module_11.write_11_6(101)), heads.Shows(Heads + "101/go_suo")));
        // The lock had already vanished while the answer was awaited, so a refusal has to bring it
        // back.
        Hear(Reply_11.write_11_6(41161, 101));
        Assert.True(heads.Shows(Heads + "101/go_suo"));

        Hear(Reply_11.write_11_5(0, [new() { id = 999, print = 1 }, new() { id = 101, print = 14101, isClose = 1 }]));
        Assert.Equal((false, false), (heads.Shows("go_root/go_state"), RoleHeadIconModel.Instance.ShowTips));
    }

    [Fact]
    public void Another_players_new_name_leaves_the_own_form_open()
    {
        Show("ChangeNameView");
        // The code reports success, but the id 77 is not the player's, so neither the form nor the
        // own name may react.
        Hear(Reply_3.write_3_7(0, 77, "Bert"));
        Assert.Equal((true, "Aldric"), (ChangeNameView.Instance.IsOpened, MeVo.instance.Name));
    }

    [Fact]
    public void A_closed_function_leaves_the_attributes_and_the_hidden_wardrobe_opens_by_its_goods()
    {
        // The function is not open for this hero, so the window falls back to the page of
        // attributes.
        Play("RoleView", "include RoleView/usual\nopen RoleView.OpenGodHeadView 0");
        Assert.Equal((true, false), (RolePropView.Instance.IsOpened, GodHeadView.Instance.IsOpened));
        // Any piece will do whose role and sex are 0 or match the hero's 1, so the test doesn't
        // hang on one row of the table.
        uint piece = BaseDataMgr.instance.GetItem<SysWardrobe>(row => row.role is 0 or 1 && row.sex is 0 or 1)!.id;
        var role = Play("RoleView", $"include hero\nopen RoleView.OpenClosetView {piece} 2");
        Assert.Equal((false, true), (RolePropView.Instance.IsOpened, ClosetView.Instance.IsOpened));
        role.Tap("left/ckb_shuxing");
        Assert.Equal((true, false), (RolePropView.Instance.IsOpened, ClosetView.Instance.IsOpened));
    }

    /// <summary>
    /// The two pieces fail for different reasons, each with its own words, and the check comes
    /// before the role window opens.
    /// </summary>
    [Theory]
    [InlineData(7, "RoleView_3700")]
    [InlineData(1002, "RoleView_3800")]
    public void What_the_hero_cannot_wear_opens_no_wardrobe(uint piece, string key)
    {
        Play("PlayerMenuView", $"include PlayerMenuView/usual\ncall RoleView.OpenClosetView {piece} 2\nwait 1");
        Said(key);
        Assert.False(RoleView.Instance.IsOpened);
    }

    [Fact]
    public void The_list_of_equipment_leaves_with_the_page_that_took_it_over()
    {
        // In this case the equipment list stands in for the page's own left side. Leaving the tab
        // must close the list, and coming back must show the left side again.
        var (page, role) = (Show("RolePropView", "equipment"), new UIHand(RoleView.Instance.gameObject!));
        Assert.Equal((true, false), (EquipList.Instance.IsOpened, page.Shows("left")));
        role.Tap("left/ckb_roleTitle");
        role.Tap("left/ckb_shuxing");
        Assert.Equal((false, true), (EquipList.Instance.IsOpened, page.Shows("left")));
    }

    /// <summary>
    /// The number owned is also the number of use requests expected: one with a piece in the bag,
    /// none without, when the list of sources opens instead.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Vigour_is_used_from_the_bag_or_its_sources_are_shown(int owned)
    {
        string goods = owned == 0 ? "" : $"reply 5/1 repos:1 goodsInfo:[{{id:1 goodsId:{GoodsConst.VIGOUR_GOODS_ID} count:1 pos:1}}]\n";
        Play("RoleView", $"include RoleView/usual\n{goods}open\ncall RolePropView.UseOrGetVigor null");
        Assert.Equal((owned, owned == 0), (Sent.Count(sent => sent.StartsWith("0503")), GoodsGuideToGetView.Instance.IsOpened));
    }

    /// <summary>
    /// The rows lack, in turn, a gift count, enough experience and enough gold. In none may the
    /// exchange itself, 0D24, be sent.
    /// </summary>
    [Theory]
    [InlineData("reply 13/37 exchangeKillInfo:[{type:1 consume:1}]", "TransSkillPointView_500")]
    [InlineData("reply 3/10 exp:100\nreply 13/37 exchangeKillInfo:[{type:1 giftCount:1 consume:1}]", "TransSkillPointView_400")]
    [InlineData("reply 13/37 exchangeKillInfo:[{type:1 giftCount:1 consume:99999}]", "CostGold")]
    public void An_exchange_that_cannot_be_paid_says_why(string replies, string key)
    {
        Play("TransSkillPointView", $"include TransSkillPointView/usual\n{replies}\ntap btn_trans\nwait 0.5");
        Said(key);
        Assert.DoesNotContain(Sent, sent => sent.StartsWith("0D24"));
    }

    [Fact]
    public void A_piece_that_is_taken_off_takes_its_skill_along()
    {
        Show("RoleView");
        var sword = BaseDataMgr.instance.getEquipVo(101100301)!;
        var before = sword.equip_skill;
        // This row is shared base data. The skill list was built when the case began, so it has to
        // be worked out again before the change shows.
        sword.equip_skill = 10301;
        try
        {
            RoleMode.Instance.UpdateEquipSkillList();
            Assert.Equal([10301u], MeVo.instance.equipSkillList);
            Hear(Reply_5.write_5_2(repos: 2, id: [100], set: 1));
            Assert.Empty(MeVo.instance.equipSkillList);
        }
        finally { sword.equip_skill = before; }
    }

    [Fact]
    public void Of_two_title_effects_the_one_asked_for_last_stays_also_when_it_loads_first()
    {
        var node = Show("TitlePutOnView").Node("title");
        // The second title was loaded by the first round, which also gives the name to expect,
        // while the first has yet to load. Asked for first, it arrives last and must not replace
        // or join the newer effect.
        var (slow, fast) = (new SysTitleVo { res_type = 3, res_id = 40015 }, BaseDataMgr.instance.GetDataById<SysTitleVo>(8)!);
        RoleMode.SetTitleTools(node, fast, null, true);
        Stage.Settle();
        string wanted = node.Find("0/effect")!.Child(0)!.Name;
        RoleMode.SetTitleTools(node, slow, null, true);
        RoleMode.SetTitleTools(node, fast, null, true);
        Stage.Settle();
        Assert.StartsWith(wanted, Assert.Single(node.Find("0/effect")!.Children).Name);
    }

    /// <summary>
    /// The id becomes part of a file path, so anything but digits, the empty text included, is
    /// refused with an exception.
    /// </summary>
    [Theory]
    [InlineData("../7")]
    [InlineData("")]
    public void Only_digits_name_a_photo(string id) => Assert.Throws<ArgumentException>(() => RoleMode.GetAvatarImageFilePath(id));
}
