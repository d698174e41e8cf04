/*
 * Checks when things that appear unasked may show, and that those which must wait are neither lost
 * nor repeated. A test usually calls Begin for a fresh main screen, makes the player busy with
 * Occupy, starts an entry of the things table and asks its probe, then calls the action that
 * Occupy returned to set the player free. Views, modes and managers are shared instances, so Begin
 * has to come first. Time moves on only through Seconds and Stage.Settle, which makes the waits
 * part of what is checked.
 */
using Realm.Game.Resources;

namespace Realm.Game.Tests.Ui;

/// <summary>What appears by itself, and what the player is busy with.</summary>
public sealed class UnaskedTests : CaseTest
{
    /// <summary>
    /// Dungeon and Pit count as fights until isSceneFightOver is set; Town, Quarry and Camp do not.
    /// The tests that need a running fight therefore begin in Dungeon.
    /// </summary>
    const uint Town = 10001, Dungeon = 20004, Pit = 37102, Quarry = 37101, Camp = 24001, Mount = 1002, Sapphire = 3013;
    /// <summary>Functions: one that opens at the hero's next level, and one that a lesson comes with.</summary>
    const uint Rankings = 107, Achievements = 106;

    /// <summary>
    /// The position in this array is the position of the sign in the rows of the large table.
    /// Whoever adds or moves a column must change the rows as well, since the loop there runs over
    /// the length of the signs.
    /// </summary>
    static readonly string[] columns = ["scene", "talk", "fight", "result", "lesson", "window", "another", "loading", "revival"];

    /// <summary>
    /// The map is written into the case file, so another map means another start of the main
    /// screen. The two seconds at the end let whatever the start brings settle before a test begins
    /// to look.
    /// </summary>
    void Begin(uint map = Town)
    {
        // The flag sits on a shared instance and is left true by any test that ended a fight;
        // without this reset the next Dungeon would not count as one.
        MapControl.Instance.isSceneFightOver = false;
        Show(Write("MainView", $"include hero\nmap {map}\nopen MainView\n"));
        // As on arrival in any map.
        GoodsControl.Instance.isFirstUpdateGoodsInfo = false;
        GuideScriptManager.Instance.Init();
        NoticeController.Instance.OpenView();
        ChatLaBaView.Instance.OpenView();
        Seconds(2);
    }

    /// <summary>Keeps the player busy until the end is called.</summary>
    Action Occupy(string with)
    {
        // Each case returns the action that ends the state it stands for. The fight is the
        // exception in that it starts nothing: it relies on Begin having been given a fighting
        // map, and in Town it would keep nobody busy.
        switch (with)
        {
            case "scene":
                (MapMode.InStory, StoryMode.StoryCanOperate) = (true, false);
                return static () => (MapMode.InStory, StoryMode.StoryCanOperate) = (false, true);
            case "talk":
                NpcDialogModel.Instance.SetCurNpc(1002, 0, 200);
                NpcDialogView.Instance.OpenView();
                Stage.Settle();
                return NpcDialogView.Instance.CloseView;
            // It is one as long as its map says so.
            case "fight": return static () => MapControl.Instance.isSceneFightOver = true;
            case "result":
                // The goods have to be added before addComplete, which brings up the window
                // without a call of OpenView.
                CopyWinReward.Instance.addOneGoods(Sapphire, 1);
                CopyWinReward.Instance.addComplete();
                Stage.Settle();
                return CopyWinReward.Instance.CloseView;
            case "lesson":
                (GuideScriptManager.IsInGuide, GuideScriptManager.Instance.Isforce) = (true, true);
                return static () => GuideScriptManager.IsInGuide = false;
            case "window": return Window(SuggestStrongerView.Instance);
            case "another":
                // The title must be given once by its own overload; Window then opens the view
                // through IView, which takes no argument, and checks that it is there.
                TitlePutOnView.Instance.OpenView(1);
                return Window(TitlePutOnView.Instance);
            case "revival":
                ReviveView.Instance.OpenView(3, true, false, null);
                Stage.Settle();
                return ReviveView.Instance.CloseView;
            case "loading":
                MapMode.Instance.IsChangingScene = true;
                return static () => MapMode.Instance.IsChangingScene = false;
            // A misspelt name fails here instead of testing a player who is not busy at all.
            default: throw new ArgumentException(with);
        }
    }

    Action Window(IView view)
    {
        // The check guards the tests themselves: if the window did not open, whatever is then
        // expected to wait for it would be tested against nothing. The returned CloseView belongs
        // to this very view.
        view.OpenView();
        Stage.Settle();
        Assert.True(view.IsOpened, view.GetType().Name);
        return view.CloseView;
    }

