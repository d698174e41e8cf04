/*
 * Checks the shared window parts, such as item cells, steppers, countdowns and page hosts. Lay
 * builds a bare panel from a few words of layout for parts that can stand alone, while Sample
 * opens the window that shows them together, with a player of known job, sex and gold. Part
 * fetches the component under test by its path, and the tests then tap, type or let time pass and
 * compare text, bounds and state. Dispose adds a check for errors to each test.
 */
using System.Runtime.CompilerServices;
using Realm.Engine.Models;
using Realm.Engine.Ui.Layout;
using Realm.Game.Ui.Parts.Sample;

namespace Realm.Game.Tests.Ui.Parts;

public sealed class CommonPartTests : WindowTest
{
    const uint Ore = 2001, Sword = 101100301;

    /// <summary>
    /// The player is set before the window opens, because the amounts tested later depend on the
    /// 12,000 gold. The wait lets the opening settle.
    /// </summary>
    static UIHand Sample()
    {
        (MeVo.instance.job, MeVo.instance.sex, MeVo.instance.gold) = (1, 1, 12_000);
        var view = Open(SamplePartsView.Instance);
        Seconds(1.5f);
        return view;
    }

    static UIHand Lay(string parts) => new(Layouts.Read($"<panel size=\"800 600\">{parts}</panel>", "test").Clone(ViewTree.go));

    static P Part<P>(UIHand view, string path) where P : Component => view.Node(path).Get<P>()!;

