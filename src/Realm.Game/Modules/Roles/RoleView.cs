namespace Realm.Game.Modules.Roles;

/// <summary>The window of the player's own character: pages behind tabs. A tab shows once its function is open.</summary>
public sealed class RoleView : BaseView<RoleView>
{
    /// <summary>What an entry may ask for; any other number means the attributes.</summary>
    public const int Attributes = 1, Titles = 2, Bloodline = 3, Wardrobe = 5, Artifacts = 7, GodHead = 8, WorldLevel = 9, Medicines = 10;
    const int FirstSubPage = 1, Outfits = 2;

    public override string url => "UI/Role/RoleView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool IsHideMainView => true;

    [Child("bg/title_bg/title")]       UILabel txtTitle;
    [Child("left")]                    UIGrid left;
    [Child("left/ckb_shuxing")]        UIToggle ckb_shuxing;
    [Child("left/ckb_shuxing/tips")]   SceneObject hhhd_prop;
    [Child("left/ckb_roleTitle")]      UIToggle ckb_roleTitle;
    [Child("left/ckb_roleTitle/hhhd")] SceneObject hhhd_roleTitle;
    [Child("left/ckb_blood")]          UIToggle ckb_blood;
    [Child("left/ckb_blood/hhhd")]     SceneObject hhhd_blood;
    [Child("left/ckb_fashion")]        UIToggle ckb_fashion;
    [Child("left/ckb_fashion/hhhd")]   SceneObject hhhd_soul;
    [Child("left/ckb_artifact")]       UIToggle ckb_artifact;
    [Child("left/ckb_artifact/hhhd")]  SceneObject hhhd_artifact;
    [Child("left/ckb_godHead")]        UIToggle ckb_godhead;
    [Child("left/ckb_godHead/hhhd")]   SceneObject hhhd_godhead;
    [Child("Property/reborn")]         Button btn_reborn;

    sealed record Tab(UIToggle Toggle, IView Page, int Function, string Title, Action Open);

    readonly Dictionary<int, Tab> tabs = [];
    UIToggle? curTab;

    // What the last entry has asked for; each page uses up its own.
    int currentId, subType = FirstSubPage, closeTog = Outfits, artifactPage;
    uint closetId, ArtifactItemGoodsid, godHeadPage;

    // ---- the ways in

    public void OpenProView(int index, int subType)
    {
        this.subType = subType;
        OpenOn(index);
    }

    public void OpenArtifactView(uint goodsid, int subType)
    {
        (ArtifactItemGoodsid, artifactPage) = (goodsid, subType);
        OpenOn(Artifacts);
    }

    /// <param name="page">The function of the page that is wanted; 0 for the first.</param>
    public void OpenGodHeadView(uint page)
    {
        godHeadPage = page;
        OpenOn(GodHead);
    }

    public void OpenRoleTitleView() => OpenOn(Titles);
    public void OpenMedicineView() => OpenOn(Medicines);
    public void OpenRoleWorldLevelView() => OpenOn(WorldLevel);

    /// <param name="closetId">A piece of the wardrobe, or the goods that give one.</param>
    public void OpenClosetView(uint closetId, int type)
    {
        var piece = BaseDataMgr.instance.GetDataById<SysWardrobe>(closetId) ?? GoodsConst.GetWardrobeByGoodsId(closetId);
        string? refusal = piece == null ? "RoleView_3700"
            : piece.role != 0 && piece.role != MeVo.instance.job ? "RoleView_3800"
            : piece.sex != 0 && piece.sex != MeVo.instance.sex ? "RoleView_3900"
            : ClosetMode.Instance.IsInWardrobe(piece.id) ? "RoleView_4000"
            : null;
        if (refusal != null)
        {
            MessageManager.Show(Word(refusal));
            return;
        }
        (closeTog, this.closetId) = (type, piece!.id);
        OpenOn(Wardrobe);
    }

    void OpenOn(int id)
    {
        currentId = id;
        OpenView();
    }

    // ---- opening and closing

    public override void Init()
    {
        Add(Attributes, RolePropView.Instance, "Property", ckb_shuxing, 0, "RoleView_100", onShuxing);
        Add(Titles, RoleTitleView.Instance, "RoleTitle", ckb_roleTitle, Function.PowerTitle, "RoleView_3400", onRoleTitle);
        Add(Bloodline, BloodView.Instance, "Blood", ckb_blood, Function.Bloodline, "RoleView_3500", onBlood);
        Add(Wardrobe, ClosetView.Instance, "Closet", ckb_fashion, Function.Wardrobe, "RoleView_2500", onCloset);
        Add(Artifacts, ArtifactView.Instance, "ArtifactView", ckb_artifact, Function.Artifacts, "RoleView_2600", OnArtifact);
        Add(GodHead, GodHeadView.Instance, "GodHead", ckb_godhead, Function.GodHead, "RoleView_3600", OnGodHead);
        if (GameConfig.IS_BANSHU) btn_reborn.Owner.Active = false;
    }

