/*
 * Runs the panel from opening to closing: its tabs, the turning figure, the power number and the
 * tips on charm and intimacy. OpenView notes the host, and HandleAfterOpenView then builds a tab
 * for each set, drops the old figure and selects the first tab. The tabs of gear lead through
 * TurnTo, which has the cells filled while the panel is turned away and loads the figure by a
 * timer; the star tab opens a view of its own instead. What is drawn comes from RoleMode, and
 * CurEquiptType and curSet decide which part of it.
 */
using Page = Realm.Game.Modules.Equipment.Worn.EquipList.ShowEquiptType;

namespace Realm.Game.Modules.Roles.Inspection;

/// <summary>What another player wears, set by set, around its figure. It stands in <see cref="OtherInfoView"/>, which drives it.</summary>
public sealed partial class OtherEquipList : WornList<OtherEquipList>
{
    const float AloneAlpha = 0.2f;
    const string Grey = "[7c7c7c]{0}[-]";

    static readonly Vector3 PlaceInWindow = new(-292, -25, 0), PlaceElsewhere = new(-418, 27, 0);

    public override bool isDestroy => true;

    [Child("Background/role/model")]            TurningModel modelSpin;
    [Child("Background/role/model/zhanli")]     UILabel zhanLi;
    [Child("Background/role/fight_bg/Label")]   CountUp txtFightNum;
    [Child("Background/btns/btn_5/background")] UISprite loveGround;

    byte curSet;

    public Page CurEquiptType { get; private set; } = Page.RoleEquipt;
    public RoleDisplay? RoleModel => modelSpin.Display as RoleDisplay;

    static RoleMode Store => RoleMode.Instance;

    public void OpenView(SceneObject parent)
    {
        // The host must be known before the view opens, since HandleAfterOpenView compares it with
        // the window to choose the place.
        this.parent = mParentObject = parent;
        OpenView();
    }

    // ---- opening

    public override void Init()
    {
        base.Init();
        // The window around it says who this is.
        foreach (string own in (ReadOnlySpan<string>)["name", "vip", "exp"]) FindChild("Background/" + own)!.Active = false;
        (btn_blood.onClick, btn_star.onClick) = (OnBloodEquipBtnClick, OnStarEquipBtnClick);
    }

    public override void HandleAfterOpenView()
    {
        createEquiptTog();
        CMessageModel.Instance.TriggerModelInUI();
        loveGround.alpha = string.IsNullOrEmpty(Store.Inspected?.loveName) ? AloneAlpha : 1;
        bool inWindow = parent == OtherInfoView.Instance.gameObject;
        gameObject!.PlaceLocally(inWindow ? PlaceInWindow : PlaceElsewhere, Quaternion.Identity, Vector3.One);
        RiseOverHost();
        // It may be another player than a moment ago.
        DisposeRole();
        ShowText();
        OnEquipBtnClick(btn_mode);
    }

    void createEquiptTog()
    {
        // Tabs are found again by their number as name, and cloned only where one is missing. With
        // no set at all there is still one tab. If the last player had three sets and this one has
        // two, "0" and "1" are used again and "2" is hidden. The hiding loop ends at the first
        // missing number, so the names must have no gaps.
        var strip = go_typeTog.Owner;
        int sets = Math.Max(1, Store.otherDicEquipt.Count);
        for (int i = 0; i < sets; i++)
        {
            var tab = strip.Find(i.ToString()) ?? btn_mode.Clone(strip);
            (tab.Name, tab.SiblingIndex, tab.Active) = (i.ToString(), i, true);
            var button = tab.Get<Button>()!;
            (button.text, button.onClick) = (Word("OtherEquipList_800", i), OnEquipBtnClick);
        }
        for (int i = sets; strip.Find(i.ToString()) is { } spare; i++) spare.Active = false;
        go_typeTog.Reposition();
    }

    public void updatePanel()
    {
        // News can come while the panel is closed or its layout not yet made; opening draws it
        // then.
        if (!IsOpened || !isInited || Store.otherAttr == null) return;
        SetSelectItem(null);
        ShowText();
        UpdateEquipInfo();
    }

    void ShowText()
    {
        ulong power = Store.Inspected is { } role ? RoleMode.PowerOf(role) : 0;
        zhanLi.text = power.ToString("N0");
        txtFightNum.Set(power);
    }

    // ---- the figure

