using Realm.Engine.Motion;

namespace Realm.Game.Ui;

public delegate void ClickCallback();
public delegate void ClosedCallback();

/// <summary>
/// A question above every window, with up to three buttons. It is no window of the list: nothing closes it but an answer, its time or
/// whoever asked.
/// </summary>
public class ConfirmView
{
    public enum AlertTypeEnum
    {
        /// <summary>OK and cancel.</summary>
        Common,
        Ok,
        /// <summary>OK and cancel, none of them the usual way out.</summary>
        SelectOne,
        /// <summary>OK and a cross.</summary>
        Ken,
    }

    /// <summary>Messages lie above it.</summary>
    public const int Depth = 99999;
    /// <summary>The height between title and buttons; a text that needs more is written smaller.</summary>
    const int TipRoom = 144, SmallestTip = 13;

    [Child("tanchuang1")] SceneObject sprBack;
    [Child("tanchuang1/btn_queding")] public Button btnOk;
    [Child("tanchuang1/btn_quxiao")] public Button btnCancel;
    [Child("tanchuang1/btn_close")] public Button btnClose;
    [Child("tanchuang1/tip")] protected UILabel labTips;
    [Child("tanchuang1/title")] UILabel? title;
    [Child("")] UIPanel panel;

    SceneObject? view;
    /// <summary>The question was taken back before there was a dialog.</summary>
    bool isWithdrawn;
    /// <summary>It waits for the end of a scene.</summary>
    bool isHeld;
    bool isLoading;
    string cmd = "", tips = "", txtOk = "", txtCancel = "";
    ClickCallback? okClickedCallback, cancelClickedCallback;
    LabelAlignment alignment;
    AlertTypeEnum alertType;
    int downTime, countDown, Z, downTimer, countTimer;
    /// <summary>Seconds for which OK cannot be pressed, asked for before there was a dialog.</summary>
    int delayTime;
    int tipSize;
    /// <summary>Counts what questions have been bound to: only the last condition holds.</summary>
    int conditions;
    Vector3 okPosForTwoBtn, okPosForOneBtn;

    public SceneObject? gameObject => view;
    public byte Type { get; private set; }
    public string Cmd => cmd;
    /// <summary>The number of the question; whoever asked can tell whether it is still the one that is shown.</summary>
    public int Question { get; private set; }
    public bool IsAsking => (isLoading || isHeld) && !isWithdrawn || visible;
    /// <summary>Runs when the time of a question is over.</summary>
    public ClosedCallback? ViewClosedCallback { get; set; }

    /// <summary>
    /// Escape leaves it open. So it is with a choice of which both ways do something, and with a notice after which something
    /// happens; whoever asked may say otherwise.
    /// </summary>
    public bool MustStay { get; set; }

    /// <summary>Whoever asked has taken OK away for some seconds. A link that is made anew ends such a question.</summary>
    public bool WantsToBeRead { get; private set; }

    public bool visible
    {
        get => view is { Active: true } && view.Alive();
        set { if (view.Alive()) view.Active = value; }
    }

    public static ConfirmView Create(byte type)
    {
        ConfirmView view = type switch { 2 => new ConfirmView2(), 5 => new ConfirmView5(), _ => new ConfirmView() };
        view.Type = type;
        return view;
    }

    public const string URL = "UI/Confirm/ConfirmView.assetbundle";

    protected virtual string Url => URL;
    protected virtual Priority LoadPriority => Priority.View;

    // ---- asking

    public void ShowCommonAlert(string tip, string cmd, ClickCallback? okFun, string? txtOk = null, ClickCallback? cancelFun = null, string? txtCancel = null,
        int downTime = 0, ClosedCallback? closeCallBack = null, int Z = 0)
    {
        alertType = AlertTypeEnum.Common;
        ShowWindow(tip, cmd, okFun, txtOk, cancelFun, txtCancel, LabelAlignment.Automatic, downTime, closeCallBack, 0, Z);
    }

    public void ShowOkCancelAlert(string tip, string cmd, ClickCallback? okFun, LabelAlignment alignment = LabelAlignment.Automatic)
    {
        alertType = AlertTypeEnum.Common;
        ShowWindow(tip, cmd, okFun, null, null, null, alignment);
    }

    public void ShowOkAlert(string tip, string cmd, ClickCallback? okFun, string? txtOk = null, int downTime = 0, ClosedCallback? closeCallBack = null)
    {
        alertType = AlertTypeEnum.Ok;
        ShowWindow(tip, cmd, okFun, txtOk, null, null, LabelAlignment.Automatic, downTime, closeCallBack);
    }

    public void ShowSelectOneAlert(string tip, string cmd, ClickCallback? okFun, string? txtOk = null, ClickCallback? cancelFun = null, string? txtCancel = null,
        int downTime = 0, ClosedCallback? closeCallBack = null, int countDown = 0, int Z = 0)
    {
        alertType = AlertTypeEnum.SelectOne;
        ShowWindow(tip, cmd, okFun, txtOk, cancelFun, txtCancel, LabelAlignment.Automatic, downTime, closeCallBack, countDown, Z);
    }

