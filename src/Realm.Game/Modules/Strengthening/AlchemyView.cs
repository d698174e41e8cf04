/*
 * Shows one growth page at a time and keeps toggles, pages and red dots in step. The table Tabs
 * ties a type to its toggle, its function and its page. InitOpenView stores the wanted tab and
 * parameter, HandleAfterOpenView takes them up once the window is open, and Choose does the
 * switching, for an opening as well as for a tapped toggle. The dots are read from the modes, and
 * notices from AlchemyMode and ForgeMode refresh them while the window is registered.
 */
namespace Realm.Game.Modules.Strengthening;

/// <summary>The tabs of <see cref="AlchemyView"/>. The first is a group with a row of its own; nothing shows the fourth.</summary>
public enum AlchemyType
{
    /// <summary>
    /// The numbers matter: they index m_toggles and end the hint keys, so Forge is slot 4 and reads
    /// AlchemyView.Does4. A value put in the middle shifts both.
    /// </summary>
    Alchemy, Strengthen, Refine, Decompose, Forge, AttachMagic, Synthesis, UpQuality, Awaken, BloodEquip, ChuanSEquip, XingHen,
}

/// <summary>The window in which equipment grows. Each tab is a window of its own, of which one is open at a time.</summary>
public sealed class AlchemyView : BaseView<AlchemyView>
{
    const string Side = "function/chb_menu_", Sub = "Alchemy/alchemyTog/chb_menu_";

    /// <param name="Function">It shows once this is open; none: never.</param>
    /// <param name="Node">The child that is its layout, unless it has one of its own.</param>
    sealed record Tab(AlchemyType Type, string Toggle, int? Function, Func<IView> Page, string? Node = null)
    {
        /// <summary>
        /// The path alone decides: a toggle under Sub belongs to the group's row, one under Side to
        /// the side row.
        /// </summary>
        public bool InGroup => Toggle.StartsWith(Sub);
        public bool IsOpen => Function is { } id && OpenLevelLimitManager.CheckOpenState(id);
    }

    /// <summary>
    /// Page is a function, so building the table touches no view yet. The order counts, because
    /// PickInGroup falls back on the first open tab from the top.
    /// </summary>
    static readonly Tab[] Tabs =
    [
        new(AlchemyType.Strengthen, Sub + "qianghua", Function.Strengthen, () => m_strengthenView, "Alchemy/qianghua"),
        new(AlchemyType.Refine, Sub + "refine", Function.Refine, () => m_refineView, "Alchemy/zhuling"),
        new(AlchemyType.AttachMagic, Sub + "attachMagic", Function.AttachMagic, () => m_attachMagicView, "Alchemy/attachMagic"),
        new(AlchemyType.Synthesis, Sub + "synthesis", Function.EquipSynthesis, () => m_synthesisView, "Alchemy/Synthesis"),
        new(AlchemyType.UpQuality, Sub + "upQuality", Function.EquipQuality, () => m_upQualityView, "Alchemy/upQuality"),
        new(AlchemyType.Awaken, Sub + "awaken", Function.EquipAwaken, () => m_awakenView, "Alchemy/awaken"),
        new(AlchemyType.Forge, Side + "gaizao", Function.Forge, () => m_forgeView, "ForgeView"),
        new(AlchemyType.XingHen, Side + "xinghen", Function.StarMarks, () => StarEquipView.Instance),
        new(AlchemyType.BloodEquip, Side + "bloodequip", Function.BloodEquip, () => BloodEquipView.Instance),
        new(AlchemyType.ChuanSEquip, Side + "chuanshiequip", null, () => ChuanShiEquipView.Instance),
    ];

    public override string url => "UI/Alchemy/Alchemy.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool IsHideMainView => true;
    /// <summary>
    /// OpenStrengthenView gates on this id too, so another value would change that check.
    /// </summary>
    public override int panelID => Function.Strengthen;

