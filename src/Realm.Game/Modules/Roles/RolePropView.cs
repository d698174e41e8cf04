using System.Globalization;

namespace Realm.Game.Modules.Roles;

/// <summary>
/// The attributes of the player: at the left a figure that can be turned, with what it wears around it; at the right what counts at
/// a glance, or everything. An attribute's line is named after its number.
/// </summary>
public sealed class RolePropView : BaseView<RolePropView>
{
    const int Slots = 10, Defence = 34, AttackRange = 35;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("left/name/name")] UILabel lab_name;
    [Child("left/role")] UIWidget role;
    [Child("left/role/stand")] SceneObject stand;
    [Child("left/rate/value")] UILabel lab_fight;
    [Child("right/function/left")] UIToggle togBase;
    [Child("right/function/right")] UIToggle togDetailed;
    [Child("right/baseAttr")] SceneObject baseAttr;
    [Child("right/baseAttr/roleInfo/lvl")] UILabel lab_lvl;
    [Child("right/baseAttr/roleInfo/jobName")] UILabel lab_job;
    [Child("right/baseAttr/barAttr/grid")] SceneObject barGrid;
    [Child("right/baseAttr/briefAttr/grid")] SceneObject briefGrid;
    [Child("right/detailedAttr")] SceneObject detailedAttr;
    [Child("right/detailedAttr/ordinAttr/grid")] SceneObject ordinGrid;
    [Child("right/detailedAttr/advanceAttr/grid")] SceneObject advanceGrid;

    readonly List<(string Name, UILabel Value, UISlider Bar)> bars = [];
    readonly List<(int Id, UILabel Value)> briefAttrList = [], detailedAttrList = [];
    readonly ItemContainer[] slots = new ItemContainer[Slots];
    readonly SceneObject?[] places = new SceneObject?[Slots];
    RoleDisplay? roleDisplay;
    (ulong, ulong, uint, uint, ulong, ulong) barsShown;

    static MeVo Me => MeVo.instance;

    // ---- set-up

    public override void Init()
    {
        bars.Clear();
        foreach (var row in barGrid.Children)
            bars.Add((row.Name, row.Find("slider/value")!.Get<UILabel>()!, row.Find("slider")!.Get<UISlider>()!));
        Collect(briefGrid, briefAttrList, true);
        Collect(ordinGrid, detailedAttrList, true);
        Collect(advanceGrid, detailedAttrList, false);
        for (int i = 0; i < Slots; i++)
        {
            var slot = FindChild($"left/slot{i + 1}")!;
            slots[i] = slot.GetOrAdd<ItemContainer>().initContainer();
            places[i] = slot.Find("place");
        }
        togBase.onChange = OnBase;
        togDetailed.onChange = OnDetailed;
    }

    /// <summary>The lines of a block; their names come from the table of attributes.</summary>
    static void Collect(SceneObject grid, List<(int, UILabel)> list, bool anew)
    {
        if (anew) list.Clear();
        foreach (var row in grid.Children)
        {
            if (!int.TryParse(row.Name, CultureInfo.InvariantCulture, out int id)) continue;
            row.Find("name")!.Get<UILabel>()!.text = VoUtils.GetRoleAttr(id);
            list.Add((id, row.Find("value")!.Get<UILabel>()!));
        }
    }

    // ---- opening and closing

    public override void RegisterUpdateHandler()
    {
        RoleMode.Instance.dataUpdated += UpdateRoleInfoHander;
        Me.DataUpdated += UpdateRoleInfoHander;
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        togBase.ForceOn();
        showRole();
        ShowWorn();
        ShowProperty();
    }

    public override void CancelUpdateHandler()
    {
        RoleMode.Instance.dataUpdated -= UpdateRoleInfoHander;
        Me.DataUpdated -= UpdateRoleInfoHander;
        base.CancelUpdateHandler();
    }

    public override void HandleBeforeCloseView()
    {
        DropFigure();
        base.HandleBeforeCloseView();
    }

    void UpdateRoleInfoHander(object sender, int code)
    {
        if (sender is RoleMode)
        {
            if (code == RoleMode.UPDATE_ROLE_ATTR) ShowProperty();
            else if (code == RoleMode.UPDATE_EQUIP)
            {
                showRole();
                ShowWorn();
            }
        }
        else if (code == MeVo.DATA_NAME_CHANGE) lab_name.SetLiteral(Me.Name ?? "");
        if (code == RoleMode.UPDATE_BREAK_INFO) ShowLevel();
    }

    /// <summary>HP, MP and experience go up and down without a word.</summary>
    public override void Update()
    {
        base.Update();
        if (barsShown != (Me.CurHp, Me.Hp, Me.CurMp, Me.Mp, Me.exp, Me.expFull)) UpdateBaseAttr();
    }

    // ---- the figure

    public void showRole()
    {
        DropFigure();
        lab_name.SetLiteral(Me.Name ?? "");
        ShowLevel();
        roleDisplay = DisplayCreater.CloneMe(stand, Vector3.Zero, role.Owner.Get<UIDragRotate>(), scale: 120, angle: 165, widget: role);
        roleDisplay.PlayShowAnimation();
    }

    void DropFigure()
    {
        roleDisplay?.Dispose();
        roleDisplay = null;
    }

    void ShowLevel()
    {
        lab_lvl.text = Word("RolePropView_2800") + VoUtils.GetRoleLevel();
        VoUtils.setJobName(lab_job, Me.job, Me.ChangeJobLevel, "", "");
    }

    void ShowWorn()
    {
        for (int i = 0; i < Slots; i++)
        {
            var worn = RoleMode.Instance.getEquipByPos((uint)i + 1, RoleMode.Instance.curSet);
            places[i]?.SetActive_EX(worn == null);
            if (worn == null)
            {
                slots[i].Clear();
                continue;
            }
            slots[i].equiptTipsState = EquiptTipsState.EquipListShow;
            slots[i].setGoods(worn.goodsId, worn.id);
            slots[i].updateGoodsSprite();
        }
    }

    // ---- attributes

    void OnBase(bool state)
    {
        if (state) UpdateBaseAttr();
        ShowBlock(state);
    }

    void OnDetailed(bool state)
    {
        if (state) UpdateDetailedAttr();
        ShowBlock(!state);
    }

    void ShowBlock(bool brief) => (baseAttr.Active, detailedAttr.Active) = (brief, !brief);

    public void ShowProperty()
    {
        lab_fight.text = Me.fightPoint.ToString("N0", CultureInfo.InvariantCulture);
        UpdateBaseAttr();
        UpdateDetailedAttr();
    }

    void UpdateBaseAttr()
    {
        barsShown = (Me.CurHp, Me.Hp, Me.CurMp, Me.Mp, Me.exp, Me.expFull);
        foreach (var (name, value, bar) in bars)
        {
            var (current, total) = name switch
            {
                "1" => (Me.CurHp, Me.Hp),
                "2" => (Me.CurMp, Me.Mp),
                "exp" => (Me.exp, Me.expFull),
                _ => (0ul, 0ul),
            };
            value.text = current > total ? $"[5DDC1A]{current}[-]/{total}" : $"{current}/{total}";
            bar.value = total == 0 ? 0 : (float)current / total;
        }
        foreach (var (id, value) in briefAttrList) value.text = GetAttrValue(id);
    }

    void UpdateDetailedAttr()
    {
        foreach (var (id, value) in detailedAttrList) value.text = GetAttrValue(id);
    }

    static string GetAttrValue(int id) => id switch
    {
        AttackRange => $"{Me.AttMin} - {Me.AttMax}",
        Defence => Me.Def.ToString(CultureInfo.InvariantCulture),
        _ => VoUtils.GetAttrValue(id, 0, Me.GetAttrValueById(id)),
    };
}
