/*
 * Checks the scope named Opening, which holds the timers and guarded answers of a window and its
 * parts. Host starts a timer in Init and more after opening, and its page, panel and rows each
 * start one in their own scope. All callbacks write to the one static list, which Open clears, so
 * a test reads there what still came after something was closed, hidden or filled anew.
 */
namespace Realm.Game.Tests.Ui;

/// <summary>What waits ends with the opening of the window, page, panel or row that it belongs to.</summary>
public sealed class OpeningTests : CaseTest
{
    static readonly List<string> came = [];

    sealed class Host : BaseView<Host>
    {
        public readonly Page page = new();
        public Scope Now => Opening;

        public override void Init()
        {
            Opening.After(1, () => came.Add("window, from Init"));
            page.buildView(FindChild("page"));
            Panel.Instance.Go = FindChild("panel");
        }

        public override void HandleAfterOpenView()
        {
            Opening.After(1, () => came.Add("window"));
            Opening.Repeat(1, 1, 9, () => came.Add("again"));
            page.Show();
            Panel.Instance.show();
            Fill("a", "b");
        }

        public void Fill(params string[] rows) => FindInChild<UIGrid>("grid")!.Fill<Row, string>(rows);
    }

    sealed class Page : SimpleView
    {
        public override void OnRegiest() => Opening.After(1, () => came.Add("page"));
    }

    sealed class Panel : BaseSubView<Panel>
    {
        public override void handleAfterShow() => Opening.After(1, () => came.Add("panel"));
    }

    sealed class Row : UIEntry<string>
    {
        protected override void Show()
        {
            // The callback runs a second later, so it keeps the text that was shown when the timer
            // started.
            string shown = data;
            Opening.After(1, () => came.Add($"row {shown}"));
        }
    }

    Host Open()
    {
        Stage.Reset();
        came.Clear();
        var root = new SceneObject("host", ViewTree.go);
        foreach (string part in new[] { "page", "panel", "grid" }) _ = new SceneObject(part, root);
        root.Find("grid")!.Add<UIGrid>();
        _ = new SceneObject("1", root.Find("grid"));
        Host.Instance.gameObject = root;
        Host.Instance.OpenView();
        return Host.Instance;
    }

    [Fact]
    public void All_of_it_comes_while_the_window_is_open_and_nothing_once_it_has_closed()
    {
        var host = Open();
        Seconds(1.2);
        // The repeated timer may have run more than once and the order within a frame does not
        // matter, hence Distinct and Order.
        Assert.Equal(["again", "page", "panel", "row a", "row b", "window", "window, from Init"], came.Distinct().Order());

        // The window is opened and closed once more so that the timers of a second opening have to
        // end as well.
        host.CloseView();
        host.OpenView();
        host.CloseView();
        came.Clear();
        Seconds(3);
        Assert.Empty(came);
        Assert.True(host.Now.Ended);
        host.OpenView();
        Seconds(1.2);
        Assert.Contains("window", came);
        Assert.Contains("row a", came);
    }

    [Fact]
    public void A_page_ends_when_it_is_hidden_and_a_row_when_it_shows_something_else()
    {
        var host = Open();
        host.page.Hide();
        Panel.Instance.hide();
        // The new filling ends the scopes of rows a and b, so only row c may report.
        host.Fill("c");
        Seconds(1.2);
        Assert.Equal(["again", "row c", "window", "window, from Init"], came.Distinct().Order());
    }

    [Fact]
    public void An_answer_that_comes_late_finds_the_window_closed()
    {
        var host = Open();
        Everyday.Ask(Module_37.write_37_2(1), host.Now.Guard(() => came.Add("claimed")));
        host.CloseView();
        // The reply arrives after the closing, and the guard drops its callback.
        Hear(Reply_37.write_37_2(0, 1));
        Assert.Empty(came);
    }
}
