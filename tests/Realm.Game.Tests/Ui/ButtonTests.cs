using Realm.Engine.Ui;
using Realm.Game.Ui;

namespace Realm.Game.Tests.Ui;

public sealed class ButtonTests : WindowTest
{
    [Fact]
    public void A_click_runs_its_handlers_in_order_and_those_of_the_tutorial_once()
    {
        var hand = Open(KeptView.Instance);
        var button = hand.Window.Find("tanchuang1/btn_queding")!.Get<Button>()!;
        var calls = new List<string>();
        var sound = UIWidgetContainer.OnClickStatic;
        UIWidgetContainer.OnClickStatic = _ => calls.Add("sound");
        button.onClick = _ => calls.Add(UIWidgetContainer.current == button ? "click" : "?");
        button.clickDelegate += () => calls.Add("also");
        button.guideBeforeClickDelegate = () => calls.Add("before");
        button.guideAfterClickDelegate = () => calls.Add("after");
        hand.Tap("tanchuang1/btn_queding");
        hand.Tap("tanchuang1/btn_queding");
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
        Seconds(3);
        Assert.Equal(1, pressed);
    }

    sealed class Page(string name, List<string> calls) : SimpleView
    {
        public override void Init() => calls.Add($"{name} init");
        public override void OnRegiest() => calls.Add($"{name} on");
        public override void OnRemove() => calls.Add($"{name} off");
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
        foreach (var (id, state, any, all) in ((int, bool, bool, bool)[])[(1, true, true, false), (2, true, true, true), (1, false, true, false), (2, false, false, false)])
        {
            model.Set(id, state);
            Assert.Equal((any, any, all), (dot.Active, model.Get(10), model.Get(20)));
        }
        node.Destroy();
        model.Set(10, true);
        Assert.False(dot.Active);
        model.Clear();
    }
}
