/*
 * Checks the flight of a newly opened function's icon to its door on the main screen, and what has
 * to wait for it: quests, guides and windows. Begin puts test functions into the shared table and
 * raises the hero's level, which sets the opening off; Seconds then lets the flight go on.
 * Pretence replaces methods such as AutoFindTask and records their calls. Dispose undoes the
 * changes to the table.
 */
namespace Realm.Game.Tests.Hud;

public sealed class FlightTests : CaseTest
{
    const string Doors = "bottomright/container/", Row = "topright/container/content/container/firstRow/";
    const uint Mounts = 9001, Pets = 9002, Shop = 9003;
    const int Guide = 77;

    readonly Pretence pretence = new();
    readonly List<uint> added = [];
    /// <summary>
    /// Rows taken out of the shared table, kept so that Dispose can put them back.
    /// </summary>
    readonly List<SysFunctionTrailerVo> removed = [];

    static FunOpenMgr Manager => FunOpenMgr.Instance;

    /// <summary>A hero of level 30, before whom these functions lie at level 31.</summary>
    UIHand Begin(params SysFunctionTrailerVo[] functions)
    {
        var screen = Show("MainView");
        // A door's own function would have opened it already.
        foreach (var own in BaseDataMgr.instance.GetItems<SysFunctionTrailerVo>(row => Array.Exists(functions, one => one.path == row.path)))
        {
            BaseDataMgr.instance.GetTable(nameof(SysFunctionTrailerVo)).Remove(own.id);
            removed.Add(own);
        }
        foreach (var function in functions)
        {
            BaseDataMgr.instance.GetTable(nameof(SysFunctionTrailerVo))[function.id] = function;
            added.Add(function.id);
        }
        // The manager has to start over after the table has changed and before the level rises, or
        // it would work with the old functions.
        Manager.Clear();
        Assert.True(Manager.IsInited);
        // Reaching level 31 opens the functions, which is why the rows must be in place by now.
        MeVo.instance.Level = 31;
        return screen;
    }

    /// <summary>
    /// Level 31 is one above the hero's. An empty icon makes a function that opens without a
    /// flight, and a guide of 0 means none.
    /// </summary>
    static SysFunctionTrailerVo Function(uint id, string path, string icon = "icon_mount", int guide = 0) =>
        new() { id = id, lvl = 31, path = path, icon = icon, title = "New", guide = guide };

    [Fact]
    public void Doors_make_room_and_of_two_functions_only_the_first_flies()
    {
        var quests = pretence.Replace<TaskModel>("AutoFindTask");
        var screen = Begin(Function(Mounts, Doors + "btn_mount"), Function(Pets, Doors + "btn_lianbaolu"));
        MainBottomRightView.Instance.QuickSetIconsVisible(true);
        uint flying = Manager.CurFlyFunId;
        // The mount's door is shown at once, without a flight; that of the flying function stays
        // hidden until the icon arrives.
        Assert.Equal((Pets, true, false), (flying, screen.Shows(Doors + "btn_mount"), screen.Shows(Doors + "btn_lianbaolu")));
        Assert.Equal(-90, screen.Node(Doors + "btn_mount").LocalPosition.Y);

        Seconds(1.8);
        // On its way from -90 to -180, the mount's door is making room. The quests must not go on
        // yet.
        Assert.InRange(screen.Node(Doors + "btn_mount").LocalPosition.Y, -179, -91);
        Assert.Empty(quests);
        Seconds(1.2);

        // After 3 seconds in all, the new door has the place at -90 and the mount's door stands
        // one step of 90 further down.
        Assert.Equal((-90, -180), (screen.Node(Doors + "btn_lianbaolu").LocalPosition.Y, screen.Node(Doors + "btn_mount").LocalPosition.Y));
        Assert.Equal((true, false, false),
            (screen.Shows(Doors + "btn_lianbaolu"), Manager.IsRunning, MainBottomRightView.Instance.IsHideIcon));
        Assert.NotEmpty(quests);
    }