    /// <summary>
    /// Both conditions are needed, because a view can be listed as open while its object is hidden,
    /// and then the player does not see it.
    /// </summary>
    static bool Stands(IView view) => view.gameObject is { ActiveInTree: true } && ViewManager.OpenViews.Contains(view);
    /// <summary>
    /// For views whose own object may be active while the visible part is switched off; the part is
    /// then what counts.
    /// </summary>
    static bool Stands(IView view, string part) => Stands(view) && view.gameObject!.Find(part) is { ActiveInTree: true };

    /// <summary>Beside the stick or, while a window is open, below that.</summary>
    static bool TellsOfFinds => ViewTree.go.Children.Any(static node => node.Name.StartsWith("ExpAndGold", StringComparison.Ordinal))
        || Stands(GetItemView.Instance) && GetItemView.Instance.gameObject!.AllBelow<GetItemit>().Any();

    /// <summary>
    /// Each name pairs the way to start a thing with a probe for whether the player sees it now.
    /// The lambdas look up their instances only when called, so the table can be filled before any
    /// screen exists. The probe must not change anything, as the tests ask it again after every
    /// short step.
    /// </summary>
    static readonly Dictionary<string, (Action Show, Func<bool> IsShown)> things = new()
    {
        ["new level"] = (static () => LevelUpEffect.Instance.OpenView(), static () => Stands(LevelUpEffect.Instance)),
        ["new skill"] = (static () => SkillOpenView.Instance.OpenTheView(SkillOpenView.Skill.Skill2, true, true, 0, null), static () => Stands(SkillOpenView.Instance)),
        ["gains"] = (static () =>
        {
            CommonNewItemsAlertView.Instance.addOneGoods(Sapphire, 1);
            CommonNewItemsAlertView.Instance.addComplete();
        }, static () => Stands(CommonNewItemsAlertView.Instance)),
        ["mount"] = (static () => CommonGetTreasureView.Instance.ShowMount(Mount, 0), static () => Stands(CommonGetTreasureView.Instance)),
        ["title"] = (static () => TitlePutOnView.Instance.OpenView(1), static () => Stands(TitlePutOnView.Instance)),
        ["new job"] = (static () => VipFuncOpenView.Instance.OpenTheView(new() { function_fly = ["1", "icon_fl", "A new name", ""] }), static () => Stands(VipFuncOpenView.Instance)),
        ["power"] = (static () => FightVUpView.Instance.OpenView(100), static () => Stands(FightVUpView.Instance)),
        ["pet's power"] = (static () => PetFightVUpView.Instance.OpenView(100u), static () => Stands(PetFightVUpView.Instance)),
        ["experience"] = (static () => addExpView.Instance.OpenView(500, 0, 30, null, true), static () => Stands(addExpView.Instance)),
        ["level's gift"] = (static () => RoleLevelGiftView.Instance.OpenReward(35), static () => Stands(RoleLevelGiftView.Instance)),
        ["by itself"] = (static () => Unasked.InTurn(Kind.Window, static () => ActivityView.Instance.OpenView()), static () => Stands(ActivityView.Instance)),
        ["card"] = (static () => LockLevelTipsView.Instance.OpenView(1, "Locked"), static () => Stands(LockLevelTipsView.Instance, "anchor")),
        ["offer"] = (static () => QuickBuyItemView.Instance.OpenView(Sapphire), static () => Stands(QuickBuyItemView.Instance, "anchor")),
        ["boss is back"] = (static () => BossResurgenceRemindView.Instance.OpenView(BossRemindMode.BossType.WorldBoss, 17001), static () => Stands(BossResurgenceRemindView.Instance, "go_root")),
        ["activity"] = (static () => ActivityOpenHintView.Instance.OpenTheView(BaseDataMgr.instance.GetItem<SysDailyActivityVo>(static _ => true)!), static () => Stands(ActivityOpenHintView.Instance)),
        ["skill points"] = (static () =>
        {
            // The points are set before the view opens, so that there is something to tell of.
            RoleSkillModel.Instance.SkillPoint = 9;
            LearnSkillTipView.Instance.OpenView();
        }, static () => Stands(LearnSkillTipView.Instance)),
        ["recommendation"] = (static () => FuncRecommendTipView.Instance.OpenView("Level gift", "", "", "icon_fl", null), static () => Stands(FuncRecommendTipView.Instance, "root")),
        ["red packet"] = (static () => MainView.Instance.ShowRedPacket(), static () => Viewport.go.Children.Any(static node => node.Name.StartsWith("RedPacket", StringComparison.Ordinal) && node.ActiveInTree)),
        ["message"] = (static () => MessageManager.Show("Your bag is full."), static () => Texts().Contains("Your bag is full.")),
        ["achievement"] = (static () =>
        {
            // This view is made anew at every call and has no shared instance to ask, so the probe
            // looks for its node by name below the view tree.
            var praise = new AchievementMessageView();
            praise.Show("Growing Up", "Reach level 2.", Sapphire);
            AchievementMode.Instance.messageList.Add(praise);
            praise.OpenView();
        }, static () => ViewTree.go.Find("achievementmessageview(Clone)") != null),
        ["thanks"] = (static () => MineAssistTipView.Instance.OpenView(new MiningWarAssistTipsMsg_160_18 { name = "Celeste", job = 2, sex = 2 }), static () => Stands(MineAssistTipView.Instance)),
        ["petals"] = (static () =>
        {
            // The data of the shower are stored first; CheckPlayFlowerDrop takes no flowers itself
            // and decides only whether to play.
            FlowerMode.Instance.UpdateFlowerEffectData(new() { type = (byte)FlowerType.one, num = 99, sendName = "Petra", recvName = "Olaf" });
            FlowerControl.Instance.CheckPlayFlowerDrop(checkViewOpen: true);
        }, static () => Stands(FlowerDropView.Instance)),
        ["invitation"] = (static () => MarryInviteView.Instance.OpenView(), static () => Stands(MarryInviteView.Instance)),
        ["proposal"] = (static () => MarryPrayView.Instance.OpenTheView(false, false), static () => Stands(MarryPrayView.Instance)),
        ["ready check"] = (static () => TeamConfirmModel.Instance.UpdateConfirmView(new()
        {
            mapId = 21011, deadline = (uint)ServerTime.Instance.Timestamp + 15, members = [new() { id = 7, name = "Petra" }],
        }), static () => Stands(DungeonTeamConfirmView.Instance)),
        ["new function"] = (static () => FunOpenMgr.Instance.Test(Rankings), static () => FunOpenMgr.Instance.IsRunning),
        ["lesson"] = (static () => GuideScriptManager.Instance.TriggerGuide(Achievements, TriggerType.FunOpen), static () => GuideScriptManager.IsInGuide),
        ["finds"] = (static () =>
        {
            GetItemView.Instance.SetPGoods(new PGoodsSimple { id = Sapphire, count = 1 });
            GetItemView.Instance.OpenView();
        }, static () => TellsOfFinds),
        ["news"] = (static () => NoticeMode.Instance.AddNotice(NoticeType.Notice, "Gorm has won."), static () => Texts().Contains("Gorm has won.")),
        ["announcement"] = (static () => ChatMode.Instance.DataUpdateWithParam(ChatMode.UPDATE_MAIN_CHAT_LABA, "Gorm has won."), static () => Texts().Contains("Gorm has won.")),
        ["danger"] = (static () => HpWarningView.Instance.OpenView(), static () => Stands(HpWarningView.Instance)),
        ["revival"] = (static () => ReviveView.Instance.OpenView(3, true, false, null), static () => Stands(ReviveView.Instance)),
        ["question"] = (static () => ConfirmMgr.Instance.ShowOkCancelAlert("Will you join?", "OK_CANCEL", null), static () => ConfirmMgr.Instance.IsShown),
    };

