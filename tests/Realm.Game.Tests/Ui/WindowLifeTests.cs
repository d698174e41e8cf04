/*
 * Drives views through opening, closing, loading and map changes, and checks which hooks ran, in
 * what order, and what was left standing. NotedView keeps the list of hook calls; its small
 * subclasses change a property or two, so a test picks a behaviour by picking a type and its
 * Instance. OpenView alone may leave a load under way, so tests either pass Frames before they
 * look, or look at once to catch the state in between. The managers are shared, so the order of
 * steps within a test matters.
 */
using Realm.Engine.Ui.Layout;
using Realm.Game.Resources;
using Realm.Game.Ui.Parts.Sample;

namespace Realm.Game.Tests.Ui;

/// <summary>Writes down which hooks are called.</summary>
class NotedView<T> : BaseView<T> where T : class, new()
{
    /// <summary>
    /// Belongs to one view object: when Instance hands out a new view, its list begins empty.
    /// </summary>
    public readonly List<string> Calls = [];

    public override string url => "UI/Confirm/ConfirmView.assetbundle";
    public override void Init() => Calls.Add("init");
    public override void RegisterUpdateHandler() => Calls.Add("subscribe");
    public override void HandleAfterOpenView() => Calls.Add("opened");
    public override void OnReConnect() => Calls.Add("reconnect");
    public override void RefreshView() => Calls.Add("refresh");

    /// <summary>
    /// Notes the call before the base does its work, so that anything the base calls in turn is
    /// listed after it.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        Calls.Add("closing");
        base.HandleBeforeCloseView();
    }

    public override void CancelUpdateHandler()
    {
        Calls.Add("unsubscribe");
        base.CancelUpdateHandler();
    }
}

sealed class KeptView : NotedView<KeptView>;
sealed class OtherView : NotedView<OtherView>;

/// <summary>
/// Is not loaded from a bundle, which lets OpenView finish without a frame passing.
/// </summary>
sealed class BuiltInView : NotedView<BuiltInView>
{
    public override bool isAssetbundle => false;
}

/// <summary>
/// Is destroyed on closing, so the next Instance is another object. Its tween gives the test a time
/// in which the window is still growing.
/// </summary>
sealed class PassingView : NotedView<PassingView>
{
    public override bool isDestroy => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
}

/// <summary>
/// Covers the whole screen, and stays open through CloseAllView(isChangeMap: true); only force:
/// true closes it in these tests.
/// </summary>
sealed class FullView : NotedView<FullView>
{
    public override bool IsFullUI => true;
    public override bool IsCloseCantrol => false;
}

sealed class TopView : NotedView<TopView>
{
    public override ViewLayer layerType => ViewLayer.TopLayer;
}

/// <summary>
/// Names a layout that cannot be found, so opening it must fail with an error that holds this path.
/// </summary>
sealed class LostView : NotedView<LostView>
{
    public override string url => "UI/Nowhere/LostView.assetbundle";
}

/// <summary>Finds at its opening that it has nothing to show.</summary>
sealed class HastyView : NotedView<HastyView>
{
    /// <summary>
    /// Set before OpenView, because isDestroy reads it: one type thus serves for a window that is
    /// kept and one that is destroyed.
    /// </summary>
    public bool ForGood;
    public override bool isDestroy => ForGood;
    public override bool IsShowMoney => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    /// <summary>
    /// Closes from inside the opening hook, while the money display and the tween's mask belong to
    /// an opening that is not yet over. It replaces the noting, so "opened" is missing from Calls.
    /// </summary>
    public override void HandleAfterOpenView() => CloseView();
}

/// <summary>Its layout should bring something to play, and does not.</summary>
sealed class StillView : NotedView<StillView>
{
    public override ShowTweenType isShowTween => ShowTweenType.DIY;
}

/// <summary>
/// Derives straight from BaseView and so lacks the url that NotedView supplies: there is no layout
/// to load.
/// </summary>
sealed class HomelessView : BaseView<HomelessView>;

public sealed class WindowLifeTests : WindowTest
{
    [Fact]
    public void A_window_that_is_kept_has_its_layout_only_once_in_memory_in_every_session()
    {
        // The second round shows that ClearData left the view able to open again and its layout
        // able to leave the cache again.
        for (int session = 0; session < 2; session++)
        {
            Open(SamplePartsView.Instance);
            SamplePartsView.Instance.CloseView();
            // The view was closed but keeps its object, so the loaded asset may go from the cache.
            Assert.False(AssetManager.Instance.ContainsInCachedAssets(SamplePartsView.Instance.url));
            // The next opening needs it no more.
            SamplePartsView.Instance.OpenView();
            Assert.True(SamplePartsView.Instance.gameObject?.ActiveInTree);
            // The window is open here, so this also checks that the end of a session takes the
            // object of an open window with it.
            AppNet.main.ClearData(clearSocket: false);
            Assert.Null(SamplePartsView.Instance.gameObject);
            // What nobody needs is unloaded meanwhile.
            Seconds(1);
        }
    }