    public void ShowOkAlertClose(string tip, string cmd, ClickCallback? okFun, string? txtOk = null, LabelAlignment alignment = LabelAlignment.Automatic)
    {
        alertType = AlertTypeEnum.Ken;
        ShowWindow(tip, cmd, okFun, txtOk, null, null, alignment);
    }

    public void ShowWindow(string tip, string cmd, ClickCallback? okFun, string? textOk, ClickCallback? cancelFun, string? textCancel, LabelAlignment alignment,
        int downTime = 0, ClosedCallback? closeCallBack = null, int countDown = 0, int Z = 0)
    {
        (tips, this.cmd, okClickedCallback, cancelClickedCallback) = (tip, cmd, okFun, cancelFun);
        txtOk = string.IsNullOrEmpty(textOk) ? Word("ConfirmView.Ok") : textOk;
        txtCancel = string.IsNullOrEmpty(textCancel) ? Word("ConfirmView.Cancel") : textCancel;
        (this.alignment, this.downTime, ViewClosedCallback, this.countDown, this.Z) = (alignment, downTime, closeCallBack, countDown, Z);
        MustStay = alertType switch
        {
            AlertTypeEnum.Ok => okFun != null || closeCallBack != null,
            AlertTypeEnum.SelectOne => cancelFun != null,
            _ => false,
        };
        (delayTime, WantsToBeRead) = (0, false);
        int question = ++Question;
        bool takesPlace = visible && alertType != AlertTypeEnum.Ok && !Unasked.IsAnswer;
        isWithdrawn = false;
        // What another player asks lets a scene end. A notice may be about the program itself.
        isHeld = alertType != AlertTypeEnum.Ok && !visible && StoryMode.IsWatched;
        double asked = Platform.Clocks.Game;
        if (isHeld) Unasked.InTurn(Kind.Call, () =>
        {
            if (!isHeld || question != Question) return;
            // Whoever waits for the answer has counted on.
            if (this.downTime > 0) this.downTime = Math.Max(1, downTime - (int)(Platform.Clocks.Game - asked));
            ShowNow();
        });
        else OpenView();
        // The click that is on its way was meant for the question that stood there.
        if (takesPlace) HoldOk(1);
        // What the player's own click has brought up is about the place where that was.
        if (Unasked.IsAnswer && !MapMode.Instance.IsChangingScene && MapParser.Instance.MapId is not 0 and var map)
            While(() => MapParser.Instance.MapId == map);
    }

    /// <summary>
    /// What is asked is settled as soon as this no longer holds. The question then goes without an answer, or never comes. Where it does not hold
    /// from the start, the server knows more than the client does, and the question stays.
    /// </summary>
    public void While(Func<bool> isOpen)
    {
        (int question, int condition) = (Question, ++conditions);
        if (isOpen()) Look();

        void Look()
        {
            // Whoever asks may have named another condition since.
            if (question != Question || condition != conditions || !IsAsking) return;
            if (isOpen()) Platform.Timers.After(0, Look, Main.Session);
            else CloseView();
        }
    }

    /// <summary>It does not wait any longer.</summary>
    public void ShowNow()
    {
        if (!isHeld) return;
        isHeld = false;
        if (!isWithdrawn) OpenView();
    }

    // ---- showing

    public virtual void OpenView()
    {
        isWithdrawn = false;
        if (view.Alive())
        {
            RemoveDelay();
            if (!view.Active) Appear();
            view.Active = true;
            Show();
        }
        // The load under way builds it from the latest question.
        else if (!isLoading)
        {
            isLoading = true;
            LoadView();
        }
    }

    public virtual void LoadView()
    {
        AssetManager.Instance.AddUnDestoryList(Url, true);
        AssetManager.Instance.LoadAsset<SceneObject>(Url, LoadViewCallBack, LoadPriority);
    }

    public virtual void LoadViewCallBack(SceneObject? layout)
    {
        // The next question tries again; the log has said what is missing.
        isLoading = false;
        if (layout != null && !view.Alive() && !isWithdrawn) CreateView(layout);
    }

    public virtual void CreateView(SceneObject layout)
    {
        view = layout.Clone(ViewTree.go);
        Binder.Bind(this, view, GetType().Name);
        Init();
        Appear();
        Show();
        if (delayTime > 0) HoldOk(delayTime);
    }

    public virtual void Init()
    {
        btnOk.onClick = OkOnClick;
        btnCancel.onClick = CancelOnClick;
        btnClose.onClick = CloseOnClick;
        view!.ClosesOnEscape(OnEscape, btnOk.PressByKey);
        labTips.Owner.GetOrAdd<UILink>().onClick = onTipsClick;
        tipSize = labTips.fontSize;
        okPosForTwoBtn = btnOk.Owner.LocalPosition;
        okPosForOneBtn = okPosForTwoBtn with { X = 0 };
    }