    /// <summary>Signs in the order of the columns: a dot waits until the player is free again, a plus shows at once, a nought does neither:
    /// finds lie in the bag by then, and petals fall with those of the next shower.</summary>
    [Theory]
    [InlineData("new level", "·++·++···")]
    [InlineData("new skill", "····+····")]
    [InlineData("gains", "··++++···")]
    [InlineData("mount", "····+····")]
    [InlineData("title", "····+·+··")]
    [InlineData("new job", "····+····")]
    [InlineData("power", "·++··+···")]
    [InlineData("pet's power", "·++··+···")]
    [InlineData("experience", "·++··+···")]
    [InlineData("level's gift", "·········")]
    [InlineData("by itself", "·········")]
    [InlineData("card", "····+++··")]
    [InlineData("offer", "··+···+··")]
    [InlineData("boss is back", "·········")]
    [InlineData("activity", "·········")]
    [InlineData("skill points", "·········")]
    [InlineData("red packet", "·········")]
    [InlineData("message", "·++++++++")]
    [InlineData("achievement", "·········")]
    [InlineData("thanks", "·········")]
    [InlineData("petals", "·++++++0+")]
    [InlineData("invitation", "·++++++·+")]
    [InlineData("proposal", "·++++++·+")]
    [InlineData("ready check", "·++++++·+")]
    [InlineData("new function", "·····+···")]
    [InlineData("lesson", "····+····")]
    [InlineData("finds", "·++++++0+")]
    [InlineData("news", "··+++++·+")]
    [InlineData("announcement", "··+++++·+")]
    [InlineData("danger", "+++++++·+")]
    [InlineData("revival", "+++++++·+")]
    [InlineData("question", "·++++++++")]
    public void What_appears_unasked_waits_for_what_it_would_cover(string what, string signs)
    {
        // Every column starts afresh and can end in three ways. Shown within 2 seconds of Show
        // gives a plus; otherwise the player is set free, and shown within another 10 gives a dot,
        // not shown a nought. The row of gains, for example, waits during scene and talk, shows
        // during fight, result, lesson and window, and waits again for the last three.
        var found = new char[signs.Length];
        for (int column = 0; column < signs.Length; column++)
        {
            // Only the fight column needs the dungeon. On that map the other columns would have
            // the fight as a second reason to wait.
            Begin(columns[column] == "fight" ? Dungeon : Town);
            var free = Occupy(columns[column]);
            var (show, isShown) = things[what];
            show();
            found[column] = Comes(2) ? '+' : '·';
            if (found[column] == '+') continue;
            free();
            // The nought is set only after both waits have failed, so a thing that is merely slow
            // still counts as waiting as long as it comes within the 10 seconds.
            if (!Comes(10)) found[column] = '0';

            // Looks every 0.2 seconds and stops at the first sight, at most 10 steps for 2 seconds
            // and 50 for 10. One look at the end would miss things that go by themselves, such as
            // a message.
            bool Comes(double within)
            {
                for (int i = 0; i < within * 5 && !isShown(); i++) Seconds(0.2);
                return isShown();
            }
        }
        // The whole row is compared at the end, so a failure shows the signs of all columns
        // together and not just the first wrong one.
        Assert.Equal(signs, new string(found));
    }

