/*
 * Brings up the windows that show or act on another player from scripted cases, taps their
 * buttons, and checks the texts on screen, which windows are open and the requests gathered in
 * Sent. Show and Play start a case, Hear delivers one more server reply, and Click and Answer
 * press a button and let the stage settle before the next check. Windows and modes are reached
 * through their shared Instance, so a test sets them up there before it taps. Requests are
 * compared as hex text, in full where the ids in them matter.
 */
namespace Realm.Game.Tests.Modules.Roles;

/// <summary>Odd replies and rare clicks in the windows about other players.</summary>
public sealed class OtherPlayerTests : CaseTest
{
    const ulong Petra = 1002;

    /// <summary>
    /// Built anew on every use, so it follows the list's present game object; the list must have
    /// one by then.
    /// </summary>
    static UIHand Gear => new(OtherEquipList.Instance.gameObject!);
    static ConfirmView Question => ConfirmMgr.Instance.CurrentConfirmView!;
    /// <summary>
    /// Single fails both when no such text is on screen and when there are two, so it also checks
    /// that one question is asked at a time.
    /// </summary>
    static string Asked => Texts().Single(text => text.Contains("share power", StringComparison.OrdinalIgnoreCase));

    void Click(UIHand window, string path)
    {
        window.Tap(path);
        Stage.Settle();
    }

    /// <summary>
    /// The button's own object is the root of the hand, so no path inside the confirm window is
    /// needed.
    /// </summary>
    void Answer(Button button)
    {
        new UIHand(button.Owner).Tap();
        Stage.Settle();
    }

    void Play(string lines, string window = "OtherInfoView") => Show(Write(window, lines));

    [Fact]
    public void A_reply_without_a_player_opens_nothing()
    {
        Show("PlayerMenuView");
        // The code is 0, as in an accepted reply, so it is the empty lists alone that must keep
        // the window shut.
        Hear(Reply_3.write_3_3(0, [], [], [], []));
        Assert.False(OtherInfoView.Instance.IsOpened);
    }

    [Fact]
    public void Cells_hold_the_inspected_pieces_and_forget_the_set_before()
    {
        Play("include gear\ninclude inspected\nwait 1");
        // Equipment position 2 is drawn in cell L/1: the strength 3 held by the piece has to come
        // out there as "+3".
        var sword = OtherEquipList.Instance.GetEquipByPos(2)!;
        Assert.Equal((102100301u, 3), (sword.GoodsInfo!.goodsId, sword.equipPos!.stren));
        Assert.Equal(("+3", "×2"), (Gear.Text("Background/left/L/1/stren"), Gear.Text("Background/left/L/1/refine")));
        Assert.Equal("", Gear.Text("Background/left/L2/1/stren"));
        Assert.Equal(5520 + 2400 + 1900 + 1800 + 1500 + 3000, OtherEquipList.Instance.getEquipmentsTotalPower());
        OtherEquipList.Instance.onEquipClicked(sword.Owner);
        Assert.True(EquiptTipsView.Instance.IsOpened && sword.spriteHightlight!.Owner.Active);

        // Plays into the list that was just filled, so a refine label kept from the first set
        // would still be visible in the same cell.
        Play("include OtherEquipList/second-set\nwait 1");
        Assert.False(Gear.Shows("Background/left/L/1/refine"));
    }

    [Fact]
    public void A_second_player_takes_the_place_of_the_first()
    {
        // The reply for player 5 arrives while the window still holds the first player, and
        // carries no gear. Whatever the equipment list shows afterwards of names, pieces or levels
        // could only be left over from the first.
        Play("include OtherInfoView/skills\nreply 3/3 role:[{id:5 name:\"Tob\" job:3 sex:1 level:2}]\nwait 1\ntap right/btn_other");
        Assert.Equal(5ul, OtherEquipList.Instance.RoleModel!.PlayerVo!.Id);
        Assert.False(Gear.Shows("Background/TypeTog/1"));
        Assert.DoesNotContain(Texts(), text => text is "Socks" or "Petra" || text.Contains("Lv."));
        OtherInfoView.Instance.CloseView();
        // The attributes live in RoleMode and not in the window, so closing has to empty them
        // there.
        Assert.Empty(RoleMode.Instance.otherAttr!);
    }

    [Fact]
    public void The_buttons_of_the_skills_lead_to_both_ends()
    {
        const string Skills = "right/otherInfo/skill/";
        // Only the button for the end not yet reached is shown. The wait lets the list come to
        // rest before the pair is read.
        Play("include OtherInfoView/skills\ntap " + Skills + "btn_under\nwait 2");
        var window = new UIHand(OtherInfoView.Instance.gameObject!);
        Assert.Equal((true, false), (window.Shows(Skills + "btn_top"), window.Shows(Skills + "btn_under")));
        Click(window, Skills + "btn_top");
        Assert.Equal((false, true), (window.Shows(Skills + "btn_top"), window.Shows(Skills + "btn_under")));
    }

