namespace Realm.Game.Hud;

/// <summary>A bubble that points at a button of the main screen for a few seconds, and follows it.</summary>
public sealed class FuncRecommendTip2View : BaseView<FuncRecommendTip2View>
{
    public enum FuncType { FirstPay }

    const string Pictures = "UI/Main/texture/schl_";
    const uint ShowTimeSetting = 1027;
    const float UsualTime = 5, FollowPause = 0.1f;
    static readonly Vector3 beside = new(-20, 20, 0);

    public override bool IsCloseCantrol => false;

    [Child("go_root")]          SceneObject bubble;
    [Child("go_root/tex_bg")]   UITextureLoader ground;
    [Child("go_root/tex_bg")]   Button tapArea;
    [Child("go_root/tex_flag")] UITextureLoader flag;

    FuncType funcType;
    SceneObject? target;
    string bgTex = "";
    float showTime;
    double timer, followed;

    /// <summary>What the caller asked for; it follows in any case.</summary>
    public bool follow { get; private set; }

    public override void Init()
    {
        showTime = BaseDataMgr.instance.GetDataById<SysMiscClient>(ShowTimeSetting)?.num is [[var seconds, ..], ..] ? seconds : UsualTime;
        tapArea.onClick = OnClickBubble;
    }

    public void OpenView(SceneObject go, int type, bool follow)
    {
        (target, funcType, this.follow) = (go, (FuncType)type, follow);
        if (funcType == FuncType.FirstPay) bgTex = Pictures + "diban";
        OpenView();
    }

    public void TryClose(int type)
    {
        if (IsOpened && funcType == (FuncType)type) CloseView();
    }

    public override void HandleAfterOpenView()
    {
        timer = Platform.Clocks.Real;
        RefreshView();
        Follow();
    }

    public override void RefreshView()
    {
        ground.Load(bgTex);
        flag.Load(Pictures + MeVo.instance.job);
    }

    public override void Update()
    {
        // It stands beside what is celebrated in the middle, but a new level reaches up to it, and praise for an achievement comes down where it points.
        bool waits = (Unasked.Now & Unasked.YieldsTo(Kind.Card) & ~Busy.Another) != Busy.None || LevelUpEffect.Instance.IsStanding || ViewManager.IsAnyOpen(static view => view is AchievementMessageView);
        double shown = Platform.Clocks.Real - timer;
        bubble.SetActive_EX(!waits);
        // Who has had the time to read it, and has turned to something else, does not get it again.
        if (shown > (waits ? showTime / 2 : showTime)) CloseView();
        else if (waits) timer = Platform.Clocks.Real;
        else if (Platform.Clocks.Real - followed >= FollowPause) Follow();
    }

    void Follow()
    {
        followed = Platform.Clocks.Real;
        if (target.Alive()) bubble.LocalPosition = gameObject!.ToLocal(target.Position) with { Z = 0 } + beside;
    }

    void OnClickBubble(SceneObject go)
    {
        if (funcType != FuncType.FirstPay) return;
        MallMode.Instance.ClickFirstPay = true;
        FristPayGiftView.Instance.OpenView();
        CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        (funcType, follow, target) = (FuncType.FirstPay, false, null);
        base.HandleBeforeCloseView();
    }
}
