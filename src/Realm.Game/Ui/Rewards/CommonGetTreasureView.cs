namespace Realm.Game.Ui.Rewards;

/// <summary>
/// Celebrates a mount, wings or another treasure on the whole screen. Whatever would have come meanwhile waits for it: gains, the
/// tutorial, the quest, the main screen.
/// </summary>
public sealed partial class CommonGetTreasureView : BaseView<CommonGetTreasureView>
{
    public enum OpenType
    {
        TrumpAndPet, GodWeapon, SpecialFromChoujiang, Mount, Sprite, Wing, Fashion, ShenBing, ELFN, Holy, Dancer, Spellbook, Amulet,
        Title, Soul, Guarder,
    }

    /// <summary>The first mount and the first wings come with the story, which shows them itself.</summary>
    const uint First = 1001;
    const int Depth = 100000, LastLevelLed = 78;
    const float Seconds = 15, CallBackDelay = 0.5f;

    public override string url => "UI/CommonGetTreasure/CommonGetTreasureView.assetbundle";
    public override Kind Kind => Kind.Title;
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.SCALE;
    public override bool IsFullUI => true;
    public override bool isDestroy => true;
    public override bool IsCloseCantrol => false;

    [Child("")]     UIPanel panel;
    [Child("mask")] Button mask;
    [Child("btn")]  Button btn;

    OpenType openType;
    uint trumpId, mountId, wingId, amulet, titleid, soulId, guarderId;
    PGift specialPgift = new();
    ulong itemNum;
    bool showDesc, isLuckDraw, isForgotten;
    Action? callBack, guideCallBack;
    /// <summary>Treasures that came while another still had to wait: each has its own moment.</summary>
    readonly Queue<Action> next = [];

    /// <summary>The main screen wanted to open under it, and does when it has closed.</summary>
    public bool IsMainViewWaiting { get; set; }

    // ---- the ways in

    public void OpenGetTrump(uint trumpId, Action? callBack) =>
        Reveal(OpenType.TrumpAndPet, () => (this.trumpId, this.callBack) = (trumpId, callBack));

    public void OpenGodWeapon(Action? callBack) => Reveal(OpenType.GodWeapon, () => this.callBack = callBack);

    public void OpenGetSpecialFromChoujiang(PGift pgift, ulong num, Action? callBack, bool isShowDesc = false, bool isLuckDraw = false) => InTurn(() =>
    {
        this.callBack = callBack;
        if (!CheckSpecial(pgift.id)) return;
        (specialPgift, itemNum, showDesc, this.isLuckDraw) = (pgift, num, isShowDesc, isLuckDraw);
        Reveal(OpenType.SpecialFromChoujiang);
    });

    public void ShowMount(uint mountId, uint star)
    {
        if (!CheckIsFirstShow(mountId, OpenType.Mount)) Reveal(OpenType.Mount, () => this.mountId = mountId);
    }

    public void ShowWing(uint wingId)
    {
        if (!CheckIsFirstShow(wingId, OpenType.Wing)) Reveal(OpenType.Wing, () => this.wingId = wingId);
    }

    public void ShowGetMount() => Reveal(OpenType.Mount, () => mountId = First);
    public void ShowGuardSprite(uint id) => Reveal(OpenType.Sprite);
    public void ShowShenBing(uint id) => Reveal(OpenType.ShenBing);
    public void ShowElfN(uint id) => Reveal(OpenType.ELFN);
    public void ShowHoly(uint id) => Reveal(OpenType.Holy);
    public void ShowDancer(uint id) => Reveal(OpenType.Dancer);
    public void ShowSpellbook(uint id) => Reveal(OpenType.Spellbook);
    public void ShowAmulet(uint id) => Reveal(OpenType.Amulet, () => amulet = id);
    public void ShowTitle(uint id) => Reveal(OpenType.Title, () => titleid = id);
    public void ShowSoul(uint soulId, uint star) => Reveal(OpenType.Soul, () => this.soulId = soulId);
    public void ShowGuarder(uint id) => Reveal(OpenType.Guarder, () => guarderId = id);
    /// <summary>Clothes are not revealed.</summary>
    public void ShowFashion(uint fashionId) { }

    /// <summary>The tutorial goes on when the window closes, in the place of the quest.</summary>
    public void AddGuideCallBack(Action callBack) => guideCallBack = callBack;