    /// <summary>On a slow machine a talk, a lesson or another map has often begun before a layout is there. The signs are those of the table above.</summary>
    [Theory]
    [InlineData("new level", "++·")]
    [InlineData("new skill", "·+·")]
    [InlineData("gains", "·+·")]
    [InlineData("mount", "·+·")]
    [InlineData("title", "·+·")]
    [InlineData("new job", "·+·")]
    [InlineData("power", "+··")]
    [InlineData("pet's power", "+··")]
    [InlineData("experience", "+··")]
    [InlineData("level's gift", "···")]
    [InlineData("by itself", "···")]
    [InlineData("card", "·+·")]
    [InlineData("offer", "···")]
    [InlineData("boss is back", "···")]
    [InlineData("activity", "···")]
    [InlineData("skill points", "···")]
    [InlineData("achievement", "···")]
    [InlineData("thanks", "···")]
    [InlineData("invitation", "·+·")]
    [InlineData("proposal", "++·")]
    [InlineData("ready check", "++·")]
    public void What_is_interrupted_while_it_loads_comes_once(string what, string signs)
    {
        const double loading = 2;
        string[] interruptions = ["talk", "lesson", "loading"];
        var (show, isShown) = things[what];
        string found = "";
        foreach (string interruption in interruptions)
        {
            Begin();
            // Set only after Begin, or the main screen would be slowed down too and not be ready
            // when the thing is started.
            AssetBundleLoader.LayoutsTake = loading;
            show();
            // Waits in small steps, up to 4 seconds, for the moment at which a layout is on its
            // way. The interruption has to fall into that time; after it the test would be about
            // closing a finished window.
            for (int i = 0; i < 100 && !Loads(); i++) Seconds(0.04);
            Assert.True(Loads());
            // Back to no delay before Occupy opens its talk, which would otherwise take two
            // seconds to load itself.
            AssetBundleLoader.LayoutsTake = 0;
            // A change of map also drops the bundles that are still awaited, before the views are
            // closed, whereas a talk or a lesson leaves them alone.
            if (interruption == "loading") AssetManager.Instance.ClearWaitingAssetsBundles();
            ViewManager.CloseAllView(isChangeMap: interruption == "loading");
            var free = Occupy(interruption);
            // Four seconds is twice the loading time, enough for a second full load after the
            // interrupted one. A dot therefore means held back, not still loading.
            found += Comes(2 * loading) ? '+' : '·';
            free();
            // Also asked after a plus: whatever the sign, the thing must be there once the player
            // is free.
            Assert.True(Comes(10), $"lost by a {interruption}");

            // Closes the topmost thing that came unasked, with ActivityView named apart from the
            // comparison of kinds. The following look begins before any time has passed, so
            // closing must take effect at once, and nothing may return in the 3 seconds after it.
            ViewManager.OpenViews.Last(static view => view.Kind >= Kind.Call || view is ActivityView).CloseView();
            Assert.False(Comes(3), $"comes twice after a {interruption}");
        }
        Assert.Equal(signs, found);

        // The waiting view is left out, because it is shown on account of a load and is not the
        // load that is to be interrupted.
        static bool Loads() => ViewManager.LoadingViews.Any(static view => view is not WaitingView);

        bool Comes(double within)
        {
            for (int i = 0; i < within * 5 && !isShown(); i++) Seconds(0.2);
            return isShown();
        }
    }