    [Fact]
    public void A_deed_that_was_just_put_on_flies_to_its_cell()
    {
        // The recorded id 8 equals the id of the deed in the reply, which marks it as the one just
        // put on. After two seconds the flying copy must be gone and the deed must sit in its
        // cell. The guard's level 4 comes from its star value.
        Play("include hero\nset SpriteDeedDModel.recordedId 8\nreply 3/3 role:[{id:5 job:1 sex:1}] equipList:[{set:1 "
            + "deed:[{id:8 goodsId:2001 count:1}] guarder:[{id:9 goodsId:1001 count:1 star:4}]}]\nwait 2");
        var (deed, guard) = (OtherEquipList.Instance.FindInChild<ItemContainer>("Background/left/L/100")!,
            OtherEquipList.Instance.FindInChild<ItemContainer>("Background/left/R/999")!);
        Assert.Equal((2001u, 4u, false), (deed.GoodsId, guard.GetGuarderLvl(), Gear.Shows("flying")));
    }

    /// <summary>
    /// A rebirth is counted only once a full 150 levels are exceeded. So 450 is 2 × 150 + 150 and
    /// reads as two rebirths with 150 left, not as three with none.
    /// </summary>
    [Theory]
    [InlineData(150, "150")]
    [InlineData(151, "1× reborn + 1")]
    [InlineData(450, "2× reborn + 150")]
    public void High_levels_count_rebirths(int level, string text) => Assert.Equal(text, OtherPropertyView.LevelText(level));

    [Fact]
    public void The_profile_removes_a_friend_only_after_asking()
    {
        var page = Show("OtherPropertyView");
        // Makes Petra a friend after the page is open; the button must go by the list as it is at
        // the tap.
        FriendMode.Instance.SetFriendInfoList([new() { roleId = Petra, name = "Petra" }], [], []);
        Click(page, "right/info/btn_ly");
        // The tap alone may only raise the question. The removal goes out with the OK below.
        Assert.DoesNotContain(Hex(Module_7.write_7_6(Petra)), Sent);
        Answer(Question.btnOk);
        Assert.Contains(Hex(Module_7.write_7_6(Petra)), Sent);
        Assert.False(OtherInfoView.Instance.IsOpened);
    }

    [Fact]
    public void The_short_menu_acts_once_and_never_on_the_player()
    {
        Click(Show("PlayerMenuView"), "btn_xiangxi");
        Assert.Contains(Hex(Module_3.write_3_3(Petra)), Sent);
        // With the player's own id the short menu stays closed, and the big window hands over to
        // the player's own role window.
        PlayerMenuView.Instance.OpenView(MeVo.instance.Id, "Aldric");
        Assert.False(PlayerMenuView.Instance.IsOpened);
        OtherInfoView.Instance.OpenView(MeVo.instance.Id);
        Assert.True(RoleView.Instance.IsOpened);
    }

    [Fact]
    public void The_quick_look_takes_no_head_of_another_player()
    {
        Show("SeeOtherInfoAlert");
        var head = SeeOtherInfoAlert.Instance.FindInChild<UISprite>("window/head/icon")!;
        string usual = head.spriteName;
        // Id 7 is not the player this window was opened for, so its icon must be ignored. The same
        // icon with Petra's id is then taken, which proves that the id made the difference.
        SeeOtherInfoAlert.Instance.UpdateRoleHead(new() { roleId = 7, customIcon = "14105" });
        Assert.Equal(usual, head.spriteName);
        SeeOtherInfoAlert.Instance.UpdateRoleHead(new() { roleId = Petra, customIcon = "14105" });
        Assert.NotEqual(usual, head.spriteName);
    }

    [Theory]
    [InlineData("btn_chakan")]
    [InlineData("btn_add")]
    [InlineData("btn_contest")]
    [InlineData("btn_cg")]
    [InlineData("btn_qiehuan")]
    public void Where_servers_meet_the_quick_look_only_looks(string button)
    {
        var look = Show("SeeOtherInfoAlert");
        // The cached map types are worked out from MapVo, so the cache is refreshed after each
        // change of it. Both outlive the test, hence the finally.
        MapParser.Instance.MapVo = new() { type = 5, subtype = 1 };
        MapParser.Instance.CacheMapTypes(false);
        try
        {
            // Emptied after the window has opened, so the final comparison covers both taps: the
            // blocked button must send nothing, and looking sends exactly one request.
            Sent.Clear();
            Click(look, "window/" + button);
            Assert.Contains(LanguageManager.GetWord("SeeOtherInfoAlert_200"), Texts());
            Click(look, "window/btn_see");
            Assert.Equal([Hex(Module_3.write_3_3(Petra))], Sent);
        }
        finally
        {
            MapParser.Instance.MapVo = null;
            MapParser.Instance.CacheMapTypes(true);
        }
    }

