/*
 * Shows the player's head, level, strength, HP, MP and money, and drives the steps of the boss bar
 * in the same view. Init binds the clicks; HandleAfterOpenView fills the labels, forgets the last
 * boss and runs Update once by hand. From then on RoleMode and MeVo report changes of name, level,
 * strength and money by code, whereas Update polls HP and MP and compares them with hmdata. The
 * values come from MeVo.instance, so a refresh needs no arguments.
 */
using System.Globalization;

namespace Realm.Game.Hud;

/// <summary>The upper left of the main screen: the player's head, HP, strength and money. The boss that is fought has a file of its own.</summary>
public sealed partial class MainTopLeftView : BaseView<MainTopLeftView>
{
    /// <summary>
    /// On this map Update lifts HP that fell below a fifth to a quarter: 150 of 1,000 becomes 250.
    /// The bar shows the 150 until the next step, which finds a new value and draws again.
    /// </summary>
    const uint RescueMap = 30001;
    /// <summary>From the corner of the screen to the corner that the small map leaves.</summary>
    static readonly Vector2 besideSmallMap = new(-334, 35);

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("juese")] SceneObject goJuese;
    [Child("juese/name")] UILabel lab_name;
    [Child("juese/level")] UILabel labLevel;
    [Child("juese/fight")] UILabel labFight;
    [Child("juese/job")] UISprite sp_job;
    [Child("juese/hp")] UISlider hpImg;
    [Child("juese/hp/value")] UILabel hpValue;
    [Child("juese/mp")] UISlider mpImg;
    [Child("juese/mp/value")] UILabel mpValue;
    [Child("btn_head")] public Button btn_head;
    [Child("btn_head/background")] HeadSpriteIcon headSprite;
    [Child("btn_head/hhhd")] SceneObject hhhd_role;
    [Child("money")] SceneObject moneyObj;
    [Child("money/huangjin")] Button btn_jinbi;
    [Child("money/huangjin/value")] UILabel labJinbi;
    [Child("money/lingshi")] Button btn_lingshi;
    [Child("money/lingshi/value")] UILabel labLingshi;
    [Child("money/gold")] Button btn_gold;
    [Child("money/gold/value")] UILabel labGold;
    [Child("money/btn_more")] Button btn_more;
    /// <summary>
    /// The same node as btn_lingshiBind: held as an object to show and hide it, and as a button for
    /// its click.
    /// </summary>
    [Child("money/lingshi_bd")] SceneObject go_lingshiBind;
    [Child("money/lingshi_bd")] Button btn_lingshiBind;
    [Child("money/lingshi_bd/value")] UILabel labLingshiBind;

    /// <summary>
    /// In the order of the job numbers, which begin at 1: job 2 takes the entry at index 1.
    /// </summary>
    readonly string[] jobsprite = ["create_zhanshi_1", "create_fashi_1", "create_sheshou_1"];
    /// <summary>HP, full HP, MP and full MP as the bars show them.</summary>
    readonly ulong[] hmdata = new ulong[4];
    /// <summary>
    /// The time of the last check that Update makes once a second, on the game clock; the next one
    /// is due a second later.
    /// </summary>
    double nextShowTipsTime = Platform.Clocks.Game;
    ulong newFight;
    bool hasRoomBelowMoney = true;
    Vector3 moneyPlace;

    /// <summary>A function may have opened: looked at with the next second.</summary>
    public bool needCheckFunOpen = true;
    /// <summary>
    /// Set by the opening and closing handlers; while it is false, UpdateRoleFight leaves its label
    /// alone.
    /// </summary>
    public bool IsUIOpened { get; private set; }

    public override void Init()
    {
        // In attention mode the view moves to the right: (-334, 35) and (-85, -97) add up to
        // (-419, -62) from the top right corner.
        if (LoginMode.IsAttention) gameObject!.KeepTo(AnchorSide.TopRight, besideSmallMap + new Vector2(-85, -97));
        hhhd_role.Active = false;
        btn_head.onClick += OnHeadClick;
        btn_jinbi.onClick += OnGoldClick;
        btn_lingshi.onClick += OnDiamondClick;
        btn_lingshiBind.onClick += OnBoundDiamondClick;
        btn_gold.onClick += OnValuableGoldClick;
        btn_more.onClick += OnMoreClick;
        // Reads sizes and places from the untouched layout, so it belongs here, before any boss is
        // shown.
        InitTarget();
        InitButtons();
        InitPlayerMenu();
        VIPControl.Instance.getVipInfo();
    }

    // ---- opening and closing

    public override void HandleAfterOpenView()
    {
        // Must come before UpdateRoleFight, which writes the strength only while this is set.
        IsUIOpened = true;
        UpdateHeadInfo();
        // False, because opening the view is no level-up: the label is written, but nothing is
        // celebrated or reported.
        updateGrade(false);
        UpdateRoleFight();
        updateWealth();
        AttributeTipsView.Instance.Start();
        if (MapParser.Instance.MapVo?.type == MapTypeConst.QUIZ_MAP) gameObject!.Active = false;
        ClearTarget();
        ShowButtons();
        // Forgets what the bars showed, so that the Update that follows draws HP and MP again
        // instead of finding them unchanged.
        Array.Clear(hmdata);
        Update();
    }

    public override void HandleBeforeCloseView()
    {
        // The unfolded icons may have moved the boss bar away; without this it could still be out
        // of sight at the next opening.
        go_hpRoot.LocalPosition = Vector3.Zero;
        IsUIOpened = false;
        base.HandleBeforeCloseView();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(RoleMode.Instance, UpdateRole);
        // A plain event, not a Listen, so CancelUpdateHandler has to take it off by hand. Left on,
        // it would call a closed view, and each reopening would add one more call.
        MeVo.instance.DataUpdated += UpdateName;
        Listen(BattleMode.Instance, UpdateMonstarHp);
        Listen(CMessageModel.Instance, UpdateIconGroup);
        ListenForButtons();
    }

    public override void CancelUpdateHandler()
    {
        MeVo.instance.DataUpdated -= UpdateName;
        base.CancelUpdateHandler();
    }

    void UpdateRole(object sender, int code)
    {
        switch (code)
        {
            case RoleMode.PLAYER_UPGRADE_INFO: updateGrade(true); break;
            // The attributes also bring the VIP display up to date, not just the strength.
            case RoleMode.UPDATE_ROLE_ATTR:
                UpdateRoleFight();
                updateVipInfo();
                break;
            case RoleMode.UPDATE_FORTUNE: updateWealth(); break;
            case RoleMode.Update_AVATAR_UPLOAD: UpdateHeadInfo(); break;
        }
    }

    void UpdateName(object sender, int code)
    {
        if (code == MeVo.DATA_NAME_CHANGE) UpdateHeadInfo();
    }

    // ---- what the player is and has

    public void UpdateHeadInfo()
    {
        var me = MeVo.instance;
        lab_name.SetLiteral(me.Name ?? "");
        headSprite.SetInfo(me.Id, me.job, me.ChangeJobLevel, me.custom_icon, sex: me.sex);
        // A job outside 1 to 3 has no entry in jobsprite; the sprite then stays as it was.
        if (me.job is >= 1 and <= 3) sp_job.spriteName = jobsprite[me.job - 1];
    }

    void updateGrade(bool upgrade)
    {
        // While the effect of a finished task plays, the level-up is only noted in hasLevelUp;
        // otherwise it is started at once.
        if (upgrade && TaskControl.Instance.IsFinishEfffectPlaying) TaskControl.Instance.hasLevelUp = true;
        else if (upgrade) TaskControl.Instance.LevelUp();
        // Reported only for a real level-up outside debug mode, and skipped when there is no SDK
        // manager.
        if (upgrade && !AppStart.IsDebug()) Main.MySDKManager?.SDKRoleUpgrade(LoginControl.RoleReport().ToJsonString());
        labLevel.text = Word("MainTopLeftView.level", MeVo.instance.Level);
    }

    void UpdateRoleFight()
    {
        // Kept even while the view is closed; the next opening calls this again and writes the
        // label.
        newFight = MeVo.instance.fightPoint;
        if (IsUIOpened) labFight.text = Word("MainTopLeftView_1200") + newFight.ToString("N0", CultureInfo.InvariantCulture);
    }

    void updateWealth()
    {
        labJinbi.text = VoUtils.GetStringValue(MeVo.instance.gold).Grouped();
        labLingshi.text = MeVo.instance.diamond.ToString("N0", CultureInfo.InvariantCulture);
        // Rarer kinds are shown to those who have some, where nothing else stands below the money.
        btn_gold.Owner.SetActive_EX(MeVo.instance.valuableGold > 0 && hasRoomBelowMoney);
        labGold.text = ValuableGoldText(MeVo.instance.valuableGold);
        go_lingshiBind.SetActive_EX(MeVo.instance.bindingDiamond > 0 && hasRoomBelowMoney);
        labLingshiBind.text = MeVo.instance.bindingDiamond.ToString("N0", CultureInfo.InvariantCulture);
    }

    public void GiveRoomBelowMoney(bool room)
    {
        // Remembered even before the layout exists; updateWealth, which also runs at each opening,
        // then applies it to the two rarer kinds.
        hasRoomBelowMoney = room;
        if (isInited) updateWealth();
    }

    /// <summary>
    /// Below a million the number is written in full. From there it is divided by 10,000 without
    /// rounding, so 1,239,999 hands 123 to ShortNumber.
    /// </summary>
    public static string ValuableGoldText(uint amount) => amount < 1_000_000
        ? amount.ToString(CultureInfo.InvariantCulture) : ShortNumber.Of($"{amount / 10_000}", Word("MainTopLeftView_1600"));

    /// <summary>Takes the money away, upward, or brings it back.</summary>
    public void SetMoneyActive(bool active)
    {
        // Noted at the first call, when the money still stands in its own place. Read later, it
        // could be a point on the way, and the money would drift with each call.
        if (moneyPlace == default) moneyPlace = moneyObj.LocalPosition;
        var away = moneyPlace + new Vector3(0, 44, 0);
        TweenUtils.AddTweenAlphaComponent(moneyObj, active ? 1 : 0, active ? 0 : 1, 0.5f);
        TweenUtils.AddTweenPositionComponent(moneyObj, active ? moneyPlace : away, active ? away : moneyPlace, 0.5f);
    }

    public void ShowJuese(bool isShow) => goJuese.Active = isShow;

    // ---- every step

    public override void Update()
    {
        StepTarget();
        // With the last check at 5 and the clock at 10, five steps in a row pass this test, until
        // the field has reached 10.
        if (Platform.Clocks.Game >= nextShowTipsTime + 1)
        {
            // After a pause it catches up step by step.
            nextShowTipsTime++;
            if (needCheckFunOpen) UpdateButtonByOpenState();
            CheckTargetIsHere();
            ShowDots();
        }
        var me = MeVo.instance;
        // Polled, as no code is handled here for HP; the labels are built only when a number
        // differs.
        if (Changed(0, me.CurHp, me.Hp))
        {
            // A full HP of 0, as before the data has come, gives an empty bar instead of a
            // division by zero.
            hpImg.value = me.Hp == 0 ? 0 : (float)me.CurHp / me.Hp;
            hpValue.text = $"{VoUtils.GetHpStringValue(me.CurHp)}/{VoUtils.GetHpStringValue(me.Hp)}";
            // The first lesson of that map cannot be lost.
            if (me.mapId == RescueMap && me.CurHp < me.Hp * 0.2) me.CurHp = (ulong)(me.Hp * 0.25);
        }
        // MP uses entries 2 and 3 of hmdata, behind the pair for HP.
        if (Changed(2, me.CurMp, me.Mp))
        {
            mpImg.value = me.Mp == 0 ? 0 : (float)me.CurMp / me.Mp;
            mpValue.text = $"{VoUtils.GetHpStringValue(me.CurMp)}/{VoUtils.GetHpStringValue(me.Mp)}";
        }
    }

    /// <summary>
    /// Compares a pair in hmdata, at entry and entry + 1, and stores the new one, so it answers
    /// true once for each change. A new maximum alone also counts. Asking has this side effect, so
    /// call it only where the answer is used to draw.
    /// </summary>
    bool Changed(int entry, ulong current, ulong full)
    {
        if (hmdata[entry] == current && hmdata[entry + 1] == full) return false;
        (hmdata[entry], hmdata[entry + 1]) = (current, full);
        return true;
    }

    public void OnChangeScene()
    {
        UpdateButtonByOpenState();
        // A countdown from the last map must not go on here; the call also works before the view
        // has its layout.
        StopShield();
        ShowChangeJobScroll(MapParser.Instance.isSecondChangeJobMainMap, "");
    }

    // ---- clicks

    void OnHeadClick(SceneObject go)
    {
        // Has to come first: the other way round it would also close the RoleView just opened.
        ViewManager.CloseAllView();
        RoleView.Instance.OpenView();
    }

    void OnGoldClick(SceneObject go) => GoodsGuideToGetView.Instance.OpenTheView(900003);
    void OnValuableGoldClick(SceneObject go) => GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.SPECIAL_GOLD_GOODS_ID);
    void OnMoreClick(SceneObject go) => MoneyMoreView.Instance.OpenView(go, 0);
    void OnBoundDiamondClick(SceneObject go) => GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.BIND_DIAM_GOODSID);
    /// <summary>
    /// Diamonds lead to the recharge function, whereas the other three kinds open the guide to
    /// getting goods.
    /// </summary>
    void OnDiamondClick(SceneObject go) => UIGuideConst.openByUIGuideID(Function.Recharge);
    public void AddVigourBtnClick(SceneObject? go) => RoleControl.Instance.OpenBuyVigourTips(RoleMode.BuyVigourFrom.DEFAULT);
}