    /// <param name="hold">Sets what is shown.</param>
    void Reveal(OpenType type, Action? hold = null) => InTurn(() =>
    {
        hold?.Invoke();
        openType = type;
        OpenView();
    });

    void InTurn(Action reveal)
    {
        if (IsOpened && !IsStanding) next.Enqueue(reveal);
        else reveal();
    }

    /// <summary>Whether goods are shown as they are: those that hold a mount show the mount, and one kind shows nothing.</summary>
    public bool CheckSpecial(uint id)
    {
        switch (BaseDataMgr.instance.GetDataById<SysItemVo>(id))
        {
            case { type: 9, subtype: 2 } item when ItemRules.Numbers(item.other) is [not 0 and var mountId, ..]:
                ShowMount(mountId, 0);
                return false;
            case { type: 5, subtype: 6 }:
                Once.Run(ref callBack);
                return false;
            default: return true;
        }
    }

    /// <summary>True the first time that a character is given the first mount or wings: that one is not shown.</summary>
    public bool CheckIsFirstShow(uint Id, OpenType type)
    {
        if (Id != First) return false;
        if (type is not (OpenType.Mount or OpenType.Wing)) return true;
        string key = $"{MeVo.instance.Id}{(type == OpenType.Mount ? "MountId" : "WingId")}{First}";
        if (Platform.Preferences.Has(key)) return false;
        Platform.Preferences.Set(key, 1);
        return true;
    }

    public static string GetWingName(uint wingId) => BaseDataMgr.instance.GetDataById<SysWingVo>(wingId)?.name ?? "";

    // ---- open

    public override void Init()
    {
        mask.onClick = btn.onClick = OnClickClose;
        trump.initContainer().setTipsActive(false);
    }

    public override void HandleAfterOpenView()
    {
        panel.depth = Depth;
        SoundMgr.Instance.PlayUIAudio("3017", 0, false);
        ViewManager.EnableMainCamera(true);
        ShowTreasure();
        // Each treasure starts a timer, and the earliest closes the window.
        Opening.After(Seconds, ColseCommonGetTreasureView);
    }

    public void ColseCommonGetTreasureView() => CloseView();
    public override void OnReConnect() => CloseView();
    public override void OnReturn() => btn.PressByKey();

    // ---- closing

    /// <summary>The player logs out: nothing follows it.</summary>
    internal void Forget()
    {
        next.Clear();
        (callBack, guideCallBack, IsMainViewWaiting, isForgotten) = (null, null, false, IsOpened);
        CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        if (next.Count == 0) GoOn();
        isLuckDraw = false;
        DisposeModel();
        if (callBack != null) Main.Session.After(CallBackDelay, callBack);
        callBack = null;
        base.HandleBeforeCloseView();
    }

    /// <summary>The lesson that has waited for it, or else the quest.</summary>
    void GoOn()
    {
        if (guideCallBack != null) Once.Run(ref guideCallBack);
        else if (!isLuckDraw && !isForgotten && AfterCloseGuideDelegate == null && MeVo.instance.Level <= LastLevelLed)
            Main.Session.After(0, static () => TaskModel.Instance.AutoFindTask(false));
    }

    /// <summary>What waits is let in also when the window was given up while it loaded.</summary>
    public override void CloseView()
    {
        bool isFollowed = next.Count > 0;
        base.CloseView();
        while (!IsOpened && next.TryDequeue(out var reveal)) reveal();
        if (HasTurn) return;
        // The next treasure has to wait for a fight or a scene: nothing else waits for that.
        if (isFollowed) GoOn();
        LetOthersIn();
    }

    /// <summary>It may have to wait for long, and holds up nothing meanwhile.</summary>
    public override void PutBack(Busy over)
    {
        base.PutBack(over);
        Once.Run(ref guideCallBack);
        LetOthersIn();
    }

    void LetOthersIn()
    {
        if (IsMainViewWaiting) MainView.Instance.OpenView();
        IsMainViewWaiting = false;
        CommonNewItemsAlertView.Instance.OpenIfWaiting();
        CopyWinReward.Instance.OpenIfWaiting();
        AssistWinReward.Instance.OpenIfWaiting();
    }

    public override void Destroy()
    {
        DisposeModel();
        base.Destroy();
    }
}