    void Appear()
    {
        sprBack.LocalScale = new(0.85f);
        TweenScale.Begin(sprBack, 0.2f, Vector3.One).method = Ease.BackOut;
        panel.alpha = 0;
        TweenAlpha.Begin(view!, 0.15f, 1);
    }

    void Show()
    {
        UpdateInfo();
        AdjustButtons();
        panel.depth = Depth;
        view!.SetLayer(Type == 3 ? Layers.Viewport : Layers.TopUI);
    }

    public virtual void UpdateInfo()
    {
        StopTimers();
        labTips.alignment = alignment;
        labTips.text = tips;
        for (labTips.fontSize = tipSize; labTips.printedSize.Y > TipRoom && labTips.fontSize > SmallestTip;) labTips.fontSize--;
        btnOk.text = txtOk;
        btnCancel.text = txtCancel;
        view!.LocalPosition = new(0, 0, Z);
        if (countDown >= 1)
        {
            btnOk.text = txtOk + string.Format(Word("ConfirmView_300"), countDown);
            countTimer = Platform.Timers.Repeat(1, 1, countDown, CountDown, view.Scope);
        }
        if (downTime >= 1)
        {
            downTimer = Platform.Timers.Repeat(1, 1, downTime, DownTime, view.Scope);
            DownTime();
        }
    }

    void DownTime()
    {
        downTime--;
        labTips.text = tips + string.Format(Word("ConfirmView_400"), downTime);
        if (downTime > 0) return;
        EndWith(() => ViewClosedCallback?.Invoke());
    }

    void CountDown()
    {
        countDown--;
        btnOk.text = txtOk + string.Format(Word("ConfirmView_500"), countDown);
        if (countDown > 0) return;
        EndWith(RunOk);
    }

    /// <summary>What follows may ask the next question: that one stays.</summary>
    void EndWith(Action call)
    {
        StopTimers();
        int asked = Question;
        call();
        if (asked == Question) CloseView();
    }

    void StopTimers()
    {
        Platform.Timers.Cancel(downTimer);
        Platform.Timers.Cancel(countTimer);
        downTimer = countTimer = 0;
    }

    void AdjustButtons()
    {
        bool two = alertType is AlertTypeEnum.Common or AlertTypeEnum.SelectOne;
        btnCancel.SetActive(two);
        btnClose.SetActive(alertType == AlertTypeEnum.Ken || alertType == AlertTypeEnum.Common && cmd == ConfirmCommands.SELECT_ONE);
        btnOk.Owner.LocalPosition = two ? okPosForTwoBtn : okPosForOneBtn;
        title?.text = LanguageManager.GetWord(two ? "Confirm.Title" : "Confirm.Notice");
    }

    /// <summary>Takes OK away for some seconds, so that the question is read.</summary>
    public void DelayOk(int seconds)
    {
        WantsToBeRead = seconds > 0;
        HoldOk(seconds);
    }

    void HoldOk(int seconds)
    {
        if (!view.Alive())
        {
            delayTime = seconds;
            return;
        }
        delayTime = 0;
        RemoveDelay();
        if (seconds > 0) btnOk.Owner.Add(new ButtonDelay { delayNum = (uint)seconds });
    }

    void RemoveDelay()
    {
        if (btnOk.Owner.Get<ButtonDelay>() is not { } delay) return;
        btnOk.Owner.Remove(delay);
        btnOk.isEnabled = true;
    }

    // ---- answers

    public virtual void OkOnClick(SceneObject? go)
    {
        CloseView();
        RunOk();
    }

    /// <summary>The way out that promises least: the cross, or cancel. A notice is just put away.</summary>
    public virtual void OnEscape()
    {
        if (MustStay) return;
        if (btnClose.Owner.Active) btnClose.PressByKey();
        else if (btnCancel.Owner.Active) btnCancel.PressByKey();
        else btnOk.PressByKey();
    }

    protected void RunOk() => okClickedCallback?.Invoke();

    public void CancelOnClick(SceneObject? go)
    {
        CloseView();
        cancelClickedCallback?.Invoke();
    }

    void CloseOnClick(SceneObject? go) => CloseView();

    public void onTipsClick(string link)
    {
        if (link != "") linkEvent(link);
    }

    /// <summary>A link in the question was tapped. What it says may come from anywhere.</summary>
    public void linkEvent(string link)
    {
        var parts = link.Split('#', StringSplitOptions.RemoveEmptyEntries);
        if (parts is not [ConfirmMgr.LINK_EVENT_OPEN_ROLE_VIEW, var id, ..] || !ulong.TryParse(id, out ulong player)) return;
        OtherInfoView.Instance.OpenView(player);
        // The player's window lies above the question.
        view?.SetLayer(Layers.UI);
        panel.depth = 1;
    }

    public virtual void CloseView()
    {
        (isWithdrawn, isHeld) = (true, false);
        if (!view.Alive()) return;
        view.Active = false;
        StopTimers();
        RemoveDelay();
    }
}