    [Theory]
    [InlineData("new level")]
    [InlineData("power")]
    [InlineData("achievement")]
    public void What_goes_by_itself_does_so_also_after_an_interruption(string what)
    {
        var (show, isShown) = things[what];
        // Three moments in the life of the thing, counted from when it is first seen. Closing
        // everything may also stop what would have ended it, so after 10 seconds it must be gone,
        // whether or not it came back in between.
        foreach (double seconds in new[] { 0.5, 1.2, 1.7 })
        {
            Begin();
            show();
            for (int i = 0; i < 100 && !isShown(); i++) Seconds(0.04);
            Seconds(seconds);
            ViewManager.CloseAllView();
            Seconds(10);
            Assert.False(isShown(), $"still there, interrupted after {seconds} seconds");
        }
    }

    [Theory]
    [InlineData(Dungeon, true)]
    [InlineData(Pit, true)]
    [InlineData(Quarry, false)]
    [InlineData(Camp, false)]
    [InlineData(Town, false)]
    public void A_fight_is_a_fight_on_every_map(uint map, bool fights)
    {
        Begin(map);
        // Unasked.Now is a set of flags, so the fight is masked out; the player may be busy with
        // something else at the same time without spoiling the result.
        Assert.Equal(fights, (Unasked.Now & Busy.Fight) != 0);
        MapControl.Instance.isSceneFightOver = true;
        Assert.Equal(Busy.None, Unasked.Now & Busy.Fight);
    }

    [Fact]
    public void A_gift_that_was_unwrapped_does_not_come_again_though_all_windows_were_closed_while_it_was_loading()
    {
        Begin();
        AssetBundleLoader.LayoutsTake = 1;
        Unasked.InTurn(Kind.Window, static () => RoleLevelGiftView.Instance.OpenReward(35));
        // Half a second lies within the loading time of one, so the windows are closed before the
        // gift is there. It has to come again by itself, or the tap below finds no window.
        Seconds(0.5);
        ViewManager.CloseAllView();
        AssetBundleLoader.LayoutsTake = 0;
        Seconds(2);
        new UIHand(RoleLevelGiftView.Instance.gameObject!).Tap("btn");
        Seconds(15);
        // Once the button was tapped the repeated attempt must count as done. The 15 seconds leave
        // ample time for a wrong second appearance.
        Assert.False(things["level's gift"].IsShown());
    }

    [Fact]
    public void A_question_waits_for_the_picture_that_outlasts_its_scene()
    {
        Begin();
        FadeView.Instance.OpenView("", 2, "That night", null, 0.5f);
        var (show, isShown) = things["question"];
        show();
        Seconds(1);
        // The picture is not one of the states of Occupy, yet the question has to wait for it:
        // hidden after 1 second, there after 6 with nobody having closed anything.
        Assert.False(isShown());
        Seconds(5);
        Assert.True(isShown());
    }

    [Fact]
    public void An_offer_that_had_to_wait_is_fetched_anew_and_does_not_come_when_it_is_over()
    {
        Begin();
        var free = Occupy("scene");
        Hear(Reply_160.write_160_16(7, 3, 0, "Bert", "Corvin", 2, 5));
        // Emptied so that only what is sent after the scene is compared.
        Sent.Clear();
        free();
        Seconds(1);
        // When the player is free the client asks again with the same two numbers, 7 and 3,
        // instead of showing what it heard earlier. The second reply differs only in its third
        // argument, 1 for 0, and that is enough for no question to appear.
        Assert.Contains(Hex(Module_160.write_160_16(7, 3)), Sent);
        Hear(Reply_160.write_160_16(7, 3, 1, "Bert", "Corvin", 2, 5));
        Seconds(1);
        Assert.False(ConfirmMgr.Instance.IsShown);
    }

    [Fact]
    public void Of_several_that_waited_one_comes_at_a_time_the_earliest_kind_first()
    {
        Begin();
        var free = Occupy("scene");
        // Listed from the last to be shown to the first, so the expected order is exactly the
        // reverse: new level, gains, title, power, by itself. If they simply came in the order of
        // their calls the test would fail.
        string[] waiting = ["by itself", "power", "title", "gains", "new level"];
        foreach (string what in waiting) things[what].Show();
        Seconds(2);
        free();

        var order = new List<string>();
        for (int i = 0; i < 400 && order.Count < waiting.Length; i++)
        {
            Seconds(0.1);
            string[] shown = [.. waiting.Where(what => things[what].IsShown())];
            // Checked at every tenth of a second, so a short overlap of two things fails as well.
            Assert.True(shown.Length <= 1, string.Join(" and ", shown));
            if (shown is [var one] && !order.Contains(one)) order.Add(one);
            // The title is closed by hand here because it would otherwise hold up those behind it;
            // the loop closes nothing else, so the others have to go by themselves.
            if (shown is ["title"]) TitlePutOnView.Instance.OnEscape();
        }
        Assert.Equal(waiting.Reverse(), order);
    }