    [Fact]
    public void The_quick_look_says_when_nobody_is_next()
    {
        Click(Show("SeeOtherInfoAlert"), "window/btn_qiehuan");
        Assert.Contains(LanguageManager.GetWord("SeeOtherInfoAlert_400"), Texts());
    }

    [Fact]
    public void The_menu_of_the_main_screen_leads_to_the_window()
    {
        // Calls the handler by name with a null sender, so the test depends on the role id set
        // just before and not on a tap.
        Play($"include hero\nopen MainView\nset MainTopLeftView.roleId {Petra}\ncall MainTopLeftView.OnDetailsClick null", "MainView");
        Assert.Contains(Hex(Module_3.write_3_3(Petra)), Sent);
    }

    /// <summary>
    /// An outcome that begins with a digit lists the requests expected, by their first four hex
    /// digits; any other is part of the refusal shown. With no team on either side two requests go
    /// out, 3201 and then 3204. If only the other player has a team, 3206 goes out instead. A
    /// member who doesn't lead may still ask someone without a team, but not someone from another
    /// team.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 0, false, "offline")]
    [InlineData(true, 7, 0, false, "3206")]
    [InlineData(true, 0, 0, false, "3201 3204")]
    [InlineData(true, 0, 7, false, "3204")]
    [InlineData(true, 8, 7, true, "3204")]
    [InlineData(true, 7, 7, true, "already in your team")]
    [InlineData(true, 7, 7, false, "in the same team")]
    [InlineData(true, 8, 7, false, "leader can invite")]
    public void The_team_button_follows_both_teams(bool online, ulong theirs, uint mine, bool leads, string outcome)
    {
        var menu = Show("OtherInfoSelectView");
        // Zero leaves the player without a team. Otherwise the member at position 1 is either the
        // player or a stranger with id 9, and that decides who leads.
        if (mine != 0)
            TeamMode.Instance.MyTeamInfo = new() { teamId = mine, list = [new() { pos = 1, id = leads ? MeVo.instance.Id : 9 }] };
        OtherInfoSelectView.Instance.InitOpenView(new() { roleId = Petra, isOnline = online, teamId = theirs });
        Sent.Clear();
        menu.Tap("btn_invite");
        if (char.IsDigit(outcome[0])) Assert.Equal(outcome, string.Join(' ', Sent.Select(request => request[..4])));
        else Assert.True(Sent.Count == 0 && Texts().Exists(text => text.Contains(outcome)));
        // Only the case that sends two requests closes the menu.
        Assert.Equal(outcome != "3201 3204", OtherInfoSelectView.Instance.IsOpened);
    }

    [Fact]
    public void The_menu_unblocks_and_then_offers_to_block()
    {
        const ulong Id = 1500000001;
        var menu = Show("OtherInfoSelectView", "member");
        Click(menu, "btn_pingbi");
        Answer(Question.btnOk);
        Assert.Contains(Hex(Module_10.write_10_37(Id)), Sent);
        // The block is lifted by this reply, not by the request. Only then does the same button
        // lead to the opposite question.
        Hear(Reply_10.write_10_37(0, Id));
        Click(menu, "btn_pingbi");
        // This time the menu closes before the question is answered, so the answer has to work
        // without it.
        Assert.False(OtherInfoSelectView.Instance.IsOpened);
        Answer(Question.btnOk);
        Assert.Contains(Hex(Module_10.write_10_36(Id, "Petra")), Sent);
    }

    // ---- power transfer

