namespace Realm.Game.Hud;

/// <summary>A card on the main screen that recommends a function, with one button that leads there.</summary>
public sealed class FuncRecommendTipView : BaseView<FuncRecommendTipView>
{
    const string Ground = "UI/Main/texture/img_jrbp";
    /// <summary>So long after the last blow, given or taken, it comes back: sooner, whoever hunts would have it again after each foe.</summary>
    const double Calm = 30;

    public override bool IsCloseCantrol => false;

    [Child("root")]                    SceneObject card;
    [Child("root/texbg")]              UITextureLoader texbg;
    [Child("root/sp_func")]            UISprite icon;
    [Child("root/go_title/lab_title")] UILabel labTitle;
    [Child("root/lab_context")]        UILabel labContext;
    [Child("root/btn_OK")]             Button btnOk;
    [Child("root/btn_OK/label")]       UILabel labOk;
    [Child("root/btn_close")]          Button close;

    public string title = "", context = "", btnLab = "", funcIcon = "";
    public Action? callback;

    double blowTime = double.MinValue, shownSince;
    bool isRead;
    /// <summary>When each card was last read, by its icon.</summary>
    readonly Dictionary<string, double> readTimes = [];

    public double SecondsSinceRead(string icon) => readTimes.TryGetValue(icon, out double time) ? Platform.Clocks.Game - time : double.PositiveInfinity;

    public void OpenView(string title, string context, string btnLab, string funcIcon, Action? callback)
    {
        if (funcIcon != this.funcIcon) NoteReading();
        (this.title, this.context, this.btnLab, this.funcIcon, this.callback) = (title, context, btnLab, funcIcon, callback);
        OpenView();
    }

    public override void Init()
    {
        btnOk.onClick = OnOKBtnClick;
        close.onClick = go =>
        {
            isRead = true;
            OnClickClose(go);
        };
        gameObject!.ClosesOnEscape(CloseView);
        gameObject!.Get<PopUp>()!.IsOffer = true;
    }

    public override void HandleAfterOpenView()
    {
        RefreshView();
        (labTitle.text, labContext.text, labOk.text, icon.spriteName) = (title, context, btnLab, funcIcon);
        Update();
    }

    public override void RefreshView() => texbg.Load(Ground);

    /// <summary>It has time: what is celebrated, said or offered for a moment comes first, and so does a foe, whom it would hide.</summary>
    public override void Update()
    {
        if (AppMap.Instance.me is { ActState: not (ActionState.NONE or ActionState.IDLE or ActionState.RUN) }) blowTime = Platform.Clocks.Game;
        bool shows = Platform.Clocks.Game - blowTime > Calm && Unasked.MayShow(Kind.Card) && !ICornerCard.AnyShown;
        card.SetActive_EX(shows);
        if (!shows) shownSince = Platform.Clocks.Game;
        else if (Platform.Clocks.Game - shownSince >= Unasked.ReadingTime) isRead = true;
        if (isRead && !shows) CloseView();
    }

    void NoteReading()
    {
        if (isRead) readTimes[funcIcon] = Platform.Clocks.Game;
        (isRead, shownSince) = (false, Platform.Clocks.Game);
    }

    void OnOKBtnClick(SceneObject go)
    {
        isRead = true;
        callback?.Invoke();
        CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        NoteReading();
        (title, context, btnLab, funcIcon, callback) = ("", "", "", "", null);
        base.HandleBeforeCloseView();
    }
}