    [Theory]
    [InlineData("card")]
    [InlineData("boss is back")]
    [InlineData("recommendation")]
    public void A_card_that_was_read_does_not_come_back(string what)
    {
        // One second is added before these, so the card has stood for about 3 or 8 seconds when
        // the talk begins. After 3 it counts as unread and returns, after 8 it does not.
        foreach (var (seconds, comesBack) in new[] { (2, true), (7, false) })
        {
            Begin();
            var (show, isShown) = things[what];
            show();
            Seconds(1);
            Assert.True(isShown());
            Seconds(seconds);
            var free = Occupy("talk");
            Seconds(1);
            Assert.False(isShown());
            free();
            Seconds(1);
            // The seconds are put on both sides only so that a failure tells which of the two
            // passes it was.
            Assert.Equal((seconds, comesBack), (seconds, isShown()));
        }
    }

    [Theory]
    [InlineData("skill points")]
    [InlineData("activity")]
    public void A_card_makes_room_for_a_scene_that_begins(string what)
    {
        Begin();
        things[what].Show();
        Seconds(1);
        Assert.True(things[what].IsShown());
        var free = Occupy("scene");
        // Unlike the windows that stay until they are closed, the card must leave within half a
        // second of the scene's beginning and be back as soon after its end.
        Seconds(0.5);
        Assert.False(things[what].IsShown());
        free();
        Seconds(0.5);
        Assert.True(things[what].IsShown());
    }

    [Fact]
    public void The_main_screen_stays_away_from_a_talk_also_when_something_else_ends_meanwhile()
    {
        Begin();
        var free = Occupy("talk");
        Seconds(0.5);
        CopyEnterView.Instance.OpenView();
        Seconds(0.5);
        // Closing a window usually gives the main screen back; here the talk is still going on, so
        // it must stay hidden until the talk itself ends.
        CopyEnterView.Instance.CloseView();
        Seconds(0.5);
        Assert.False(MainView.Instance.gameObject!.ActiveInTree);
        free();
        Seconds(0.5);
        Assert.True(MainView.Instance.gameObject!.ActiveInTree);
    }

    [Fact]
    public void Goods_on_the_ground_stay_away_from_a_scene()
    {
        const uint Everybodys = 10_000_005;
        Begin();
        MapControl.Instance.ItemDrop(Everybodys, new() { id = Sapphire, count = 1 }, 0, 0, new(1, 1, 0), type: 2);
        Seconds(1);
        // The map keeps the goods under their type and id, and the object is taken once, so the
        // same one is examined before, during and after the scene.
        var goods = AppMap.Instance.GetDisplay($"{DisplayType.Drop}_{Everybodys}")!.gameObject!;
        // Gathers the layers of the object and of what lies below it, inactive parts included,
        // since a part left on its old layer would still be drawn if it were switched on during
        // the scene.
        int[] DrawnAs() => [.. goods.AllBelow<Component>(includeInactive: true).Select(static part => part.Owner.Layer).Distinct()];
        int[] before = DrawnAs();

        BlackSlideStoryView.Instance.OpenView();
        MapMode.InStory = true;
        Seconds(1);
        Assert.Equal([Layers.NotRender], DrawnAs());
        MapMode.InStory = false;
        Seconds(1);
        // The parts may have stood on several layers, so the former set must return and not one
        // common layer.
        Assert.Equal(before, DrawnAs());
    }

    [Fact]
    public void Gains_are_told_line_by_line_before_and_after_a_scene()
    {
        Begin();
        // The gains are three amounts that are easily told from other texts, and only exact
        // matches count.
        string[] Told() => [.. Texts().Where(static text => text is "111" or "222" or "333")];
        void Gain(ulong gold) => MainView.itemQueue.Enqueue([GoodsConst.GOLD_GOODS_ID, gold]);
        Gain(111);
        Seconds(0.6);
        Assert.Equal(["111"], Told());
        var free = Occupy("scene");
        Gain(222);
        Gain(333);
        Seconds(0.2);
        Assert.Empty(Told());
        // The lines must outlast a scene that is longer than they would stand. Afterwards they
        // begin with the earlier one: 222 alone after 0.6 seconds, 333 beside it after 1.2.
        Seconds(3);
        free();
        Seconds(0.6);
        Assert.Equal(["222"], Told());
        Seconds(0.6);
        Assert.Equal(["222", "333"], Told());
    }

    [Fact]
    public void What_is_said_during_a_scene_can_be_read_afterwards()
    {
        Begin();
        var free = Occupy("scene");
        // Nine messages and two errors make eleven texts, all given in one go while the scene is
        // on. At most six may stand together, so they have to come in turns, and each must have
        // been seen within the 10 seconds of the loop.
        string[] said = [.. Enumerable.Range(1, 9).Select(static i => $"Line {i}."), "Your bag is full.", "You have no room for more."];
        foreach (string line in said[..9]) MessageManager.Show(line);
        foreach (string error in said[9..]) MessageManager.ShowError(error);
        free();

        var read = new HashSet<string>();
        for (int i = 0; i < 100; i++)
        {
            Seconds(0.1);
            string[] now = [.. said.Intersect(Texts())];
            Assert.True(now.Length <= 6, string.Join(" ", now));
            // Collected step by step, because the first lines may be gone before the last ones
            // appear.
            read.UnionWith(now);
        }
        Assert.Equal(said.Length, read.Count);
    }