    [Fact]
    public void An_invitation_that_waited_is_asked_again_and_its_sender_becomes_the_partner()
    {
        Show("PlayerMenuView");
        MapParser.Instance.MapId = 10001;
        UIEvents.Click(ViewTree.go);
        Hear(Reply_145.write_145_3(7, "[b]Ann", 20));
        Hear(Reply_145.write_145_3(8, "Bert", 30));
        // They wait for an answer wherever the player goes, and whatever it has just clicked.
        MapParser.Instance.MapId = 10002;
        // Neither the change of map nor the click made before the invitations may drop them.
        Seconds(1);
        Assert.True(ConfirmMgr.Instance.IsShown);
        // Bert, who came last, is asked about first. Refusing him brings Ann's question back, now
        // worded as still waiting.
        Answer(Question.btnCancel);
        Assert.Contains("b]Ann (level 20) is still waiting", Asked);
        Answer(Question.btnOk);
        // The order matters: 8 is refused first, then 7 is accepted. After that nobody may be left
        // in the list.
        Assert.Equal([Hex(Module_145.write_145_4(8, false)), Hex(Module_145.write_145_4(7, true))], Sent[^2..]);
        Assert.Empty(TransPowerMode.Instance.recvList);

        Hear(Reply_145.write_145_5(0, 1));
        Hear(Reply_145.write_145_1(1, []));
        Answer(Question.btnOk);
        // The request names 7, so the partner was remembered from the accepted invitation; the
        // replies in between carry no such id.
        Assert.Equal(Hex(Module_145.write_145_2(7)), Sent[^1]);
        // Told once more after a lost line.
        Hear(Reply_145.write_145_1(1, []));
        // The same reply a second time must not raise the question again.
        Assert.False(ConfirmMgr.Instance.IsShown);
    }

    /// <summary>
    /// Setting 4 of reply 171/1 decides the outcome: 0 lets the question run out within the 12
    /// seconds and refuses, 1 accepts. The partner's name is taken over only on acceptance.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void An_invitation_left_alone_is_refused_unless_the_assistant_answers(int assists, bool accepted)
    {
        Play($"include PlayerMenuView/usual\nreply 171/1 state:1 lastTime:1741300000 list:[{{key:4 val:{assists}}}]\n"
            + "reply 145/3 id:7 name:\"Ann\" level:20\nwait 12", "PlayerMenuView");
        Assert.Equal((Hex(Module_145.write_145_4(7, accepted)), accepted), (Sent[^1], TransPowerMode.Instance.name == "Ann"));
        Assert.False(ConfirmMgr.Instance.IsShown);
    }

    // ---- pieces for wings and bloodline, and the row of tasks

    [Fact]
    public void Suits_count_what_is_worn_and_the_buttons_ask_the_server()
    {
        var tips = Show("OtherEquipTipsView");
        Assert.True(tips.Says("(3/4)") && !tips.Shows("Grid/use"));
        Click(tips, "Grid/unUse");
        Assert.Equal(Hex(Module_51.write_51_11(0, 1)), Sent[^1]);

        tips = Show("OtherEquipTipsView", "blood");
        Assert.True(tips.Says("(2/4)") && !tips.Shows("Grid/unUse"));
        Click(tips, "Grid/use");
        Assert.Equal(Hex(Module_5.write_5_43(9)), Sent[^1]);

        // Opens the tips on the piece from the list of worn ones, where taking off is offered
        // instead of putting on.
        const string Worn = "include OtherEquipTipsView/blood\nopen OtherEquipTipsView BloodMode.equipList[0] [0 0 0] NoBtns false";
        Click(Show(Write("OtherEquipTipsView", Worn)), "Grid/unUse");
        Assert.Equal(Hex(Module_5.write_5_44(1)), Sent[^1]);

        Click(Show("OtherEquipTipsView", "blood"), "Grid/auction");
        Assert.False(OtherEquipTipsView.Instance.IsOpened);
    }

    [Fact]
    public void A_press_on_nothing_closes_the_tips()
    {
        Show("OtherEquipTipsView");
        UIHand.TapAt(new(4, 4));
        Assert.False(OtherEquipTipsView.Instance.IsOpened);
    }

    /// <summary>
    /// For key 10 the size of the value picks the form: 9999 is still a count, 10000 already a
    /// moment, and one long past shows zeros. The 3650 seconds are 1 h 0 min 50 s; only "01:00:" is
    /// compared, so the clock may move on a little. Key 9999 has its own wording.
    /// </summary>
    [Theory]
    [InlineData(10, 9999, "9,999 left")]
    [InlineData(10, 10000, "00:00:00")]
    [InlineData(10, 1740830400 + 3650, "01:00:")]
    [InlineData(9999, 0, "0 alive")]
    public void A_task_row_shows_a_count_or_a_time(uint key, uint value, string text)
    {
        Show("PlayerMenuView");
        // The row is put together by hand, with both labels in place under their names before
        // OtherItem is added and filled.
        var row = new SceneObject("row", PlayerMenuView.Instance.gameObject);
        new SceneObject("lab_k", row).Add<UILabel>();
        var label = new SceneObject("lab_v", row).Add<UILabel>();
        row.Add<OtherItem>().SetData(null, new() { key = key, val = value });
        Assert.StartsWith(text, label.plainText);
    }
}