    [Child("hint")]                      UILabel hint;
    [Child("pages")]                     SceneObject pages;
    [Child("function")]                  UIGrid sideRow;
    [Child(Side + "Alchemy/hhhd")]       SceneObject hhhd_Alchemy;
    [Child(Side + "gaizao/hhhd")]        SceneObject hhhd_forge;
    [Child(Side + "bloodequip/hhhd")]    SceneObject hhhd_upBloodEquip;
    [Child(Side + "chuanshiequip/hhhd")] SceneObject hhhd_chuanshi;
    [Child("Alchemy")]                   SceneObject go_Alchemy;
    [Child("Alchemy/alchemyTog")]        UIGrid go_alchemyTog;
    [Child(Sub + "qianghua/hhhd")]       SceneObject hhhd_qianghua;
    [Child(Sub + "refine/hhhd")]         SceneObject hhhd_refine;
    [Child(Sub + "synthesis/hhhd")]      SceneObject hhhd_synthesis;
    [Child(Sub + "upQuality/hhhd")]      SceneObject hhhd_upQuality;
    [Child(Sub + "awaken/hhhd")]         SceneObject hhhd_awaken;

    /// <summary>
    /// Indexed by AlchemyType. Decompose has no entry in Tabs, so its slot stays null and loops
    /// over the array must allow for that.
    /// </summary>
    readonly UIToggle?[] m_toggles = new UIToggle?[Enum.GetValues<AlchemyType>().Length];

    /// <summary>The tab of the group that was shown last.</summary>
    AlchemyType _curAlchemyType = AlchemyType.Alchemy;
    /// <summary>The tab of the next opening.</summary>
    AlchemyType m_curAlchemyType = AlchemyType.Strengthen;
    /// <summary>
    /// Null until a tab is chosen and again after closing; then Shows answers false and OnReturn
    /// does nothing.
    /// </summary>
    AlchemyType? shown;
    uint param;

    static AlchemyMode Mode => AlchemyMode.Instance;
    static StrengthenView m_strengthenView => StrengthenView.Instance;
    static RefineView m_refineView => RefineView.Instance;
    static AttachMagicView m_attachMagicView => AttachMagicView.Instance;
    static EquipSynthesisView m_synthesisView => EquipSynthesisView.Instance;
    static upQualityView m_upQualityView => upQualityView.Instance;
    static awakenView m_awakenView => awakenView.Instance;
    static NewForgeView m_forgeView => NewForgeView.Instance;

    // ---- ways in

    /// <param name="param">The suit of forging, or the kind of blood gear.</param>
    public void InitOpenView(AlchemyType alchemyType, uint param)
    {
        (m_curAlchemyType, this.param) = (alchemyType, param);
        OpenView();
    }

    public void OpenStrengthenView(int pos)
    {
        m_curAlchemyType = AlchemyType.Strengthen;
        if (OpenLevelLimitManager.CheckOpenState(panelID, isShowTips: true)) OpenView();
    }

    public bool Shows(AlchemyType tab) => IsOpened && shown == tab;

    /// <summary>Any of its tabs is a reason to open; without one the window says from when on it has some.</summary>
    public override bool CheckOpen()
    {
        bool open = Array.Exists(Tabs, tab => tab.IsOpen);
        if (!open) OpenLevelLimitManager.CheckOpenState(Function.Alchemy, isShowTips: true);
        return open;
    }

    // ---- opening

