/*
 * Checks buttons, red dots and the way a window handles its inner windows and pages. Most tests
 * open one of the shared test windows, drive it by taps, model changes or passing time, and
 * compare what a list of calls or the scene then holds. The windows and the red dot model are
 * single instances that outlive a test, so the tests that change their settings clear them before
 * or after.
 */
namespace Realm.Game.Tests.Ui;

public sealed class ButtonTests : WindowTest
{
    [Fact]
    public void A_click_runs_its_handlers_in_order_and_those_of_the_tutorial_once()
    {
        var hand = Open(KeptView.Instance);
        var button = hand.Window.Find("tanchuang1/btn_queding")!.Get<Button>()!;
        var calls = new List<string>();
        // The click sound is a static hook shared by all buttons, so the old one is kept here and
        // put back at the end.
        var sound = UIWidgetContainer.OnClickStatic;
        UIWidgetContainer.OnClickStatic = _ => calls.Add("sound");
        button.onClick = _ => calls.Add(UIWidgetContainer.current == button ? "click" : "?");
        button.clickDelegate += () => calls.Add("also");
        button.guideBeforeClickDelegate = () => calls.Add("before");
        button.guideAfterClickDelegate = () => calls.Add("after");
        hand.Tap("tanchuang1/btn_queding");
        hand.Tap("tanchuang1/btn_queding");
        // The second tap lacks "before" and "after": the tutorial's two delegates serve a single
        // click, while onClick and clickDelegate stay. A "?" would mean that the current button
        // was not set during the handler.
        Assert.Equal("before sound click also after sound click also", string.Join(" ", calls));
        Assert.Null(UIWidgetContainer.current);
        button.isEnabled = false;
        Assert.Throws<InvalidOperationException>(() => hand.Tap("tanchuang1/btn_queding"));
        UIWidgetContainer.OnClickStatic = sound;
    }

    [Fact]
    public void A_countdown_presses_its_button()
    {
        int pressed = 0;
        var node = Open(KeptView.Instance).Window.Find("tanchuang1/btn_queding")!;
        node.Add(new ButtonCountDown { delayNum = 2 }).onClick = _ => pressed++;
        Seconds(1.5f);
        Assert.Equal(0, pressed);
        // By now 4.5 seconds have passed, more than twice the delay of 2, so a count of one also
        // shows that the countdown does not start over.
        Seconds(3);
        Assert.Equal(1, pressed);
    }

    /// <summary>
    /// TweenScale shrinks to 0.9 whatever its background is, a Toggle does so with the face btn_add
    /// but not with the other one, and None keeps its size even with btn_add.
    /// </summary>
    [Theory]
    [InlineData(Button.ButtonType.TweenScale, "", 0.9f)]
    [InlineData(Button.ButtonType.Toggle, "btn_add", 0.9f)]
    [InlineData(Button.ButtonType.Toggle, "", 1)]
    [InlineData(Button.ButtonType.None, "btn_add", 1)]
    public void A_button_that_code_has_made_shrinks_by_its_kind_and_pales_when_disabled(Button.ButtonType kind, string face, float held)
    {
        var node = new SceneObject("button", Open(KeptView.Instance).Window);
        var ground = new SceneObject("background", node).Add(new UISprite { spriteName = face, color = Color32.Black });
        var button = node.Add(new Button { buttonType = kind });
        foreach (var (pressed, scale) in ((bool, float)[])[(true, held), (false, 1)])
        {
            ((IUIEvents)button).OnPress(pressed);
            Seconds(0.3f);
            // The button stays the current one after its release too; the pause before this lets
            // the change of scale run to its end.
            Assert.Equal((scale, button), (node.LocalScale.X, UIWidgetContainer.current));
        }
        button.isEnabled = false;
        Assert.Equal(0.75f, ground.alpha, 0.01f);
        button.isEnabled = true;
        Assert.Equal(Color32.Black, ground.color);
    }

