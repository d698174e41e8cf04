/*
 * Shows the bloodline's level, experience, attributes and worn soul, and sends the player's wish
 * to rise or to claim a soul. BloodMode holds the data: its change codes arrive in DataUpdated,
 * which redraws only the part concerned. Clicks change no bloodline data here; they send a request
 * through BloodControl or explain what is lacking. The soul model gives way while the attributes,
 * the add panel or the soul window cover it.
 */
namespace Realm.Game.Modules.Bloodline;

/// <summary>The bloodline page of the role window: the worn soul, and the sphere that fills up to the next step.</summary>
public sealed partial class BloodView : BaseView<BloodView>
{
    public const uint XUEHUNDAN = BloodMode.BloodExperience;
    const int OtherPage = 2;
    const float SoulSize = 1.5f;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;
    public override int panelID => Function.Bloodline;

    [Child("menu/blood")]                SceneObject pageTab;
    [Child("menu/blood/hhhd")]           SceneObject pageDot;
    [Child("soul")]                      SceneObject soulPanel;
    [Child("blood/soul")]                TurningModel soulStage;
    [Child("blood/soulName/label")]      UILabel lab_soulName;
    [Child("blood/soulContainer")]       SceneObject soulContainer;
    [Child("blood/soulContainer/fengyin")] SceneObject seal;
    [Child("blood/soulContainer/view")]  Button btn_view;
    [Child("blood/switch")]              Button btn_switch;
    [Child("blood/prop")]                SceneObject prop;
    [Child("blood/prop/score")]          SceneObject score;
    [Child("blood/prop/score/label")]    CountUp lab_score;
    [Child("blood/prop/propview/grid")]  UIGrid propGrid;
    [Child("blood/AddView")]             SceneObject addPanel;
    [Child("blood/exchange")]            Button btn_exchange;
    [Child("blood/xz")]                  UISprite emblem;
    [Child("blood/bloodName/label")]     UILabel lab_name;
    [Child("blood/exp1")]                CountUp lab_exp;
    [Child("blood/exp")]                 SceneObject expRow;
    [Child("blood/exp/icon")]            UISprite expIcon;
    [Child("blood/exp/exp2")]            UILabel lab_need;
    [Child("blood/exp/add")]             Button btn_add;
    [Child("blood/tip")]                 UILabel lab_tip;
    [Child("blood/levelUp")]             Button btn_levelUp;
    [Child("blood/levelUp/hhhd")]        SceneObject levelUpDot;

    int subType = 1;
    AddView addView = new();
    /// <summary>
    /// The soul the stage was last set to, or 0 for none; UpdateSoul compares against it to avoid
    /// rebuilding the same model.
    /// </summary>
    uint shownSoul;

    static BloodMode Mode => BloodMode.Instance;

    public void OpenView(int subType)
    {
        // Stored before opening, because HandleAfterOpenView reads it. It outlasts closing, so a
        // plain OpenView uses the last value again.
        this.subType = subType;
        OpenView();
    }

    public override void Init()
    {
        // The soul window lives inside this page's own layout, so it gets its object here, before
        // it is registered as a sub view and can be opened.
        BloodSoulView.Instance.gameObject = soulPanel;
        soulPanel.Active = false;
        SetSubViewInfo(BloodSoulView.Instance, UISubViewGroupType.None);
        addView = new();
        addView.buildView(addPanel);
        addView.Hide();
        btn_view.onClick = static _ => BloodSoulView.Instance.OpenView();
        btn_switch.onClick = OnSwitch;
        btn_exchange.onClick = OnExchange;
        btn_add.onClick = static _ => GoodsGuideToGetView.Instance.OpenTheView(XUEHUNDAN);
        btn_levelUp.onClick = OnLevelUp;
        expIcon.SetItemIcon(XUEHUNDAN);
        InitSphere();
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        BloodControl.Instance.SendInfo();
        // One page alone needs no tab; guides still find it there.
        if (subType != OtherPage) pageTab.Get<UIToggle>()?.Set(true, notify: false);
        // Each opening starts on the soul side, not the attributes. This must precede UpdateInfo,
        // since ShowSoulName picks its text by prop.Active.
        prop.Active = false;
        soulContainer.Active = true;
        UpdateInfo();
    }