    public void loadRoleMode()
    {
        if (Store.Inspected is { } role) SetModel(new PlayerVo(role));
    }

    public void SetModel(PlayerVo vo)
    {
        // A figure that already stands is kept and the new vo ignored, so DisposeRole must come
        // before another player can be shown.
        if (RoleModel != null) return;
        modelSpin.Show(DisplayCreater.CreatePlayer(vo));
        RoleModel?.PlayShowAnimation();
    }

    public void DisposeRole() => modelSpin.Clear();
    public void destoryModel() => DisposeRole();

    // ---- tabs

    void OnEquipBtnClick(SceneObject tab)
    {
        // The name of the tab is the number of its set, so the tab must bear a number from 0 to
        // 255, or the parse throws. This holds for btn_mode too, which the opening and
        // OnChildViewClosed pass in.
        curSet = byte.Parse(tab.Name);
        TurnTo(Page.RoleEquipt, tab);
    }

    void OnBloodEquipBtnClick(SceneObject tab) => TurnTo(Page.BloodEquipt, tab);

    void OnStarEquipBtnClick(SceneObject tab)
    {
        CurEquiptType = Page.StarEquip;
        BloodEquipView.Instance.CloseView();
        OtherStarEquipView.Instance.OpenView();
        Mark(tab, "bb_diban1");
        DisposeRole();
    }

    public void OnChildViewClosed(IView view) => OnEquipBtnClick(btn_mode);

    void TurnTo(Page page, SceneObject tab)
    {
        // The page is set first, because both the callback of TurnAway and the timer below read
        // it.
        CurEquiptType = page;
        Mark(tab, "yq_dz_1");
        OtherStarEquipView.Instance.CloseView();
        TurnAway(OnOpenChangeEquiptViewFinished);
        // In a frame of its own: that of the opening has made the cells.
        Opening.After(0, () =>
        {
            // The star tab may have been clicked since the timer was set. It has dropped the
            // figure, which must not come back then.
            if (CurEquiptType != Page.StarEquip) loadRoleMode();
        });
    }

    void OnOpenChangeEquiptViewFinished()
    {
        UpdateEquipInfo();
        TurnBack();
    }

    void UpdateEquipInfo()
    {
        // The star page has no branch, as OtherStarEquipView shows it.
        if (CurEquiptType == Page.BloodEquipt) UpdateBloodEquipInfo();
        else if (CurEquiptType == Page.RoleEquipt) UpdateRoleEquipInfo();
    }

    // ---- what charm and intimacy add, shown while their buttons are held

    public override void onFlowerPress(SceneObject button, bool pressed)
    {
        // Hold stands first in the condition, so that it learns of the release even when there is
        // no record.
        if (Hold(flowerTips, pressed) && Store.Inspected is { } role) showFlowerTips(role.charm);
    }

    public void showFlowerTips(uint curCharm) => ShowCharm(Word("OtherEquipList_300"), curCharm,
        new("OtherEquipList_100", "OtherEquipList_200", "OtherEquipList_500", "OtherEquipList_400") { AheadColor = Grey });

    public override void onLovePress(SceneObject button, bool pressed)
    {
        if (Hold(loveTips, pressed)) updateLoveTips();
    }

    public void updateLoveTips()
    {
        if (Store.Inspected is not { } role) return;
        // Without a partner's name the intimacy counts as 0, whatever the record holds.
        bool alone = string.IsNullOrEmpty(role.loveName);
        ShowIntimacy(alone ? Word("OtherInfoView_100") : $"[d248fa]{ChatText.Name(role.loveName)}[-]{Word("OtherInfoView_200")}",
            "OtherInfoView_500", alone ? 0 : role.loveIntimate,
            new("OtherInfoView_300", "OtherInfoView_400", "OtherInfoView_700", "OtherInfoView_600") { AheadColor = Grey });
    }

    // ---- closing; the timers go with the layout

    public override void HandleBeforeCloseView()
    {
        (CurEquiptType, currentSelectedItem) = (Page.RoleEquipt, null);
        DestroySpriteDressEffect();
        destoryModel();
        // Counterpart of TriggerModelInUI in HandleAfterOpenView; the two must stay paired.
        CMessageModel.Instance.TriggerModelOutUI();
        OtherStarEquipView.Instance.CloseView();
        base.HandleBeforeCloseView();
    }
}
