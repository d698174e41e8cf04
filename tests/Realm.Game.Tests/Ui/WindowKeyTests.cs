/*
 * Checks which open window or dialog gets a key first, and how a window adapts to a narrow screen.
 * The small views override just the properties that matter here, while the tests open them and
 * call ViewManager directly instead of sending real key presses. Escape returns true when
 * something has dealt with the key, even if nothing closed, and false when it is stopped by a view
 * that must stay.
 */
using Realm.Engine.Devices;

namespace Realm.Game.Tests.Ui;

public sealed class WindowKeyTests : WindowTest
{
    sealed class ForcedView : NotedView<ForcedView>
    {
        public override bool MustStay => true;
    }

    sealed class SignView : NotedView<SignView>
    {
        public override ViewLayer layerType => ViewLayer.TopLayer;
        public override bool IgnoresKeys => true;
    }

    sealed class WideView : NotedView<WideView>
    {
        public override string url => "UI/Map/MapView.assetbundle";
        public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    }

    /// <summary>
    /// TopView closes first although it was opened first, so layer outranks opening order. SignView
    /// is passed over. The menu inside KeptView goes before KeptView itself, and ForcedView then
    /// shields OtherView below it.
    /// </summary>
    [Fact]
    public void Escape_closes_from_the_top_down_passes_signs_and_stops_at_what_must_stay()
    {
        IView[] views = [TopView.Instance, OtherView.Instance, ForcedView.Instance, KeptView.Instance, SignView.Instance];
        foreach (var view in views) Open(view);
        var menu = KeptView.Instance.FindChild("tanchuang1")!;
        menu.ClosesOnEscape(() => menu.Active = false);
        Assert.True(ViewManager.Escape());
        Assert.Equal((false, true), (TopView.Instance.IsOpened, menu.Active));
        Assert.True(ViewManager.Escape());
        Assert.Equal((false, true), (menu.Active, KeptView.Instance.IsOpened));
        Assert.True(ViewManager.Escape());
        Assert.False(ViewManager.Escape());
        Assert.Equal([false, true, true, false, true], views.Select(view => view.IsOpened));
    }

    /// <summary>
    /// The expected text is the callback that ran, followed by "stays" if the dialog is still up.
    /// Escape closes a plain notice, but not one whose only button has a sequel, unless a cross
    /// offers a way out without it.
    /// </summary>
    [Theory]
    [InlineData("common", Key.Escape, "cancel")]
    [InlineData("common", Key.Enter, "ok")]
    [InlineData("notice", Key.Escape, "")]
    [InlineData("notice with a sequel", Key.Escape, "stays")]
    [InlineData("notice with a cross", Key.Escape, "")]
    [InlineData("choice", Key.Escape, "stays")]
    [InlineData("delayed", Key.Enter, "stays")]
    public void A_dialog_has_the_keys_before_the_window_below(string kind, Key key, string expected)
    {
        Open(TopView.Instance);
        string done = "";
        ClickCallback ok = () => done = "ok", cancel = () => done = "cancel";
        var dialogs = ConfirmMgr.Instance;
        switch (kind)
        {
            case "common": dialogs.ShowCommonAlert("?", "", ok, null, cancel); break;
            case "notice": dialogs.ShowOkAlert("!", ""); break;
            case "notice with a sequel": dialogs.ShowOkAlert("!", "", ok); break;
            case "notice with a cross": dialogs.ShowOkAlertClose("!", "", ok); break;
            case "choice": dialogs.ShowSelectOneAlert("?", "", ok, null, cancel); break;
            case "delayed": dialogs.ShowSelectOneAlertDelay(5, "?", "", ok); break;
        }
        Frames(10);
        // Holds for dialogs that stay as well: they use up the key, so TopView below remains open.
        if (key == Key.Escape) Assert.True(ViewManager.Escape());
        else ViewManager.Return();
        Assert.Equal((expected, true), (dialogs.CurrentConfirmView!.visible ? done + "stays" : done, TopView.Instance.IsOpened));
    }

    [Fact]
    public void A_window_shrinks_while_the_screen_is_too_narrow_for_it()
    {
        // Narrow before opening, so the first size tests the fit on opening and the later ones
        // test the fit to a change.
        Resize(1024, 768);
        var window = Open(WideView.Instance);
        // The UI is 810 units high, so 1024 x 768 is 1080 wide, and 16 less gives 1064. Likewise
        // 800 x 810 gives 784. The wide screen has room to spare, so the window keeps its own
        // 1280.
        foreach (var (width, height, wanted) in new[] { (1024, 768, 1064), (2520, 1080, 1280), (800, 810, 784) })
        {
            Resize(width, height);
            Seconds(1);
            Assert.Equal(wanted, window.Node("bg").Get<UIWidget>()!.WorldBounds.Width, tolerance: 1);
        }
        window.Tap("btn_close");
        Assert.False(WideView.Instance.IsOpened);

        static void Resize(int width, int height)
        {
            var screen = (NoWindow)Platform.Window;
            (screen.Width, screen.Height) = (width, height);
        }
    }
}