    /// <summary>
    /// Both dots are polled here instead of waiting for a change code, so they follow whatever
    /// CanUpgradeBlood depends on, even where no code is handled for it.
    /// </summary>
    public override void Update()
    {
        base.Update();
        bool can = Mode.CanUpgradeBlood();
        pageDot.SetActive_EX(can);
        levelUpDot.SetActive_EX(can);
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case BloodMode.INFO or BloodMode.SOULINFO: UpdateInfo(); break;
            case BloodMode.UPLEVEL:
                UpdateInfo();
                // Comes after UpdateInfo has lit all reached points; it then takes the newest
                // light away again until its flash is over.
                PlayLevelEffect();
                break;
            case BloodMode.EXP: UpdateExpInfo(); break;
            // The answer to a claim made with the level button, which set the flag. Clearing it
            // makes later SOULUSE codes take the plain case below, without the treasure window.
            // The guarded case has to stand first to be reached.
            case BloodMode.SOULUSE when Mode.sendingSpecialUse:
                Mode.sendingSpecialUse = false;
                if (Mode.curBlood is { } level) CommonGetTreasureView.Instance.ShowSoul(level.soul, 0);
                UpdateInfo();
                break;
            case BloodMode.SOULUSE: UpdateSoul(); break;
        }
    }

    // ---- what there is

    void UpdateInfo()
    {
        UpdateExpInfo();
        UpdateSoul();
        UpdateAttributes();
    }

    void UpdateExpInfo()
    {
        if (Mode.ShownBlood is not { } shown) return;
        // A waiting soul takes precedence over rising: it changes the button's caption, hides the
        // experience row and keeps the button from merely refusing.
        bool claims = Mode.amIGoingToGetNewSoul;
        emblem.spriteName = shown.icon;
        lab_name.text = shown.s_level == 0 ? shown.name : Word("BloodView_900", shown.name, VoUtils.GetChineseNum((int)shown.s_level));
        btn_levelUp.text = Word(!claims ? "BloodView_1200" : shown.level == 0 ? "BloodView_1000" : "BloodView_1100");
        expRow.Active = !claims && !Mode.isbloodMax;
        // True only when experience suffices and the player's level alone is missing; the tip then
        // names the level required.
        bool waits = !claims && Mode is { nextBlood: not null, isExpEnough: true, isLevelEnough: false };
        lab_tip.text = waits ? Word("BloodView_100", Mode.nextBlood!.r_level) : claims ? Word("BloodView.Wakes") : Mode.isbloodMax ? Word("BloodView_700") : "";
        // Read as waits, or at the highest level with no soul to claim. A claim there still leaves
        // the button usable.
        btn_levelUp.onlyRefuses = waits || !claims && Mode.isbloodMax;
        lab_exp.Show(Mode.exp);
        lab_need.text = CommonPart.Amount(Mode.nextBlood?.b_exp ?? Mode.exp);
        ShowSteps(shown);
        // With 50 of 200 the sphere is a quarter full; a surplus stops at 1. No next level, or one
        // that costs nothing, counts as full, which also avoids dividing by zero.
        UpdateBloodProgress(Mode.nextBlood is { b_exp: > 0 } next ? Math.Min((float)Mode.exp / next.b_exp, 1) : 1);
    }

    void UpdateAttributes()
    {
        if (Mode.ShownBlood is not { } shown) return;
        // Rows of this level and the next are paired by position, not by their first number, so
        // both must list attributes in the same order. Where the next level or its row is missing,
        // the present value stands in and there is no difference to show.
        var next = Mode.nextBlood?.attribute;
        propGrid.Fill<BloodAttributeItem, (uint, uint, uint)>([.. shown.attribute.Select((row, index) =>
            (row[0], row[1], (next?.ElementAtOrDefault(index)?[1] ?? row[1]).Less(row[1])))]);
        lab_score.Show(GoodsConst.CalcFightPointByArr(shown.attribute));
    }

    // ---- the soul

    /// <summary>The worn soul has changed.</summary>
    public void UpdateSoul()
    {
        var worn = BaseDataMgr.instance.GetSysBloodSoul(MeVo.instance.soulId);
        // The model is rebuilt only for another soul or when the stage has lost its display, so
        // frequent updates do not restart it.
        if (worn == null) soulStage.Clear();
        else if (worn.id != shownSoul || soulStage.Display == null) soulStage.Show(DisplayCreater.CreateSoul(worn.id), SoulSize);
        shownSoul = worn?.id ?? 0;
        // The seal shows only when no soul is worn and none is owned. An owned but unworn soul
        // still leaves the view button and the score available.
        seal.Active = worn == null && !Mode.doIHaveSoul;
        btn_view.Owner.Active = score.Active = !seal.Active;
        ShowSoulName(worn);
        UpdateSoulDisplayVisible();
    }

    /// <summary>
    /// The attribute side has its own title. Otherwise it is the worn soul's name, nothing when one
    /// is owned but not worn, or a notice when there is none.
    /// </summary>
    void ShowSoulName(SysBloodSoul? worn) => lab_soulName.text = prop.Active ? Word("BloodView_500")
        : worn?.name ?? (Mode.doIHaveSoul ? "" : Word("BloodView_800"));

    /// <summary>Whatever covers the soul opens or closes: it is known in the next frame.</summary>
    public void UpdateSoulDisplayVisible()
    {
        // The conditions are read inside the callback, not before it, so several changes in one
        // frame end in the same correct state.
        if (IsOpened) Opening.After(0, () => soulStage.Owner.Active = !addView.IsVisible && !prop.Active && !BloodSoulView.Instance.IsOpened);
    }

    void OnSwitch(SceneObject go)
    {
        addView.Hide();
        prop.Active = !prop.Active;
        soulContainer.Active = !prop.Active;
        // UpdateAttributes also fills the grid while it is hidden, so it is laid out anew once
        // visible.
        if (prop.Active) propGrid.Reposition();
        var worn = BaseDataMgr.instance.GetSysBloodSoul(MeVo.instance.soulId);
        ShowSoulName(worn);
        // Replaces what ShowSoulName has just set, but only after switching back; the next
        // UpdateSoul puts the usual text in its place.
        if (!prop.Active && worn == null) lab_soulName.text = Word("BloodView_600");
        UpdateSoulDisplayVisible();
    }

    void OnExchange(SceneObject go)
    {
        if (addView.IsVisible) addView.Hide();
        else addView.Show();
    }

    // ---- rising

    void OnLevelUp(SceneObject go)
    {
        // The order decides what the player is told: a claim first, then the highest level, then
        // missing experience, then a level too low. Only when nothing is lacking does the request
        // to rise go out.
        if (Mode.amIGoingToGetNewSoul)
        {
            // Set before sending, so that the answer finds it in DataUpdated.
            Mode.sendingSpecialUse = true;
            BloodControl.Instance.SendSoulUse(Mode.curBlood!.soul);
        }
        else if (Mode.nextBlood == null) MessageManager.Show(Word("BloodView_700"));
        else if (!Mode.isExpEnough) GoodsGuideToGetView.Instance.OpenTheView(XUEHUNDAN);
        else if (Mode.isLevelEnough) BloodControl.Instance.SendUpLevel();
        else MessageManager.Show(Word("BloodView_400"));
    }

    public override void OnReturn() => btn_levelUp.PressByKey();

    /// <summary>
    /// Resets what must not reach the next opening: a pending flash index would hold back a point's
    /// light, and a remembered soul could keep UpdateSoul from building the model again.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        if (addView.IsVisible) addView.Hide();
        (levelUpIndex, shownSoul) = (-1, 0);
    }
}