    [Fact]
    public void What_is_recommended_next_is_said_after_whoever_speaks()
    {
        const uint Errand = 216101;
        Begin();
        Hear(Reply_6.write_6_2(0, Errand, 0, [], 0, 0));
        var free = Occupy("talk");
        // Three seconds is long enough for the line to have come if the talk did not hold it back;
        // after the talk one second must do.
        Seconds(3);
        Assert.False(IsSaid());
        free();
        Seconds(1);
        Assert.True(IsSaid());

        static bool IsSaid() => Texts().Exists(static text => text.StartsWith("Woodcutter Garrick: ", StringComparison.Ordinal));
    }

    [Fact]
    public void What_waits_goes_when_its_matter_is_over()
    {
        const ulong Petra = 21, Olaf = 22;
        Begin();
        var free = Occupy("scene");
        // The scene lasts longer than the time of 3 given here, as 4 seconds pass below, so the
        // view has to run out while it is still waiting.
        AutoJoinBossCopyTipsView.Instance.OpenView(0, 1, time: 3, 1);
        Hear(Reply_151.write_151_5(0, "Petra", Petra));
        Hear(Reply_151.write_151_8(0, Olaf));
        // IsOpened is already true for views that wait. The message about Olaf has just come and
        // must not have closed the call for help from Petra; only the one with her own id does
        // that.
        Assert.True(AutoJoinBossCopyTipsView.Instance.IsOpened && GoldMinerHelpView.Instance.IsOpened);
        Hear(Reply_151.write_151_8(0, Petra));
        Seconds(4);
        free();
        Seconds(2);
        Assert.False(AutoJoinBossCopyTipsView.Instance.IsOpened || GoldMinerHelpView.Instance.IsOpened);
    }

    [Theory]
    [InlineData("power")]
    [InlineData("pet's power")]
    public void A_gain_that_comes_while_the_number_waits_does_not_begin_it_anew(string what)
    {
        const double step = 0.1;
        Begin();
        var (show, isShown) = things[what];
        var free = Occupy("scene");
        show();
        Seconds(1.5);
        // The second gain comes after 1.5 seconds of waiting, just before the player is free. It
        // should join the number that waits rather than start it a second time.
        show();
        free();
        int stood = 0;
        for (int i = 0; i < 50; i++)
        {
            Seconds(step);
            if (isShown()) stood++;
        }
        // Counts the steps at which the number stood, so 18 to 23 of the 50 are allowed. Being
        // shown twice, or begun anew halfway, would go beyond that.
        Assert.InRange(stood * step, 1.8, 2.3);
    }