    public override void Dispose()
    {
        // The base class finishes first, so that errors from the clearing up count too.
        base.Dispose();
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_cell_has_the_size_that_was_written_and_so_has_what_lies_on_it()
    {
        var view = Lay("""<itemcell name="item" size="48"><sprite name="mark" sprite="dot" right="0" top="0" size="20"/></itemcell>""");
        Part<ItemContainer>(view, "item").Show(Sword);
        var (frame, mark) = (Part<UISprite>(view, "item/color_border").WorldBounds, Part<UISprite>(view, "item/mark").WorldBounds);
        // The frame fills the cell's 48, the mark keeps its own 20, and with right="0" both end at
        // the same right edge.
        Assert.Equal((48, 20, frame.Right), (frame.Width, mark.Width, mark.Right));
        Assert.Equal(GoodsConst.GetIcon(Sword), Part<UISprite>(view, "item/icon").spriteName);
    }

    [Theory]
    [InlineData(1, "left", 60)]
    [InlineData(4, "right", 60)]
    [InlineData(9, "center", 60)]
    [InlineData(9, "left", 140)]
    public void Rewards_stay_in_their_room_and_rows_without_a_count_are_left_out(int count, string align, int height)
    {
        var view = Lay($"""<rewards name="row" align="{align}" width="300" height="{height}"/>""");
        // The first row has no count and the last has a count of 0; both must be dropped, so that
        // only the rows with 2 in the middle make cells.
        Part<RewardRow>(view, "row").Show([[Ore], .. Enumerable.Repeat<uint[]>([Ore, 2], count), [Ore, 0]]);
        var room = Part<UIWidget>(view, "row").WorldBounds;
        var cells = view.Node("row").AllBelow<ItemContainer>().ConvertAll(cell => cell.spriteColorBorder!.WorldBounds);
        // Distinct bounds show that no two cells lie exactly on each other, even when nine have to
        // fit into a width of 300.
        Assert.Equal(count, cells.Distinct().Count());
        // A centre at least half a cell from the border means that the whole cell is inside; the 1
        // allows for rounding.
        Assert.All(cells, cell => Assert.InRange(cell.Center.X, room.Left + cell.Width / 2 - 1, room.Right - cell.Width / 2 + 1));
        Assert.All(cells, cell => Assert.InRange(cell.Center.Y, room.Bottom + cell.Height / 2 - 1, room.Top - cell.Height / 2 + 1));
    }

    [Fact]
    public void Cost_and_money_follow_the_player()
    {
        var view = Sample();
        Assert.Equal(("12000/10000", "12,000"), (view.Text("goods/cost/amount"), view.Text("gold/amount")));
        MeVo.instance.gold = 9_000;
        Frames(5);
        // The shown gold runs down to the new amount, so a few frames later it must be somewhere
        // strictly between 9,000 and 12,000.
        Assert.InRange(int.Parse(view.Text("gold/amount").Replace(",", "")), 9_001, 11_999);
        Seconds(1);
        Assert.Equal(("9000/10000", "9,000"), (view.Text("goods/cost/amount"), view.Text("gold/amount")));
        Assert.Equal(Layouts.Color("bad"), Part<UILabel>(view, "goods/cost/amount").color);
        // The cost of 10,000 is above the 9,000 the player now has, so the amount takes the "bad"
        // colour and Check refuses.
        Assert.False(Part<Cost>(view, "goods/cost").Check());
    }

    [Fact]
    public void The_stepper_takes_taps_holding_wheel_and_keys_within_its_limits()
    {
        var view = Lay("""<stepper name="n" all="All" tens="+10" width="400"/>""");
        var stepper = Part<CountStepper>(view, "n");
        List<int> refused = [];
        stepper.onRefused = refused.Add;
        // The start value 0 is below the minimum and is raised to 5. The tap on minus that follows
        // would lead to 4, so it is refused and reported.
        stepper.Show(0, max: 40, min: 5);
        // Runs one action and makes sure that the written count agrees with the value before
        // returning it.
        int After(Action act)
        {
            act();
            Assert.Equal(stepper.Value.ToString(), view.Text("n/count"));
            return stepper.Value;
        }
        Assert.Equal(5, After(() => view.Tap("n/btn_subtract")));
        // Ten frames of holding count as one tap; only longer holding repeats, so 30 frames lead
        // from 6 to somewhere between 12 and 15.
        Assert.Equal(6, After(() => view.Hold("n/btn_add", 10)));
        Assert.InRange(After(() => view.Hold("n/btn_add", 30)), 12, 15);
        Assert.Equal(5, After(() => view.Hold("n/btn_subtract", 90)));
        Assert.Equal(6, After(() => view.Scroll("n/count", 1)));
        Assert.Equal(40, After(() => view.Type("n/count", "999999999")));
        // Characters that are not digits are skipped, so "2x3" is 23.
        Assert.Equal(23, After(() => view.Type("n/count", "2x3")));
        // A number below the minimum may stand while it is being typed, as it could be the start
        // of a larger one. It is raised to 5 when the field loses the selection.
        view.Type("n/count", "1");
        Assert.Equal(5, After(() => UIEvents.selectedObject = null));
        Assert.Equal([15, 25], new[] { After(() => view.Tap("n/btn_tens")), After(() => view.Tap("n/btn_tens")) });
        stepper.Show(13, max: 40);
        // From 13 the step goes to the next full ten, 20, and not to 23, while above it led from
        // the minimum 5 to 15 and 25.
        Assert.Equal(20, After(() => view.Tap("n/btn_tens")));
        Assert.Equal(40, After(() => stepper.Write("99999999999999999999")));
        stepper.Show(5, max: 40, min: 5);
        Assert.Equal(40, After(() => view.Tap("n/btn_all")));
        // One entry for each refusal: the tap below 5, the long holding of minus, which reports
        // once and not at each repeat, the typed number above 40, and the one too long for an int,
        // which is reported as int.MaxValue.
        Assert.Equal([4, 4, 999_999_999, int.MaxValue], refused);
    }

    [Fact]
    public void A_countdown_ends_once_and_a_new_start_replaces_the_old_one()
    {
        var view = Lay("""<countdown name="left"/>""");
        var countdown = Part<Countdown>(view, "left");
        List<string> ended = [];
        countdown.For(1, () => ended.Add("first"));
        ServerTime.Instance.Timestamp = 5000;
        // This starts before the first countdown has run out, so "first" must never be added. From
        // 5000 to 5003 are three seconds; after 1.2 of them 00:02 is shown.
        countdown.Until(5003, () => ended.Add("second"));
        Seconds(1.2f);
        Assert.Equal("00:02", view.Text("left/time"));
        Seconds(4);
        Assert.Equal(("00:00", "second"), (view.Text("left/time"), Assert.Single(ended)));
    }

    [Fact]
    public void A_drop_down_list_tells_of_a_new_choice_only_and_folds_before_its_window_closes()
    {
        var view = Sample();
        List<int> told = [];
        Part<DropDown>(view, "grades").onChange = told.Add;
        foreach (string entry in (string[])["3", "5"])
        {
            view.Tap("grades/face");
            view.Tap("grades/popup/list/grid/" + entry);
        }
        // Entry 3 was already chosen, so tapping it tells nothing. Entry 5 is told as 4, its index
        // counted from zero.
        Assert.Equal((4, "Grade 5 and better"), (Assert.Single(told), view.Text("grades/face/label")));
        view.Tap("grades/face");
        // The first Escape only folds the list; the window below it stays open.
        Assert.True(ViewManager.Escape());
        Assert.Equal((false, true), (view.Shows("grades/popup"), SamplePartsView.Instance.IsOpened));
    }

    [Fact]
    public void A_locked_button_does_not_call_its_handler()
    {
        var view = Lay("""<lockbutton name="go" text="Go"/>""");
        var button = Part<LockButton>(view, "go");
        int clicks = 0;
        button.onClick = _ => clicks++;
        button.Lock("Not yet");
        // The tap does reach the locked button, which shows its reason and keeps the click from
        // the handler. Lock(null) takes away both the lock and the reason.
        view.Tap("go");
        Assert.Equal((0, "Not yet"), (clicks, view.Text("go/reason")));
        button.Lock(null);
        view.Tap("go");
        Assert.Equal((1, ""), (clicks, view.Text("go/reason")));
    }

    [Fact]
    public void Pages_take_turns_and_an_empty_list_shows_its_note()
    {
        var view = Sample();
        view.Tap("tab_letters");
        // The ranking page was open with the window, and choosing the other tab has to close it.
        Assert.False(SampleRankingPage.Instance.IsOpened);
        Assert.True(view.Shows("pages/SampleLettersPage/empty/note"));
        view.Tap("tab_ranking");
        Assert.False(view.Shows("pages/SampleLettersPage"));
        var ranking = new UIHand(SampleRankingPage.Instance.gameObject!);
        // It lies over the window: the wheel reaches it.
        ranking.Scroll("list/grid/2", -3);
        Seconds(1);
        Assert.True(ranking.Node("list").LocalPosition.Y > 0);
    }

    [Fact]
    public void The_tab_of_a_closed_function_leaves_the_page_before()
    {
        var view = Lay("""
            <row top="0"><tab name="a"/><tab name="b" on="true"/></row>
            <pagehost name="pages"><widget name="SimpleView"/></pagehost>
            """);
        MeVo.instance.Level = 1;
        // What is open is remembered, so it is cleared after the level changes; at level 1 the
        // function of tab b is then closed.
        OpenLevelLimitManager.ClearOpenDic();
        var pages = Part<PageHost>(view, "pages");
        pages.Add<SampleRankingPage>(Part<UIToggle>(view, "b"), Function.ChallengeLords);
        pages.Add(Part<UIToggle>(view, "a"), new SimpleView());
        pages.Open<SampleRankingPage>();
        view.Tap("b");
        // Index follows the order of the Add calls, not that of the tabs: 1 is the simple page of
        // tab a. The toggles are set back to match it.
        Assert.Equal((1, true, false), (pages.Index, Part<UIToggle>(view, "a").value, Part<UIToggle>(view, "b").value));
        Assert.False(SampleRankingPage.Instance.IsOpened);
    }

    sealed class GivenPage : BaseView<GivenPage>
    {
        public readonly List<int> asked = [];
        public void OpenFor(int what)
        {
            asked.Add(what);
            OpenView();
        }
    }

    [Fact]
    public void Two_tabs_share_a_page_that_stands_under_a_given_name_and_hears_each_opening()
    {
        var view = Lay("""
            <row top="0"><tab name="a"/><tab name="b"/><tab name="c"/></row>
            <pagehost name="pages"><widget name="inner"><widget name="given"/></widget><widget name="SimpleView"/></pagehost>
            """);
        var pages = Part<PageHost>(view, "pages");
        pages.Add<GivenPage>(Part<UIToggle>(view, "a"), place: "inner/given", open: page => page.OpenFor(1));
        pages.Add<GivenPage>(Part<UIToggle>(view, "b"), place: "inner/given", open: page => page.OpenFor(2));
        pages.Add(Part<UIToggle>(view, "c"), new SimpleView());
        var page = GivenPage.Instance;
        pages.Open();
        // Opening the page that is already open is passed on again, which gives the second 1 in
        // the list checked below.
        pages.Open();
        view.Tap("b");
        Assert.Equal((1, true, view.Node("pages/inner/given")), (pages.Index, page.IsOpened, page.gameObject));
        // The action given here replaces the one from Add, so the page hears 5 and neither 1 nor
        // 2.
        pages.Open<GivenPage>(asked => asked.OpenFor(5));
        view.Tap("c");
        Assert.False(page.IsOpened);
        Assert.Equal([1, 1, 2, 5], page.asked);
        // One that opens by itself closes with the others.
        page.OpenView();
        pages.Close();
        Assert.Equal((-1, false), (pages.Index, page.IsOpened));
    }

    /// <summary>
    /// A window that is destroyed on closing. It borrows the layout of the sample window and hosts
    /// one page that lies in that layout and one that is loaded separately.
    /// </summary>
    sealed class PassingHostView : BaseView<PassingHostView>
    {
        public override string url => "UI/Sample/SamplePartsView.assetbundle";
        public override bool isDestroy => true;

        [Child("pages")] public PageHost pages;

        public override void Init()
        {
            pages.Add<GivenPage>(place: "SampleLettersPage");
            pages.Add<SampleRankingPage>();
        }
    }

    [Fact]
    public void A_window_that_is_destroyed_is_forgotten_with_its_pages_which_work_again_in_the_next()
    {
        // Two visits, so that the same page instances have to work in a second window after the
        // first was destroyed. They live on, and one that still held its old node would keep that
        // window in memory.
        WeakReference[] closed = [Visit(), Visit()];
        Seconds(2);
        GC.Collect();
        // Objects with finalizers are freed only by a collection after these have run, so a second
        // one follows.
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.All(closed, window => Assert.False(window.IsAlive));

        // Without inlining, the window's local variable ends with this method and cannot keep it
        // alive during the collection.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Visit()
        {
            var window = Open(PassingHostView.Instance).Window;
            PassingHostView.Instance.pages.Open<GivenPage>();
            Assert.Equal((true, window.Find("pages/SampleLettersPage")), (GivenPage.Instance.IsOpened, GivenPage.Instance.gameObject));
            PassingHostView.Instance.pages.Open<SampleRankingPage>();
            Seconds(1);
            Assert.Equal((true, window.Find("pages")), (SampleRankingPage.Instance.IsOpened, SampleRankingPage.Instance.gameObject?.Parent));
            PassingHostView.Instance.CloseView();
            return new(window);
        }
    }

    [Fact]
    public void What_was_replaced_while_it_loaded_never_shows()
    {
        var view = Lay("""<turningmodel name="model"/><effectslot name="slot"/>""");
        var (model, slot) = (Part<TurningModel>(view, "model"), Part<EffectSlot>(view, "slot"));
        model.Show("Model/Monster/10001/Model/10001.assetbundle");
        // No frame passes between the two calls, so the first model is still loading when it is
        // replaced. The same goes for the effects below.
        model.Show("Model/Monster/20001/Model/20001.assetbundle");
        slot.Play("10008");
        slot.Play("10019", seconds: 2);
        Seconds(1);
        Assert.Single(view.Node("model").AllBelow<ModelRenderer>(includeInactive: true));
        var effect = Assert.Single(view.Node("slot").Children);
        Assert.True(effect.Active);
        Seconds(2);
        Assert.False(effect.Active);
        // The finished effect was only switched off, so playing it again shows it at once, without
        // a wait for loading.
        slot.Play("10019");
        Assert.True(effect.Active);
    }

    [Fact]
    public void Closing_the_window_ends_what_its_parts_were_doing()
    {
        var view = Sample();
        var dot = Part<RedDot>(view, "goods/large/dot");
        bool waits = false;
        // The answer flips at each call, which makes the calls countable: Follow asks once and
        // gets true, the update asks again and gets false. A third call after the closing would
        // turn the dot on.
        dot.Follow(GoodsMode.Instance, () => waits = !waits);
        GoodsMode.Instance.DataUpdate(GoodsMode.UPDATE_GOODS);
        Assert.False(dot.IsOn);
        SamplePartsView.Instance.CloseView();
        GoodsMode.Instance.DataUpdate(GoodsMode.UPDATE_GOODS);
        Assert.False(dot.IsOn);
        Assert.False(Part<Countdown>(view, "time").IsRunning);
        Assert.False(SampleRankingPage.Instance.IsOpened);
        Assert.Empty(view.Node("hero/model/stand").Children);
        // The window remembers its page: opened again, it brings the ranking back by itself.
        Open(SamplePartsView.Instance);
        Assert.True(SampleRankingPage.Instance.IsOpened);
    }

    [Fact]
    public void A_frame_in_which_nothing_changes_allocates_nothing()
    {
        var view = Sample();
        Seconds(5);
        // The next second is then more than twenty frames away.
        Part<Countdown>(view, "time").For(100);
        // These frames take the cost of writing the new time, so that it is not counted.
        Frames(3);
        // The count is kept for this thread only, so work on other threads does not disturb it.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Frames(20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