    [Fact]
    public void A_window_of_the_install_opens_within_the_call()
    {
        BuiltInView.Instance.OpenView();
        // No frame passes between OpenView and this check; a load that finished later would leave
        // the list empty here.
        Assert.Equal(["init", "subscribe", "opened"], BuiltInView.Instance.Calls);
        Assert.False(WaitingView.Instance.IsOpened);
    }

    [Fact]
    public void A_window_is_set_up_once_and_told_of_every_opening()
    {
        var view = KeptView.Instance;
        view.OpenView();
        // Comes while the first load is still running, and must not lead to a second set-up or a
        // second "opened".
        view.OpenView();
        Frames(10);
        view.CloseView();
        Assert.False(view.gameObject!.Active);
        view.OpenView();
        // The first two calls of OpenView give "init subscribe opened", CloseView gives "closing
        // unsubscribe", and the third OpenView gives "subscribe opened" without "init". No frames
        // are needed for the last, since the object is still there.
        Assert.Equal("init subscribe opened closing unsubscribe subscribe opened", string.Join(" ", view.Calls));
        Assert.Same(view, KeptView.Instance);
    }

    [Fact]
    public void A_passing_window_begins_anew_and_cannot_be_touched_while_it_grows()
    {
        var first = PassingView.Instance;
        Open(first);
        // Two frames are too few for the tween to end, so the mask must still be up; after another
        // 0.6 seconds it must be gone and the window at full size.
        Frames(2);
        Assert.True(TopMaskView.Instance.IsOpened);
        Seconds(0.6f);
        Assert.False(TopMaskView.Instance.IsOpened);
        Assert.Equal(Vector3.One, first.gameObject!.LocalScale);
        first.CloseView();
        Assert.Null(first.gameObject);
        Assert.NotSame(first, PassingView.Instance);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void One_that_closes_itself_at_once_leaves_nothing_behind(bool forGood)
    {
        var view = HastyView.Instance;
        view.ForGood = forGood;
        view.OpenView();
        Frames(10);
        // The pattern is false for a missing object as well as for an inactive one, so the same
        // line fits both the destroyed and the kept window.
        Assert.Equal((false, false, false), (view.IsOpened, view.gameObject is { Active: true }, TopMaskView.Instance.IsOpened));
        Assert.False(MoneyView.Instance.IsOpened);
        view.Clear();
    }

    [Fact]
    public void Without_anything_to_play_a_window_stands_at_once()
    {
        int opened = 0;
        // With no animation to end, nothing but the opening itself can call this delegate; it must
        // still run exactly once.
        StillView.Instance.AfterOpenGuideDelegate = () => opened++;
        Open(StillView.Instance);
        Assert.Equal((1, false), (opened, TopMaskView.Instance.IsOpened));
        StillView.Instance.Clear();
    }

    [Fact]
    public void A_window_is_the_same_wherever_it_stands()
    {
        int told = 0;
        var (left, right) = (new SceneObject("left", ViewTree.go), new SceneObject("right", ViewTree.go));
        // The callback must run for each parent, also the second time, when the window exists
        // already. That makes told 2.
        KeptView.Instance.LoadToParent(left, () => told++);
        Frames(10);
        var window = KeptView.Instance.gameObject;
        KeptView.Instance.CloseView();
        KeptView.Instance.LoadToParent(right, () => told++);
        Frames(10);
        Assert.Same(window, KeptView.Instance.gameObject);
        Assert.Equal((right, true, 2), (window!.Parent, window.Active, told));
        // Passes only if "init" occurs exactly once: moving to another parent does not set the
        // window up again.
        Assert.Single(KeptView.Instance.Calls, "init");

        // Opens the view again from within its own closing. Whatever closing does after this
        // delegate must not hide the window or mark it closed.
        KeptView.Instance.AfterCloseGuideDelegate = KeptView.Instance.OpenView;
        KeptView.Instance.CloseView();
        Assert.Equal((true, true), (KeptView.Instance.IsOpened, window.Active));
    }

    [Fact]
    public void One_whose_object_went_with_another_window_can_still_be_closed()
    {
        // Destroys the object behind the view's back, so CloseView meets a view that counts as
        // open but whose object is gone.
        Open(KeptView.Instance).Window.Destroy();
        KeptView.Instance.CloseView();
        Assert.False(KeptView.Instance.IsOpened);
    }

    [Fact]
    public void Closed_while_it_loads_it_never_appears()
    {
        var view = KeptView.Instance;
        view.OpenView();
        // No frame has passed, so the load is still pending. The empty list below shows that not
        // even the closing hooks run for a window that never stood.
        view.CloseView();
        Frames(10);
        Assert.Null(view.gameObject);
        Assert.Empty(view.Calls);
        Assert.NotSame(view, KeptView.Instance);
    }

    [Fact]
    public void Closed_and_opened_again_while_it_loads_it_comes()
    {
        var view = KeptView.Instance;
        view.OpenView();
        view.CloseView();
        // The last call counts: the close before it must not make the pending load be thrown away.
        view.OpenView();
        Frames(10);
        Assert.True(view.IsStanding);
    }

    [Fact]
    public void What_cannot_be_shown_is_not_open()
    {
        // Three reasons to fail: a layout that is not found, no url at all, and a view without its
        // data. In each case the waiting display must go as well.
        LostView.Instance.OpenView();
        HomelessView.Instance.OpenView();
        // Nobody has named its quest.
        TaskSpecialView.Instance.OpenView();
        Frames(10);
        Assert.False(LostView.Instance.IsOpened);
        Assert.False(HomelessView.Instance.IsOpened);
        Assert.False(TaskSpecialView.Instance.IsOpened);
        Assert.False(WaitingView.Instance.IsOpened);
        Assert.Contains(Errors, error => error.Contains("UI/Nowhere/LostView"));
    }

    [Fact]
    public void Each_window_takes_the_next_place_of_its_layer()
    {
        Open(KeptView.Instance);
        Open(OtherView.Instance);
        Open(TopView.Instance);
        // Places in a layer are 100 apart, and the top layer counts for itself: its first window
        // gets 80100 although two others are open.
        Assert.Equal((30100, 30200, 80100), (Depth(KeptView.Instance), Depth(OtherView.Instance), Depth(TopView.Instance)));
        KeptView.Instance.OpenView();
        // Opening an open window brings it to the front. It takes the next place, 30300, rather
        // than keeping 30100.
        Assert.Equal(30300, Depth(KeptView.Instance));
        // Places run out; then all are numbered anew in the order in which they lie.
        for (int i = 0; i < 95; i++) OtherView.Instance.OpenView();
        Assert.True(Depth(KeptView.Instance) < Depth(OtherView.Instance));
        // Numbered anew, the two windows would get 30100 and 30200, so 30200 is the least the
        // front one can have. The upper bound keeps it below 40000.
        Assert.InRange(Depth(OtherView.Instance), 30200, 39999);

        // Needs a window whose object stands and has a panel; otherwise it throws.
        static int Depth(IView view) => view.gameObject!.Get<UIPanel>()!.depth;
    }

    [Fact]
    public void A_full_screen_window_hides_all_below_until_it_closes()
    {
        Open(KeptView.Instance);
        Open(FullView.Instance);
        Assert.False(KeptView.Instance.gameObject!.Active);
        // The main display is hidden by a change of layer, whereas windows below are made
        // inactive.
        Assert.Equal(Layers.Default, ViewManager.Hudview!.Layer);
        FullView.Instance.CloseView();
        Assert.True(KeptView.Instance.gameObject!.Active);
        Assert.Equal(Layers.UI, ViewManager.Hudview.Layer);
    }

    [Fact]
    public void A_change_of_maps_closes_windows_and_refreshes_those_that_stay()
    {
        Open(KeptView.Instance);
        // Brings hasOpen up to date at once; without it the value read next could be that of an
        // earlier check.
        ViewManager.CheckOpenStateTaskImmediately();
        Assert.True(ViewManager.hasOpen);
        Open(FullView.Instance);
        ViewManager.CloseAllView(isChangeMap: true);
        Assert.False(KeptView.Instance.IsOpened);
        Assert.True(FullView.Instance.IsOpened);
        ViewManager.OnChangeMapOver();
        ViewManager.ReConnect();
        // Looks at the last two calls only, as the opening has left its own before them. Their
        // order follows the two calls above.
        Assert.Equal(["refresh", "reconnect"], FullView.Instance.Calls[^2..]);
        ViewManager.CloseAllView(force: true);
        Assert.False(FullView.Instance.IsOpened);
        ViewManager.CheckOpenStateTaskImmediately();
        Assert.False(ViewManager.hasOpen);
    }

    [Fact]
    public void Every_layout_can_be_read()
    {
        // Walks the folder instead of a list of names, so a new layout is tested without a change
        // here. Files that hold blocks are left out.
        foreach (var file in Directory.EnumerateFiles(Path.Combine(GameData.RepoRoot, "content", "ui"), "*.xml", SearchOption.AllDirectories))
            if (!Layouts.HoldsBlocks(file)) Assert.NotNull(Layouts.Read(Layouts.TextOf(file), file));
    }
}