    sealed class Page(string name, List<string> calls) : SimpleView
    {
        public override void Init() => calls.Add($"{name} init");
        public override void OnRegiest() => calls.Add($"{name} on");
        public override void OnRemove() => calls.Add($"{name} off");
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void The_effect_of_a_red_dot_shows_only_when_the_dot_is_still_on_at_its_arrival(bool stays, int effects)
    {
        var face = Open(KeptView.Instance).Node("tanchuang1/bg");
        RedPointModel.Instance.Clear();
        KeptView.Instance.SetRedPointLogicInfo<RedPointBehaviour>(5, RedPointModel.RedPointShowType.Effect, null, face, face.Get<UIWidget>(), "30033");
        RedPointModel.Instance.Set(5, true);
        // No frame passes between the two calls, so with false the dot is already off again when
        // the effect could arrive, and nothing may be hung below the face.
        RedPointModel.Instance.Set(5, stays);
        Frames(10);
        Assert.Equal(effects, face.ChildCount);
    }

    [Fact]
    public void Windows_of_one_group_exclude_each_other_and_all_close_with_their_owner()
    {
        var owner = KeptView.Instance;
        Open(owner);
        IView[] inner = [OtherView.Instance, TopView.Instance, FullView.Instance];
        foreach (var (view, group) in inner.Zip([UISubViewGroupType.One, UISubViewGroupType.One, UISubViewGroupType.None]))
        {
            owner.SetSubViewInfo(view, group);
            owner.OpenSubView(view);
            Frames(5);
        }
        // The second window pushed out the first, as both are in group One. The third has the
        // group None, which excludes nobody, so it stays open beside the second.
        Assert.Equal([false, true, true], inner.Select(view => view.IsOpened));
        owner.CloseView();
        Assert.DoesNotContain(inner, view => view.IsOpened);
        owner.Clear();
    }

    [Fact]
    public void A_window_shows_one_page_at_a_time()
    {
        var view = OtherView.Instance;
        Open(view);
        var calls = new List<string>();
        var (one, two) = (new Page("one", calls), new Page("two", calls));
        view.AddSubView(one, "tanchuang1/btn_queding", (UIToggle?)null, UISubViewGroupType.One);
        view.AddSubView(two, "tanchuang1/btn_quxiao", (UIToggle?)null, UISubViewGroupType.Two);
        // The window is already open, so adding a page initialises it and switches it on at once,
        // the second without switching off the first. Only OpenSubTypeView makes them take turns.
        Assert.Equal("one init, one on, two init, two on", string.Join(", ", calls));
        calls.Clear();
        view.OpenSubTypeView(UISubViewGroupType.Two);
        Assert.Equal(("one off, two on", false, true), (string.Join(", ", calls), one.IsVisible, two.IsVisible));
        view.CloseView();
        Assert.False(two.IsVisible);
    }

    [Fact]
    public void Red_dots_follow_their_children()
    {
        var model = RedPointModel.Instance;
        model.AddCombine(new(10, [1, 2], true));
        model.AddCombine(new(20, [1, 2], false));
        var node = new SceneObject("badge");
        var dot = new SceneObject("dot", node);
        var badge = node.Add<RedPointBehaviour>().Build(10, RedPointModel.RedPointShowType.Default, dot, node, null, "", "", false);
        badge.Register();
        Assert.False(dot.Active);
        // Point 10 is on when any child is, point 20 only when all are. In the third row 1 goes
        // off while 2 is still on: 10 stays on and 20 goes off.
        foreach (var (id, state, any, all) in ((int, bool, bool, bool)[])[(1, true, true, false), (2, true, true, true), (1, false, true, false), (2, false, false, false)])
        {
            model.Set(id, state);
            Assert.Equal((any, any, all), (dot.Active, model.Get(10), model.Get(20)));
        }
        node.Destroy();
        // The badge was destroyed with its node, so a change of its point must no longer reach the
        // dot.
        model.Set(10, true);
        Assert.False(dot.Active);
        model.Clear();
    }
}
