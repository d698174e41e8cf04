/*
 * Checks how often windows that open by themselves may come, and that they wait for each other.
 * AutoPopPanelMode keeps the history that decides whether an id may still pop; AutoPopPanelControl
 * holds the queue, which takes windows after Begin and opens them as frames pass. Both are shared
 * instances, so the tests move the server's clock or the stored text rather than build their own.
 */
using Realm.Game.Common.Diag;

namespace Realm.Game.Tests.Hud;

public sealed class PopUpQueueTests : CaseTest
{
    const int ThriceADay = 556, OnceOnSevenDays = 627, Day = 86400;

    static AutoPopPanelMode History => AutoPopPanelMode.Instance;

    /// <summary>
    /// Asking changes nothing in the count; only AddPopTime uses up a chance, which is why the loop
    /// below calls it after each yes.
    /// </summary>
    static bool MayPop(int id) => History.FilterPopPanel([new(GoodsView.Instance, id, null, null)]).Count == 1;

    /// <summary>
    /// Row 627 allows one a day on seven days, hence the 0 on the eighth. For id 1 the five offers
    /// of the loop run out before any limit is met.
    /// </summary>
    [Theory]
    [InlineData(ThriceADay, "3 3 3 3 3 3 3 3")]
    [InlineData(OnceOnSevenDays, "1 1 1 1 1 1 1 0")]
    [InlineData(1, "5 5 5 5 5 5 5 5")]
    public void A_window_that_is_offered_five_times_a_day_comes_as_often_as_its_row_allows(int id, string eachDay)
    {
        Show("MainView");
        List<int> counts = [];
        for (int day = 0; day < 8; day++, ServerTime.Instance.Timestamp += Day)
        {
            int count = 0;
            for (; count < 5 && MayPop(id); count++) History.AddPopTime(id);
            counts.Add(count);
        }
        Assert.Equal(eachDay, string.Join(' ', counts));
    }

    /// <summary>
    /// The whole entry has its one time used up and blocks the window. A text cut short or a list
    /// holding null counts as no history, so the window may pop.
    /// </summary>
    [Theory]
    [InlineData("[{\"id\":627,\"day\":1,\"today\":20148,\"times\":1}]", false)]
    [InlineData("[{\"id\":627,\"day\":1,\"to", true)]
    [InlineData("[null]", true)]
    public void The_stored_history_counts_unless_it_is_damaged(string stored, bool mayPop)
    {
        Show("MainView");
        LocalVarManager.SetString("AUTO_POP_PANEL_DATA", stored);
        Assert.Equal(mayPop, MayPop(OnceOnSevenDays));
    }

    [Fact]
    public void The_gift_of_a_level_that_two_maps_have_brought_comes_once()
    {
        Show("MainView");
        GoodsView.Instance.OpenView();
        RoleMode.Instance.curLevelGift = 35;
        // GoodsView stays open through both rounds and holds the gift back, so the same level is
        // queued twice before anything can show.
        for (int maps = 0; maps < 2; maps++)
        {
            AutoPopPanelControl.Instance.Begin();
            RoleMode.Instance.CheckSpecailLevelGift();
            Stage.Frames(150);
        }
        Assert.False(RoleLevelGiftView.Instance.IsOpened);

        GoodsView.Instance.CloseView();
        Stage.Frames(90);
        Assert.True(RoleLevelGiftView.Instance.IsOpened);
        new UIHand(RoleLevelGiftView.Instance.gameObject!).Tap("btn");
        CommonNewItemsAlertView.Instance.CloseView();
        Stage.Frames(150);
        Assert.False(RoleLevelGiftView.Instance.IsOpened);
    }

    [Theory]
    [InlineData("opens", true, 1)]
    [InlineData("refuses", false, 0)]
    [InlineData("fights", false, 0)]
    [InlineData("logout", false, 0)]
    public void Only_a_window_that_has_opened_uses_up_its_chance(string fate, bool opened, int counted)
    {
        Show("MainView");
        // Before Begin the queue refuses a window, and that refusal must not count as a showing.
        Assert.False(AutoPopPanelControl.Instance.Add(GoodsView.Instance, OnceOnSevenDays, null, null));
        AutoPopPanelControl.Instance.Begin();
        AutoPopPanelControl.Instance.Add(GoodsView.Instance, OnceOnSevenDays, null, null);
        Stage.Frames(45);
        // The hindrance comes 45 frames after queueing, while the window still waits, so it is the
        // moment of opening that is tested.
        MapMode.Instance.IsChangingScene = fate == "refuses";
        if (fate == "fights")
        {
            (MapParser.Instance.MapId, MapControl.Instance.isSceneFightOver) = (20004, false);
            MapParser.Instance.CacheMapTypes(false);
        }
        if (fate == "logout") AppNet.main.ClearData(clearSocket: false);

        Stage.Frames(45);
        // The kinds of map are reset ahead of the assertion, so a failing case does not leave its
        // fight behind.
        MapParser.Instance.CacheMapTypes(reset: true);

        Assert.Equal((opened, counted), (GoodsView.Instance.IsOpened, History.FindDataById(OnceOnSevenDays).times));
    }
}
