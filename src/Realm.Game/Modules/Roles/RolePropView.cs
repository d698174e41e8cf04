/*
 * Shows the local player's figure, worn equipment and attributes, read from MeVo and RoleMode.
 * Init collects the labels and lays out the blocks once, and HandleAfterOpenView then fills
 * everything. After that, changes arrive in two ways: UpdateRoleInfoHander and
 * UpdateRoleHeadChange react to notices, while Update compares a snapshot of the bar values each
 * time it runs. The figure is owned here and must be disposed before another is made or the view
 * closes. The shared EquipList may be lodged under equipPlace, and is closed from here only while
 * it hangs there.
 */
using System.Globalization;

namespace Realm.Game.Modules.Roles;

/// <summary>
/// The attributes of the player: at the left a figure that can be turned, with what it wears around it; at the right what counts at
/// a glance, or everything. An attribute's line, and the label of its value, are named after its number.
/// </summary>
public sealed class RolePropView : BaseView<RolePropView>
{
    /// <summary>
    /// Slot nodes are named slot1 to slot10 and stand for equipment positions 1 to 10, while the
    /// array counts from 0.
    /// </summary>
    const int Slots = 10;
    /// <summary>A block of details takes so much height, and so much more for each of its lines.</summary>
    const int BlockHeight = 158, LineHeight = 27, GroundMargin = 20;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("left")]                              SceneObject ownFigure;
    [Child("left/diban")]                        UITextureLoader load;
    [Child("left/btn_headIcon")]                 Button btn_headIcon;
    [Child("left/btn_headIcon/sp_icon")]         HeadSpriteIcon sp_headIcon;
    [Child("left/btn_headIcon/hhhd")]            SceneObject headHHHd;
    [Child("left/name/name")]                    UILabel lab_name;
    [Child("left/name/btn")]                     Button btn_rename;
    [Child("left/role")]                         UIWidget role;
    [Child("left/role")]                         UIDragRotate spin;
    [Child("left/role/stand")]                   SceneObject stand;
    [Child("left/rate/value")]                   UILabel lab_fight;
    [Child("equipList")]                         SceneObject equipPlace;
    [Child("right/function/left")]               UIToggle togBase;
    [Child("right/function/right")]              UIToggle togDetailed;
    [Child("right/baseAttr")]                    SceneObject baseAttr;
    [Child("right/baseAttr/roleInfo/lvl")]       UILabel lab_lvl;
    [Child("right/baseAttr/roleInfo/jobName")]   UILabel lab_job;
    [Child("right/baseAttr/barAttr/god_title")]  UILabel lab_god_title;
    [Child("right/baseAttr/barAttr/moer_exp")]   public UILabel lan_moreExp;
    [Child("right/baseAttr/barAttr/grid")]       UIGrid barGrid;
    [Child("right/baseAttr/briefAttr/grid")]     UIGrid briefGrid;
    [Child("right/detailedDrag")]                SceneObject detailedDrag;
    [Child("right/detailedAttr")]                SceneObject detailedAttr;
    [Child("right/detailedAttr/ordinAttr")]      SceneObject ordinAttr;
    [Child("right/detailedAttr/advanceAttr")]    SceneObject advanceAttr;
    [Child("right/detailedAttr/advanceAttr/bg")] UIWidget advanceGround;
    [Child("right/detailedAttr/rareAttr")]       SceneObject rareAttr;
    [Child("right/worldleveltip")]               SceneObject worldLevelObj;
    [Child("right/worldleveltip/bg")]            Button btn_worldLevel;

    /// <summary>
    /// The lists hold value labels, whose owner's name tells which attribute belongs in them. Entry
    /// i of barAttrList shares its row with entry i of sldList.
    /// </summary>
    readonly List<UILabel> barAttrList = [], briefAttrList = [], ordinAttrList = [], advanceAttrList = [], rareAttrList = [];
    readonly List<UISlider> sldList = [];
    readonly ItemContainer[] slots = new ItemContainer[Slots];
    RoleDisplay? roleDisplay;
    (ulong, ulong, uint, uint, ulong, ulong, long) barsShown;

    static MeVo Me => MeVo.instance;
    /// <summary>
    /// The values that Update watches. Tuples compare by value, so one differing member is enough
    /// to redraw the bars; a bar value added here must also be added to the type of barsShown.
    /// </summary>
    static (ulong, ulong, uint, uint, ulong, ulong, long) Bars => (Me.CurHp, Me.Hp, Me.CurMp, Me.Mp, Me.exp, Me.expFull, Me.vigour);

    // ---- set-up

    public override void Init()
    {
        sldList.Clear();
        AttributeSheet.Collect(barGrid.Owner, barAttrList);
        // SetBar uses one index for label and slider, so this loop must yield the rows in the same
        // order as Collect yields their labels.
        foreach (var row in barGrid.Owner.Children) sldList.Add(row.Find("slider")!.Get<UISlider>()!);
        AttributeSheet.Collect(briefGrid.Owner, briefAttrList);
        AttributeSheet.Collect(ordinAttr, ordinAttrList);
        AttributeSheet.Collect(advanceAttr, advanceAttrList);
        AttributeSheet.Collect(rareAttr, rareAttrList);
        // The order matters: the rare block is placed from the position of the advanced one, which
        // must have been moved by then.
        PlaceBelow(ordinAttr, advanceAttr);
        PlaceBelow(advanceAttr, rareAttr);
        // The cell height is cut to a whole number before multiplying: 6 lines in cells of 27 give
        // 6 * 27 + 20 = 182.
        advanceGround.height = advanceAttrList.Count * (int)advanceAttr.Find("grid")!.Get<UIGrid>()!.cellHeight + GroundMargin;

        for (int i = 0; i < Slots; i++) slots[i] = FindChild($"left/slot{i + 1}")!.GetOrAdd<ItemContainer>().initContainer();
        togBase.onChange = OnBase;
        togDetailed.onChange = OnDetailed;
        btn_headIcon.onClick = OnHeadIconBtnClick;
        btn_rename.onClick = OnEditName;
        btn_worldLevel.onClick = _ => worldLevelObj.Active = false;
    }

    /// <summary>
    /// Moves the lower block down by the height of the upper: with 4 lines that is 158 + 27 * 4 =
    /// 266. Children of the grid are counted, so the lines must exist before this is called.
    /// </summary>
    static void PlaceBelow(SceneObject upper, SceneObject lower) =>
        lower.LocalPosition = upper.LocalPosition - Vector3.UnitY * (BlockHeight + LineHeight * upper.Find("grid")!.ChildCount);

    // ---- opening and closing

    public override void RegisterUpdateHandler()
    {
        Listen(RoleMode.Instance, UpdateRoleInfoHander);
        Listen(RoleMode.Instance, UpdateRoleHeadChange);
        Listen(RoleHeadIconModel.Instance, UpdateRoleHeadChange);
        // Removing a handler that is not attached does nothing, so taking it off first keeps a
        // repeated registration from calling it twice for each change.
        Me.DataUpdated -= UpdateRoleInfoHander;
        Me.DataUpdated += UpdateRoleInfoHander;
    }

    public override void HandleAfterOpenView()
    {
        // showRolePropEquipList may have hidden the figure during an earlier opening.
        ownFigure.Active = true;
        togBase.ForceOn();
        showRole();
        ShowWorn();
        ShowProperty();
        UpdateheadHHHd();
        load.Load();
    }

    public override void CancelUpdateHandler()
    {
        // This handler was attached directly to MeVo's event and not through Listen, so it is
        // detached by hand, too.
        Me.DataUpdated -= UpdateRoleInfoHander;
        base.CancelUpdateHandler();
    }

    public override void HandleBeforeCloseView()
    {
        DropFigure();
        // The list is shared with other windows; it is closed only when it hangs in this view, and
        // otherwise left to its present host.
        if (EquipList.Instance is { IsOpened: true } list && list.gameObject?.Parent == equipPlace) list.CloseView();
        base.HandleBeforeCloseView();
    }

    /// <summary>The list of equipment, when its own window has let go of it, takes the place of the figure.</summary>
    public void showRolePropEquipList()
    {
        // Does nothing while this view is closed or hidden, so the list is not pulled into a place
        // that cannot be seen.
        if (!IsOpened || gameObject is not { ActiveInTree: true }) return;
        ownFigure.Active = false;
        EquipList.Instance.setParent(equipPlace, EquipList.OpenMode.RoleViewMode);
        ViewManager.UnRegister(EquipList.Instance);
        EquipList.Instance.OpenView();
    }

    public override void Clear()
    {
        // A list still lodged here is taken out before base.Clear runs. With its parent gone the
        // test in HandleBeforeCloseView no longer matches, so the list is closed here.
        if (isInited && EquipList.Instance.gameObject is { } list && list.Parent == equipPlace)
        {
            list.SetParent(null);
            IsOpened = false;
            EquipList.Instance.CloseView();
        }
        base.Clear();
    }

    void UpdateRoleInfoHander(object sender, int code)
    {
        // Codes are plain numbers that different senders may share, so the sender's type is
        // matched along with the code. Only the break notice is accepted from either source.
        switch (sender, code)
        {
            case (RoleMode, RoleMode.UPDATE_ROLE_ATTR): ShowProperty(); break;
            // The figure wears the equipment, so a change of equipment rebuilds it as well as the
            // slots.
            case (RoleMode, RoleMode.UPDATE_EQUIP):
                showRole();
                ShowWorn();
                break;
            case (_, RoleMode.UPDATE_BREAK_INFO): ShowLevel("RolePropView_2700"); break;
            case (MeVo, MeVo.DATA_NAME_CHANGE): lab_name.SetLiteral(Me.Name ?? ""); break;
        }
    }

    /// <summary>
    /// Registered with two sources: RoleMode reports an uploaded picture, RoleHeadIconModel a
    /// change of the hint on the head button.
    /// </summary>
    void UpdateRoleHeadChange(object sender, int code)
    {
        if (sender is RoleMode && code == RoleMode.Update_AVATAR_UPLOAD) ShowRoleHeadIcon();
        else if (sender is RoleHeadIconModel && code == RoleHeadIconModel.UPDATE_HEADICON_HHHD) UpdateheadHHHd();
    }

    /// <summary>HP, MP and experience go up and down without a word.</summary>
    public override void Update()
    {
        base.Update();
        // UpdateBarAttr stores the new snapshot, so a change causes one redraw and not one on
        // every call.
        if (barsShown != Bars) UpdateBarAttr();
    }

    // ---- the figure

    public void showRole()
    {
        // This runs on opening and again at each change of equipment; without dropping the old
        // figure first, a second would be made on the same stand.
        DropFigure();
        ShowRoleHeadIcon();
        lab_name.SetLiteral(Me.Name ?? "");
        ShowLevel("RolePropView_2800");
        roleDisplay = DisplayCreater.CloneMe(stand, Vector3.Zero, spin, scale: 120, angle: 165, widget: role);
        roleDisplay.PlayShowAnimation();
    }

    /// <summary>
    /// The field is emptied after disposal, so a further call, such as closing after a rebuild has
    /// failed, finds nothing to dispose.
    /// </summary>
    void DropFigure()
    {
        roleDisplay?.Dispose();
        roleDisplay = null;
    }

    void ShowRoleHeadIcon() => sp_headIcon.SetInfo(Me.Id, Me.job, Me.ChangeJobLevel, Me.custom_icon, isRect: true, sex: Me.sex);
    void UpdateheadHHHd() => headHHHd.SetActive_EX(RoleHeadIconModel.Instance.ShowTips);

    /// <summary>
    /// The key names the words put before the level; it is used only while ChangeJobLevel is 0.
    /// </summary>
    void ShowLevel(string key)
    {
        // For whoever has changed the job the level brings its own words along.
        lab_lvl.text = (Me.ChangeJobLevel == 0 ? Word(key) : "") + VoUtils.GetRoleLevel();
        VoUtils.setJobName(lab_job, Me.job, Me.ChangeJobLevel, "", "");
    }

    void ShowWorn()
    {
        for (int i = 0; i < Slots; i++)
        {
            // Index 0 asks for position 1, which belongs to the node slot1.
            var worn = RoleMode.Instance.getEquipByPos((uint)i + 1, RoleMode.Instance.curSet);
            // The "place" node is visible only while nothing is worn at the position.
            slots[i].Owner.Find("place")?.SetActive_EX(worn == null);
            if (worn == null)
            {
                // Without this, a piece that was taken off would remain in its slot after the
                // refresh.
                slots[i].Clear();
                continue;
            }
            slots[i].equiptTipsState = EquiptTipsState.EquipListShow;
            slots[i].setGoods(worn.goodsId, worn.id);
            slots[i].updateGoodsSprite();
        }
    }

    // ---- attributes

    public void ShowProperty()
    {
        lab_fight.text = Me.fightPoint.ToString("N0", CultureInfo.InvariantCulture);
        UpdateBaseAttr();
        UpdateDetailedAttr();
    }

    void UpdateBaseAttr()
    {
        UpdateBarAttr();
        UpdateTxtAttr(briefAttrList);
    }

    void UpdateDetailedAttr()
    {
        UpdateTxtAttr(ordinAttrList);
        UpdateTxtAttr(advanceAttrList);
        UpdateTxtAttr(rareAttrList);
    }

    void UpdateBarAttr()
    {
        // The snapshot is taken here and not in Update, so a redraw through ShowProperty or the
        // tab also counts as shown.
        barsShown = Bars;
        // Rows are told apart by the name of the label's owner, not by their order; a row with
        // another name keeps its text and slider.
        for (int i = 0; i < barAttrList.Count; i++)
            switch (barAttrList[i].Owner.Name)
            {
                case "1": SetBar(i, Me.CurHp, Me.Hp); break;
                case "2": SetBar(i, Me.CurMp, Me.Mp); break;
                case "vigour": SetBar(i, (ulong)Me.vigour, (ulong)Me.vigourFull); break;
                case "exp": SetBar(i, Me.exp, Me.expFull); break;
            }
        // The mark needs both a full experience bar and the grade seal.
        lab_god_title.Owner.SetActive_EX(Me.exp >= Me.expFull && ChangeJobTaskModel.Instance.IsGradeSeal);
    }

    void SetBar(int index, ulong current, ulong total)
    {
        // A value above its total, such as 120 of 100, gets a colour tag around the current number
        // only.
        barAttrList[index].text = current > total ? $"[5DDC1A]{current}[-]/{total}" : $"{current}/{total}";
        // A total of 0 gives an empty bar instead of a division by zero. The cast comes before the
        // division because whole numbers would turn 30 / 120 into 0 and not 0.25.
        sldList[index].value = total == 0 ? 0 : (float)current / total;
    }

    static void UpdateTxtAttr(List<UILabel> values) => AttributeSheet.Write(values, GetAttrValue);

    /// <summary>
    /// Attack range and defence come from MeVo's own properties, attack being a pair of numbers;
    /// other ids are looked up and formatted by VoUtils.
    /// </summary>
    static string GetAttrValue(int id) => id switch
    {
        AttributeSheet.AttackRange => $"{Me.AttMin:N0} - {Me.AttMax:N0}",
        AttributeSheet.Defence => Me.Def.ToString("N0", CultureInfo.InvariantCulture),
        _ => VoUtils.GetAttrValue(id, 0, Me.GetAttrValueById(id)),
    };

    // ---- clicks

    void OnBase(bool state)
    {
        // Values are refreshed only for the tab being switched on, as its block is about to be
        // seen.
        if (state) UpdateBaseAttr();
        ShowBlock(state);
    }

    void OnDetailed(bool state)
    {
        if (state) UpdateDetailedAttr();
        // The state is inverted so that both toggles agree: base going on and detailed going off
        // each call ShowBlock(true), whichever reports first.
        ShowBlock(!state);
    }

    void ShowBlock(bool brief) => (baseAttr.Active, detailedAttr.Active, detailedDrag.Active) = (brief, !brief, !brief);

    void OnHeadIconBtnClick(SceneObject go) => RoleHeadSelectView.Instance.OpenView();
    void OnEditName(SceneObject go) => ChangeNameControl.Instance.OpenChangeMeNameView();

    public void UseOrGetVigor(SceneObject? go)
    {
        // The lookup turns the kind of goods into the id of a stack the player holds, which is
        // what UseGoods takes. An id of 0 means there is none, and the guide to getting some opens
        // instead.
        if (GoodsMode.Instance.GetIdByGoodsId(GoodsConst.VIGOUR_GOODS_ID) is not 0 and var stack) GoodsControl.Instance.UseGoods(stack, "");
        else GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.VIGOUR_GOODS_ID);
    }
}