    void Add<T>(int id, BaseView<T> page, string path, UIToggle toggle, int function, string title, Action open) where T : class, new()
    {
        var tab = tabs[id] = new(toggle, page, function, title, open);
        page.gameObject = FindChild(path);
        SetSubViewInfo(page, UISubViewGroupType.None);
        toggle.onChange = state =>
        {
            if (state) Switch(tab);
        };
    }

    public override void RegisterUpdateHandler()
    {
        Listen(RoleMode.Instance, UpdateHDTips);
        Listen(ClosetMode.Instance, UpdateHDTips);
        Listen(RoleHeadIconModel.Instance, UpdateRoleHead);
    }

    public override void HandleAfterOpenView()
    {
        int asked = currentId;
        InitToggleActiveState();
        TabViewHelp();
        if (asked != Titles) RoleTitleControl.Instance.SendInitRequest();
        if (asked != Wardrobe) ClosetControl.Instance.RequestInfo();
        UpdateRoleHead(RoleHeadIconModel.Instance, RoleHeadIconModel.UPDATE_HEADICON_HHHD);
    }

    public override void Update()
    {
        base.Update();
        var blood = BloodMode.Instance;
        hhhd_blood.SetActive_EX(blood.CanUpgradeBlood());
        hhhd_artifact.SetActive_EX(blood.showTalentTip || blood.showTalentSkillTip);
        hhhd_godhead.SetActive_EX(GodHeadMode.Instance.canSublime || GodHeadMode.Instance.canUpStar);
    }

    void UpdateHDTips(object sender, int code)
    {
        if (sender is RoleMode && code == RoleMode.ShowRoleTitleTips) hhhd_roleTitle.SetActive_EX(RoleTitleMode.Instance.ShowTips);
        else if (sender is ClosetMode && code is ClosetMode.ON_UPDATE_INFO or ClosetMode.ACTIVE_FASHION)
            hhhd_soul.SetActive_EX(ClosetMode.Instance.ShowTips);
    }

    void UpdateRoleHead(object sender, int code)
    {
        if (code != RoleHeadIconModel.UPDATE_HEADICON_HHHD) return;
        hhhd_roleTitle.SetActive_EX(RoleTitleMode.Instance.ShowTips);
        hhhd_prop.SetActive_EX(RoleHeadIconModel.Instance.ShowTips);
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        if (EquipList.Instance.IsOpened) EquipList.Instance.CloseView();
        (currentId, curTab) = (0, null);
    }

    // ---- tabs

    /// <summary>The wardrobe is only reached from its goods, and one tab alone is no choice.</summary>
    void InitToggleActiveState()
    {
        foreach (var (id, tab) in tabs) tab.Toggle.Owner.Active = id != Wardrobe && IsOpen(tab, false);
        left.Reposition();
        left.Owner.Active = tabs.Values.Count(tab => tab.Toggle.Owner.Active) > 1;
    }

    static bool IsOpen(Tab tab, bool tell) => tab.Function == 0 || OpenLevelLimitManager.CheckOpenState(tab.Function, tell);

    void TabViewHelp() => Switch(tabs.GetValueOrDefault(currentId == Medicines ? Titles : currentId) ?? tabs[Attributes]);

    /// <summary>Hidden toggles do not switch, so this sets them all itself. A closed function leaves the page that was there.</summary>
    void Switch(Tab wanted)
    {
        bool allowed = IsOpen(wanted, true);
        var shown = allowed ? wanted : tabs.Values.FirstOrDefault(tab => tab.Toggle == curTab) ?? tabs[Attributes];
        curTab = shown.Toggle;
        foreach (var tab in tabs.Values)
        {
            tab.Toggle.Set(tab == shown, notify: false);
            if (tab != shown && tab.Page.IsOpened) tab.Page.CloseView();
        }
        if (allowed || !shown.Page.IsOpened) shown.Open();
        txtTitle.text = Word(shown.Title);
    }

    void onShuxing() => RolePropView.Instance.OpenView();

    void onRoleTitle()
    {
        if (currentId == Medicines)
        {
            RoleTitleView.Instance.OpenMedicineView();
            currentId = 0;
        }
        else RoleTitleView.Instance.OpenTitleView();
    }

    void onBlood()
    {
        BloodView.Instance.OpenView(subType);
        subType = FirstSubPage;
    }

    void onCloset()
    {
        ClosetView.Instance.OpenView(closetId, closeTog);
        (closetId, closeTog) = (0, Outfits);
    }

    void OnArtifact()
    {
        ArtifactView.Instance.OpenView(ArtifactItemGoodsid, artifactPage);
        (ArtifactItemGoodsid, artifactPage) = (0, 0);
    }

    void OnGodHead()
    {
        GodHeadView.Instance.OpenViewById(godHeadPage);
        godHeadPage = 0;
    }
}
