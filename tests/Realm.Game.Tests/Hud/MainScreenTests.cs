/*
 * Tests how MainView opens, closes, hides and blocks its panels, and which panels and doors follow
 * the state of the game. Stand brings the player in, waits for the panels and then starts
 * recording the names of views that open or close. Tests drive the screen or a mode singleton and
 * compare these records, the list of open views or the positions of nodes. Rows of game data that
 * a test alters are restored afterwards, as the whole game reads them.
 */
namespace Realm.Game.Tests.Hud;

/// <summary>The main screen as the keeper of its panels.</summary>
public sealed class MainScreenTests : WorldTest
{
    static MainView Screen => MainView.Instance;

    readonly List<string> opened = [], closed = [];

    void Stand()
    {
        Arrive();
        Opened<MainView>();
        Until(() => MainBottomView.Instance.IsOpened, "the panels are open");
        Seconds(1);
        // Subscribed last, so the openings during arrival are not recorded. A code other than
        // OPENVIEW is noted as a closing.
        ViewMode.Instance.dataUpdatedWithParam += (_, code, view) => (code == ViewMode.OPENVIEW ? opened : closed).Add(view!.GetType().Name);
    }

    [Fact]
    public void Panels_go_and_come_with_it_in_their_order()
    {
        Stand();
        Screen.OpenView();
        // Opening a screen that is already open must not announce anything.
        Assert.Empty(opened);
        // Closings are compared with this snapshot, because a view may report a closing without
        // having been open.
        var before = ViewManager.OpenViews.ToArray();
        Screen.CloseView();
        Assert.Equal("MainRightView MainBottomView MainBottomLeftView MainTopLeftView MainTopRightView MianTipsView MainLeftView MainTopView GlobalBuffView activityPromptView SeqKillView MainView",
            string.Join(' ', closed.Where(name => before.Any(view => view.GetType().Name == name))));
        // These outlive the closing of the screen. That is why MainExp and MainBottomRightView are
        // in the list of openings below but not in that of closings.
        Assert.All<IView>([MainExp.Instance, MainBottomRightView.Instance, CopyPhaseView.Instance, ChatSmallView.Instance], view => Assert.Contains(view, ViewManager.OpenViews));
        Screen.OpenView();
        Assert.Equal("MainRightView MainBottomView MainBottomLeftView MainExp MainTopLeftView MainTopRightView MianTipsView MainLeftView MainTopView GlobalBuffView "
            + "activityPromptView SeqKillView MainBottomRightView GuildRobberActTimerView MainView", string.Join(' ', opened));
        Assert.Same(Screen.FindChild("topleft/activityPrompt"), activityPromptView.Instance.gameObject);
    }

    [Fact]
    public void What_shows_up_while_it_is_hidden_is_in_its_place_afterwards()
    {
        Stand();
        var places = Screen.gameObject!.AllBelow<UIWidget>().Select(widget => (widget, widget.Owner.Position.X)).Where(part => !part.widget.Owner.Name.StartsWith("dot")).ToArray();
        // Hiding moves the screen far to the side. Hiding twice and reopening in between must not
        // add up, since one ShowView has to bring everything back.
        Screen.HideView();
        Screen.HideView();
        Screen.CloseView();
        Screen.OpenView();
        AutoRoad.intance.isRoading = true;
        MainBottomView.Instance.ShowAutoRoad(10003, 5, 6, true, null);
        Frames(2);
        var offer = Screen.FindChild("bottom/container/autoRoad")!;
        // The offer was made while the screen was hidden, so it must appear at the side with the
        // rest and not in the visible area.
        Assert.True(offer.Position.X > 9000);
        Screen.ShowView();
        Seconds(1);
        Assert.Equal(0, offer.Position.X, 1);
        Assert.All(places, part => Assert.Equal(part.X, part.widget.Owner.Position.X, 1));
    }

    [Fact]
    public void A_story_takes_the_touches_and_a_closed_screen_lets_go_of_the_stick()
    {
        Stand();
        var screen = new UIHand(Screen.gameObject!);
        Screen.CanOperate = false;
        // The mask lies over the whole screen, and the hand refuses to tap a covered node and
        // names what covers it.
        Assert.Contains("topMask", Assert.Throws<InvalidOperationException>(() => screen.Tap("bottom/container/btn_beibao")).Message);
        Screen.CanOperate = true;
        var me = AppMap.Instance.me!;
        me.UpdateJoystick(Vector2.UnitX);
        Screen.CloseView();
        // A short time to come to rest. After it the player must stand still, although the stick
        // was never released.
        Seconds(0.3);
        var place = me.Position;
        Seconds(1);
        Assert.Equal(place, me.Position);
    }