    [Fact]
    public void A_flight_that_waits_holds_nothing_up_and_one_that_is_stopped_gives_the_windows_back()
    {
        var screen = Begin(Function(Shop, Row + "btn_shangcheng"));
        GoodsView.Instance.OpenView();
        Stage.Settle();
        // A change of scene makes the flight wait. It must not count as running meanwhile, or
        // whatever asks IsRunning would be held up too.
        MapMode.Instance.IsChangingScene = true;
        Manager.Test(Shop);
        Seconds(1);
        Assert.Equal((false, false), (Manager.IsRunning, screen.Shows("funOpen")));

        MapMode.Instance.IsChangingScene = false;
        Seconds(0.2);
        // Once under way, the flight hides the open goods window.
        Assert.Equal((true, true, false), (Manager.IsRunning, screen.Shows("funOpen"), GoodsView.Instance.gameObject!.Active));

        Manager.StopFlyTask();
        // Stopping early has to bring back the window just as it ends the flight.
        Assert.Equal((false, false, true), (Manager.IsRunning, screen.Shows("funOpen"), GoodsView.Instance.gameObject!.Active));
    }

    [Theory]
    [InlineData(Mounts, "icon_mount", true)]
    [InlineData(Mounts, "", false)]
    [InlineData(12u, "icon_mount", false)]
    public void A_guide_waits_for_its_flight_and_for_nothing_where_there_is_none(uint id, string icon, bool flies)
    {
        var begun = pretence.Replace<GuideScriptManager>("BeginScript");
        Begin(Function(id, Doors + "btn_mount", icon, Guide));

        Manager.CheckNeedOpen();
        // The guide counts as included only while a flight for it is ahead; without one, nobody
        // should wait for it.
        Assert.Equal(flies, Manager.IsIncludeGuide(Guide));
        Seconds(3);

        // After the flight the guide has begun exactly once, and the manager no longer claims it.
        Assert.Equal((false, flies ? 1 : 0), (Manager.IsIncludeGuide(Guide), begun.Count));
    }

    [Fact]
    public void A_guide_that_came_during_the_flight_runs_after_it_instead_of_the_quests()
    {
        var quests = pretence.Replace<TaskModel>("AutoFindTask");
        Begin(Function(Shop, Row + "btn_shangcheng"));
        bool? stillRunning = null;
        Manager.CheckNeedOpen();
        // Added while the flight is on. The callback notes whether the manager still counts as
        // running when its turn comes, and null would mean that it was never called.
        Manager.AddGuideCallBack(() => stillRunning = Manager.IsRunning);

        Seconds(2.7);

        // The guide takes the place of the quests, so AutoFindTask is not called at all.
        Assert.Equal((false, 0), (stillRunning, quests.Count));
    }

    [Fact]
    public void Buttons_and_announcements_agree_with_the_levels_of_their_functions()
    {
        Show("MainView", "beginner");
        Assert.All(FuncOpenNoticeModel.Announced, function =>
        {
            var rule = BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(function.id)!;
            // The name stands on both sides so that a failure says which function is meant.
            Assert.Equal((function.function_name, rule.lvl, true), (function.function_name, function.level, rule.show_icon.Length > 0));
        });
        // A path in the table that leads to no node of the main view would leave a function
        // without a door.
        Assert.All(BaseDataMgr.instance.GetDataListByType<SysFunctionTrailerVo>().Where(function => function.path != ""),
            function => Assert.NotNull(MainView.Instance.FindChild(function.path)));
    }

    public override void Dispose()
    {
        // The table outlives the test, so the own rows go back in and the added ones come out
        // before the base class cleans up.
        pretence.Dispose();
        foreach (var own in removed) BaseDataMgr.instance.GetTable(nameof(SysFunctionTrailerVo))[own.id] = own;
        foreach (uint id in added) BaseDataMgr.instance.GetTable(nameof(SysFunctionTrailerVo)).Remove(id);
        base.Dispose();
    }
}