    [Fact]
    public void A_window_that_nobody_has_asked_for_over_a_scene_is_an_error()
    {
        Begin();
        var errors = new List<string>();
        // Only errors are kept. The handler is removed in the finally block, since it would
        // otherwise go on collecting for later tests if an assertion or a call failed here.
        void Note(string message, string trace, LogKind kind) { if (kind == LogKind.Error) errors.Add(message); }
        Log.Written += Note;
        try
        {
            BlackSlideStoryView.Instance.OpenView();
            MapMode.InStory = true;
            Stage.Settle();
            // Opened directly and not through Unasked.InTurn, right after the scene has settled,
            // which is what the error is meant to report.
            SuggestStrongerView.Instance.OpenView();
            Stage.Settle();
        }
        finally { Log.Written -= Note; }
        Assert.Contains(errors, static error => error.StartsWith("SuggestStrongerView covers a scene", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("revival")]
    [InlineData("invitation")]
    public void Nothing_comes_over_a_window_that_waits_for_an_answer(string question)
    {
        Begin();
        things[question].Show();
        // The window gets 6 seconds to be there before the others are started, so they meet a
        // question that stands and not one that is still coming.
        Seconds(6);
        string[] others = ["by itself", "title", "card"];
        foreach (string other in others) things[other].Show();
        Seconds(3);
        Assert.DoesNotContain(others, other => things[other].IsShown());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_click_in_a_window_has_won_is_shown_though_a_fight_goes_on(bool isClicked)
    {
        Begin(Dungeon);
        Window(SystemSettingNewView.Instance);
        // In both rows the window is open during the fight and the mount is shown in the same way;
        // the tap alone makes the difference. Without it the prize is taken as won by the fight
        // and has to wait.
        Seconds(2);
        if (isClicked) new UIHand(SystemSettingNewView.Instance.gameObject!).Tap("tab/tog_window");
        things["mount"].Show();
        Seconds(1);
        Assert.Equal(isClicked, things["mount"].IsShown());
    }

    [Fact]
    public void What_a_blow_has_won_does_not_come_over_a_window_that_is_opened_in_the_fight()
    {
        Begin(Dungeon);
        // This click lands on the main screen, as a blow does, and the window is opened only after
        // the prize. It must not count as a click in that window, so the mount waits until the
        // fight is over.
        UIEvents.Click(MainView.Instance.gameObject!);
        things["mount"].Show();
        Seconds(2);
        var close = Window(SystemSettingNewView.Instance);
        Seconds(2);
        Assert.False(things["mount"].IsShown());
        close();
        MapControl.Instance.isSceneFightOver = true;
        Seconds(2);
        Assert.True(things["mount"].IsShown());
    }

    [Fact]
    public void Two_treasures_of_one_fight_are_celebrated_one_after_the_other()
    {
        uint[] mounts = [1, 2];
        Begin(Dungeon);
        string[] names = [.. mounts.Select(static id => Plates.Split(BaseDataMgr.instance.GetDataById<SysMount>(id)!.name).Name)];
        foreach (uint mount in mounts) CommonGetTreasureView.Instance.ShowMount(mount, 0);
        // The gains come up and are closed in between, and neither treasure that waits may be lost
        // or brought forward by that.
        things["gains"].Show();
        Seconds(1);
        CommonNewItemsAlertView.Instance.CloseView();
        MapControl.Instance.isSceneFightOver = true;
        foreach (string name in names)
        {
            Seconds(1);
            Assert.True(things["mount"].IsShown());
            // Of the two names just the one whose turn it is may be on screen. Closing the window
            // is what lets the next come, and after the second nothing may follow.
            Assert.Equal([name], names.Intersect(Texts()));
            CommonGetTreasureView.Instance.CloseView();
        }
        Seconds(1);
        Assert.False(CommonGetTreasureView.Instance.IsOpened);
    }

    /// <summary>
    /// A lesson that was triggered but still waits has no running script, so this tells being
    /// taught from merely being due.
    /// </summary>
    static bool IsTaught(int lesson) => GuideScriptManager.Instance.scriptDict[lesson].Running != null;

    [Fact]
    public void A_treasure_that_waits_for_the_end_of_a_fight_holds_up_nothing_else()
    {
        const int Walking = 1301;
        Begin(Dungeon);
        GuideScriptManager.Instance.Init();
        things["mount"].Show();
        Seconds(1);

        things["gains"].Show();
        Seconds(1);
        Assert.True(things["gains"].IsShown());
        CommonNewItemsAlertView.Instance.CloseView();
        GuideScriptManager.Instance.BeginScript(Walking);
        Seconds(1);
        // The mount is still waiting here, so gains and lesson have both gone past it instead of
        // queueing up behind it.
        Assert.True(IsTaught(Walking) && !things["mount"].IsShown());
    }

    [Fact]
    public void A_lesson_that_waits_for_the_end_of_a_fight_comes_on_the_next_map()
    {
        const int Chapters = 1303;
        Begin(Dungeon);
        GuideScriptManager.Instance.Init();
        Stage.Settle();
        // The trigger reports true although the lesson cannot start in a fight; it has been
        // accepted and has to be kept.
        Assert.True(GuideScriptManager.Instance.TriggerGuide(6, TriggerType.Level));
        Seconds(1);
        // So it is at each arrival.
        GuideScriptManager.Instance.CacelGuideState();
        Assert.False(IsTaught(Chapters));
        MapControl.Instance.isSceneFightOver = true;
        Seconds(1);
        // The call that clears the guide state on arrival must drop a lesson in progress but not
        // one that waits, or it would never come.
        Assert.True(IsTaught(Chapters));
    }

    [Fact]
    public void A_lesson_closes_no_window_for_another_one_that_had_to_wait()
    {
        Begin(Dungeon);
        GuideScriptManager.Instance.Init();
        Stage.Settle();
        Assert.True(GuideScriptManager.Instance.TriggerGuide(6, TriggerType.Level));
        Window(SuggestStrongerView.Instance);
        // An empty script under a free number is begun while the triggered lesson is still
        // waiting. Only a lesson that really starts may close windows, so the open one has to
        // survive this.
        GuideScriptManager.Instance.scriptDict[1] = new();
        GuideScriptManager.Instance.BeginScript(1);
        Seconds(1);
        Assert.True(SuggestStrongerView.Instance.IsOpened);
    }

    [Fact]
    public void What_waits_at_a_logout_leaves_nothing_behind()
    {
        Begin();
        things["new level"].Show();
        // Lets the effect run its course once, so its object exists and can be kept; the second
        // call then waits behind the scene when the data are cleared.
        Seconds(4);
        var kept = LevelUpEffect.Instance.gameObject;
        Occupy("scene");
        things["new level"].Show();
        AppNet.main.ClearData(clearSocket: false);
        // The reference was taken before the logout, so this asks about the old object itself and
        // not about one that the instance might have made since.
        Assert.False(kept.Alive());
    }
}