    [Fact]
    public void Menus_stand_while_somebody_waits_for_an_answer()
    {
        Stand();
        var (team, guild) = (TeamMode.Instance, GuildMode.Instance);
        (bool, bool) After(int invitations, int applicants, byte position)
        {
            (Me.guildId, Me.guildPosition) = (7, position);
            team.InviteList = [.. Enumerable.Range(0, invitations).Select(_ => new TeamInviteMsg_50_4())];
            guild.VerifyList = [.. Enumerable.Range(0, applicants).Select(_ => new PGuildApplyMember())];
            team.DataUpdateWithParam(TeamMode.UPDATE_BE_INVITE, null);
            guild.DataUpdate(GuildMode.UPDATE_VERIFY_LIST);
            return (TeamBeInviteShortCutMenuView.Instance.IsOpened, GuildApplyShortCutMenuView.Instance.IsOpened);
        }

        // One applicant is waiting in the first two calls, but the guild menu opens for position 1
        // and not for position 3. The last call empties both lists, which closes both menus.
        Assert.Equal((true, false), After(1, 1, 3));
        Assert.Equal((false, true), After(0, 1, 1));
        Assert.Equal((false, false), After(0, 0, 1));
    }

    [Fact]
    public void The_campfire_takes_the_place_of_the_quests_on_the_land_of_the_guild_only()
    {
        Stand();
        var (map, fire) = (MapParser.Instance.MapVo!, CampfireMode.Instance);
        var type = map.type;
        bool Burns(uint expire, byte dice)
        {
            (fire.taskInfo.expire, fire.DiceState) = (expire, dice);
            fire.DataUpdate(CampfireMode.UPDATE_TIME);
            // Exactly one of the two views is open in every state, so the campfire truly replaces
            // the quests.
            Assert.NotEqual(CampfireBattleView.Instance.IsOpened, MainLeftView.Instance.IsOpened);
            return CampfireBattleView.Instance.IsOpened;
        }

        Assert.False(Burns(100, 0));
        try
        {
            map.type = 9;
            // On a map of type 9 either remaining time or a dice state of 1 is enough; with
            // neither, the quests return. The calls run from left to right.
            Assert.Equal((true, true, false), (Burns(100, 0), Burns(0, 1), Burns(0, 0)));
        }
        finally { map.type = type; }
    }

    [Fact]
    public void A_door_shows_when_the_quests_say_that_its_function_is_open()
    {
        var gate = BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(Function.Guild)!;
        int level = gate.lvl;
        // Raised before the arrival, so that the door starts out closed whatever the level of the
        // player is.
        gate.lvl = 999;
        try
        {
            Stand();
            var door = Screen.FindChild("bottom/container/btn_zongpai")!;
            Me.Level = 999;
            Seconds(1);
            // The level now suffices, but the door waits for the news that the quests have
            // changed.
            Assert.False(door.Active);
            TaskModel.Instance.NotifyTaskChanged();
            Until(() => door.Active, "its icon has flown there");
            // Other doors open at this level, too.
            Seconds(20);
            var place = door.LocalPosition;
            MainBottomView.Instance.AddFlyTargetButton(door);
            Seconds(0.9);
            Assert.False(door.Active);
            // While the icon is on its way, between 0.9 and 1.1 seconds at the latest, the door is
            // hidden but its place stays free: no visible neighbour may move into it.
            Assert.DoesNotContain(door.Parent!.Children, other => other.Active && other.LocalPosition == place);
            Seconds(0.2);
            Assert.Equal((true, place), (door.Active, door.LocalPosition));
        }
        finally { gate.lvl = level; }
    }

    [Fact]
    public void The_next_character_is_shown_nothing_of_the_last_one()
    {
        Stand();
        bool wentOn = false;
        Screen.ShowRedPacket();
        Screen.CanOperate = false;
        MainView.goodsQueue.Enqueue([1001, 1]);
        addExpView.Instance.OpenView(5, 0, 1, () => wentOn = true, true);
        AppNet.main.ClearData(true);
        Frames(2);
        // The waiting action must be dropped and not run, as it belongs to the character who has
        // left.
        Assert.Equal((0, false, true, MainExp.UpdateType.None), (MainView.goodsQueue.Count, wentOn, Screen.CanOperate, MainExp.Instance.curType));
        Assert.DoesNotContain(Viewport.go.Children, node => node.Name.StartsWith("RedPacket"));
    }
}