    public override void Init()
    {
        // The group's toggle has no entry in Tabs, so it is looked up separately.
        m_toggles[(int)AlchemyType.Alchemy] = FindInChild<UIToggle>(Side + "Alchemy");
        foreach (var tab in Tabs)
        {
            m_toggles[(int)tab.Type] = FindInChild<UIToggle>(tab.Toggle);
            // A page with a node gets its layout here, before it is first opened. The three
            // without one are put under pages by Choose instead.
            if (tab.Node != null) tab.Page().gameObject = FindChild(tab.Node);
        }
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdate);
        Listen(ForgeMode.Instance, DataUpdate);
    }

    public override void HandleAfterOpenView()
    {
        // Marks the stored results as stale, so that CheckHhhd below has them worked out again for
        // this opening.
        Mode.ChangeCheckState();
        gameObject!.LocalPosition = new(10, 0, gameObject.LocalPosition.Z);
        InitToggleClick();
        InitToggleActiveState();
        // Taken out and reset at once, so the next opening that names no tab starts with
        // strengthening. A tab whose Function is null is let through as asked; one with a function
        // that is shut gives way to the group.
        var asked = m_curAlchemyType;
        m_curAlchemyType = AlchemyType.Strengthen;
        // Has to come before Choose, because PickInGroup goes by the flags that are refreshed
        // here.
        CheckHhhd();
        // A tab that is shut would leave the window empty.
        Choose(TabOf(asked) is { Function: not null, IsOpen: false } ? AlchemyType.Alchemy : asked);
        hhhd_forge.Active = ForgeMode.Instance.ShowTips;
    }

    void InitToggleClick()
    {
        foreach (var toggle in m_toggles) toggle?.onChange = OnToggleChangedHandler;
    }

    void InitToggleActiveState()
    {
        foreach (var tab in Tabs) m_toggles[(int)tab.Type]!.Owner.Active = tab.IsOpen;
        m_toggles[(int)AlchemyType.Alchemy]!.Owner.Active = Array.Exists(Tabs, tab => tab is { InGroup: true, IsOpen: true });
        sideRow.Reposition();
        go_alchemyTog.Reposition();
    }

    public System.Collections.IEnumerator delayToChangeToggle(UIToggle toggle)
    {
        yield return null;
        toggle.startsOn = toggle.value = true;
    }

    // ---- tabs

    static Tab? TabOf(AlchemyType type) => Array.Find(Tabs, tab => tab.Type == type);

    void OnToggleChangedHandler(bool state)
    {
        // The toggle that goes off reports as well, and only the one that goes on counts. Its
        // place in m_toggles is its AlchemyType, 0 being the group.
        if (state) Choose((AlchemyType)Array.IndexOf(m_toggles, UIToggle.current));
    }

    /// <summary>The toggles follow in silence: a hidden one would tell nobody.</summary>
    [TextKeys("AlchemyView.Does", (int)AlchemyType.Strengthen, (int)AlchemyType.Refine)]
    [TextKeys("AlchemyView.Does", (int)AlchemyType.Forge, (int)AlchemyType.XingHen)]
    void Choose(AlchemyType type)
    {
        // Alchemy is resolved to a real tab here, so tab.Type below is never Alchemy. A type
        // without an entry, such as Decompose, or a group pick that finds nothing open leaves the
        // window as it was.
        if ((type == AlchemyType.Alchemy ? PickInGroup() : TabOf(type)) is not { } tab) return;
        (shown, go_Alchemy.Active) = (tab.Type, tab.InGroup);
        // Only tabs of the group are remembered, so a player who goes to forging and taps the
        // group again is back on the same tab.
        if (tab.InGroup) _curAlchemyType = tab.Type;
        hint.text = Word("AlchemyView.Does" + (int)tab.Type);
        // Refine lights slots 2 and 0, its own and the group's; Forge lights slot 4 alone.
        foreach (var (i, toggle) in m_toggles.Index())
            toggle?.Set(i == (int)tab.Type || i == (int)AlchemyType.Alchemy && tab.InGroup, notify: false);
        // The other pages close before the new one opens, so two never stand open together. The
        // chosen page is spared and simply opened again.
        ClosePages(tab);
        // Forging and blood gear need the parameter, and the pages with a layout of their own need
        // a parent before they open. The rest were placed by Init.
        switch (tab.Type)
        {
            case AlchemyType.Forge: m_forgeView.OpenTheView(param); break;
            case AlchemyType.BloodEquip:
                BloodEquipView.Instance.setParent(pages);
                BloodEquipView.Instance.OpenView(param, 1);
                break;
            case AlchemyType.ChuanSEquip:
                ChuanShiEquipView.Instance.setParent(pages);
                ChuanShiEquipView.Instance.OpenView();
                break;
            case AlchemyType.XingHen:
                StarEquipView.Instance.setParent(pages);
                StarEquipView.Instance.OpenView();
                break;
            default: tab.Page().OpenView(); break;
        }
        // The page may just have been made, with panels of its own.
        ViewManager.SetDepth(this);
    }

    /// <summary>The last one, or the first where something can be done, or the first that is open at all.</summary>
    Tab? PickInGroup()
    {
        (AlchemyType Type, bool IsWanted)[] order =
        [
            (_curAlchemyType, true), (AlchemyType.Strengthen, Mode.StrengthShowTip), (AlchemyType.Synthesis, Mode.UpEquipTips),
            (AlchemyType.UpQuality, Mode.UpQualityTips), (AlchemyType.Awaken, Mode.AwakenTips), (AlchemyType.Refine, Mode.RefineShowTip),
        ];
        // After a fresh opening _curAlchemyType is Alchemy, which has no entry, so the flags
        // decide. If UpEquipTips and RefineShowTip are both set, Synthesis wins because it stands
        // earlier.
        foreach (var (type, isWanted) in order)
            if (isWanted && TabOf(type) is { IsOpen: true } tab) return tab;
        // Not limited to the group: if all its tabs are shut but forging is open, this returns
        // forging.
        return Array.Find(Tabs, tab => tab.IsOpen);
    }

    static void ClosePages(Tab? kept)
    {
        foreach (var tab in Tabs)
            if (tab != kept && tab.Page() is { IsOpened: true } page) page.CloseView();
    }

    /// <summary>The main action is that of the page.</summary>
    public override void OnReturn()
    {
        if (shown is { } type) TabOf(type)?.Page().OnReturn();
    }

    // ---- red dots

    void DataUpdate(object sender, int code)
    {
        // The code is read together with its sender, since each mode has its own codes.
        if (sender is AlchemyMode && code == AlchemyMode.CheckHhhd) CheckHhhd();
        else if (sender is ForgeMode && code == ForgeMode.UPDATE_FORGE_INFO) hhhd_forge.Active = ForgeMode.Instance.ShowTips;
    }

    /// <summary>
    /// Reading ShowTips after a change makes AlchemyMode send CheckHhhd, which can lead back here.
    /// The mode has cleared its stale mark by then, so the second call gets the stored result and
    /// the chain ends.
    /// </summary>
    void CheckHhhd()
    {
        // The first one works the others out.
        hhhd_Alchemy.Active = Mode.ShowTips;
        (hhhd_refine.Active, hhhd_qianghua.Active, hhhd_synthesis.Active) = (Mode.RefineShowTip, Mode.StrengthShowTip, Mode.UpEquipTips);
        (hhhd_upQuality.Active, hhhd_awaken.Active) = (Mode.UpQualityTips, Mode.AwakenTips);
        // One of the three conditions is enough. These two dots ask other modes and are read again
        // whenever the rest are.
        hhhd_upBloodEquip.Active = BloodMode.Instance is { CompoundHHHD: true } or { CanStren: true } or { HasePosHHHD: true };
        hhhd_chuanshi.Active = ChuanShiEquipMode.Instance.ChuanShiEuipHHHD();
    }

    /// <summary>
    /// Forgets the tab of the group, so the next opening can follow the red dots, and closes the
    /// open page and the result window along with this one.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (_curAlchemyType, shown) = (AlchemyType.Alchemy, null);
        if (SynthesisTips.Instance.IsOpened) SynthesisTips.Instance.CloseView();
        ClosePages(null);
        base.HandleBeforeCloseView();
    }

    /// <summary>Its pages stand in its layout and end with it.</summary>
    public override void Clear()
    {
        // This includes the pages with a layout of their own, since Choose puts them under this
        // window.
        foreach (var tab in Tabs) tab.Page().Clear();
        base.Clear();
    }
}
