namespace Realm.Game.Ui.Tips;

/// <summary>Somebody waits for an answer: on the main screen and over open windows, until the time has run out.</summary>
public abstract class WaitingPrompt<T> : BaseView<T> where T : class, new()
{
    const float StepSeconds = 0.1f;

    /// <summary>Over every window and under every question.</summary>
    const int Depth = 95000;
    /// <summary>Nearer than all layers, so that the main screen does not count its panel among its own.</summary>
    const float Front = 0.5f;
    const float Margin = 16, Clock = 70;

    public override bool IsLazyUI => true;
    public override Kind Kind => Kind.Call;
    public override bool StepsAside => true;

    [Child("bg")]         UISprite bg;
    [Child("lab_name")]   protected UILabel lab_name;
    [Child("slider_")]    protected UISlider slider_;
    [Child("btn_cancel")] protected Button btn_cancel;
    [Child("btn_ok")]     protected Button btn_ok;

    protected double beginTime;
    double timer, seen;
    Vector2 atRest;

    /// <summary>Seconds for an answer.</summary>
    protected abstract float Lifetime { get; }
    protected abstract void TimedOut();

    public override void Init()
    {
        (btn_cancel.onClick, btn_ok.onClick) = (OnCancelBtnClick, OnOKBntClick);
        var prompt = gameObject!;
        atRest = new(prompt.LocalPosition.X, prompt.LocalPosition.Y);
        prompt.Position = prompt.Position with { Z = Front };
        prompt.Get<UIPanel>()!.depth = Depth;
        prompt.SetLayer(Layers.Viewport);
    }

    protected void StartTime() => (timer, beginTime, seen, slider_.value) = (0, Platform.Clocks.Real, Platform.Clocks.Real, 1);

    public override void Update()
    {
        KeepClear();
        double now = Platform.Clocks.Real;
        bool mayShow = Unasked.MayShow(Kind);
        gameObject!.SetActive_EX(mayShow);
        // Whoever cannot see the question, as during a talk that hides the main screen, gets its time afterwards.
        if (!mayShow || gameObject!.Parent is { ActiveInTree: false }) beginTime += now - seen;
        seen = now;
        if (now - timer < StepSeconds) return;
        timer = now;
        if (now - beginTime > Lifetime) TimedOut();
        else slider_.value = (float)(1 - (now - beginTime) / Lifetime);
    }

    /// <summary>In the lower left corner, above the clock, it covers least of an open window or panel.</summary>
    void KeepClear()
    {
        var prompt = gameObject!;
        var (x, y) = !(ViewManager.hasOpen || PopUps.AnyShown) || prompt.Parent?.Get<UIWidget>() is not { } screen ? (atRest.X, atRest.Y)
            : (Margin + (bg.width - screen.width) / 2f, Clock + (bg.height - screen.height) / 2f);
        if (prompt.LocalPosition.X != x || prompt.LocalPosition.Y != y) prompt.LocalPosition = prompt.LocalPosition with { X = x, Y = y };
    }

    public abstract void OnCancelBtnClick(SceneObject go);
    public abstract void OnOKBntClick(SceneObject go);
}
