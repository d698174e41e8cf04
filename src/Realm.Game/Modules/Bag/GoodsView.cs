using Realm.Engine.Motion;
using BagCategory = Realm.Game.Modules.Bag.GoodsMode.BagCategory;

namespace Realm.Game.Modules.Bag;

/// <summary>The bag: what lies in it, by kinds, beside what the player wears.</summary>
public sealed partial class GoodsView : BaseView<GoodsView>
{
    const int CellsInAll = 120, LeastCells = 25, Columns = 5, CellsPerStep = 10;

    public override string url => "UI/Bag/BagView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsHideMainView => true;
    public override bool IsShowMoney => true;
    public override int panelID => 1;

    [Child("bag/scrollPanent/content")]      UIScrollView scroll;
    [Child("bag/scrollPanent/content/grid")] UIGrid grid;
    [Child("bag/scrollPanent/item")]         SceneObject template;
    [Child("bag/bag_use_info")]              UILabel bagUseInfo;
    [Child("bag/btn_sort")]                  Button btn_sort;
    [Child("bag/function/ckb_item")]         UIToggle ckb_item;
    [Child("bag/function/ckb_equip")]        UIToggle ckb_equip;
    [Child("bag/function/ckb_book")]         UIToggle ckb_book;
    [Child("bag/function/ckb_debris")]       UIToggle? ckb_debris;

    /// <summary>The toggles by <see cref="BagCategory"/>.</summary>
    public readonly UIToggle?[] bagToggles = new UIToggle?[(int)BagCategory.MaxFlag];

    /// <summary>What was chosen last; the windows about a single item ask for it.</summary>
    public PGoods? currentGoods;

    BagCategory currentShowedCategory = BagCategory.All;
    readonly List<PGoods> shown = [];
    bool isFirst = true;

    // ---- opening

    /// <summary>On a kind of goods.</summary>
    public void OpenViewByBagCategory(BagCategory bagCategory, byte set)
    {
        if (!OpenLevelLimitManager.CheckOpenState(panelID, true)) return;
        currentShowedCategory = bagCategory;
        OpenView();
    }

    public override void Init()
    {
        (bagToggles[(int)BagCategory.Item], bagToggles[(int)BagCategory.Debris]) = (ckb_book, ckb_debris);
        (bagToggles[(int)BagCategory.Equip], bagToggles[(int)BagCategory.All]) = (ckb_equip, ckb_item);
        foreach (var toggle in bagToggles) toggle?.onChange = OnToggleChanged;
        btn_sort.onClick = OnSortBtnClick;
        template.Active = false;
        InitWorn();
    }

    public override void RegisterUpdateHandler()
    {
        GoodsMode.Instance.dataUpdated += GoodsUpdated;
        RoleMode.Instance.dataUpdated += RoleUpdated;
    }

    public override void HandleAfterOpenView()
    {
        isFirst = true;
        GoodsMode.Instance.mergeGoodsId = 0;
        ShowWorn();
        // The toggle fills the grid when it changes; one that stands already does not.
        if (bagToggles[(int)currentShowedCategory] is { value: false } toggle) toggle.value = true;
        else ShowCategory();
    }

    void GoodsUpdated(object sender, int code)
    {
        switch (code)
        {
            case GoodsMode.UPDATE_GOODS or GoodsMode.UPDATE_EQUIP_FIGHT:
                UpdateBagUseInfo();
                UpdateGoodsInfo();
                break;
            case GoodsMode.UPDATE_BAG_COUNT:
                UpdateBagUseInfo();
                break;
        }
    }

    void RoleUpdated(object sender, int code)
    {
        if (code != RoleMode.UPDATE_EQUIP) return;
        ShowWorn();
        UpdateGoodsInfo();
    }

    // ---- kinds of goods

    void OnToggleChanged(bool on)
    {
        int category = Array.FindIndex(bagToggles, toggle => toggle is { value: true });
        if (!on || category < 0 || !IsOpened) return;
        currentShowedCategory = (BagCategory)category;
        GoodsDetailView.Instance.CloseView();
        GoodsMode.Instance.mergeGoodsId = 0;
        ShowCategory();
    }

    void ShowCategory()
    {
        scroll.ResetPosition();
        UpdateBagUseInfo();
        UpdateGoodsInfo();
    }

    public void UpdateBagUseInfo()
    {
        if (bagUseInfo.Alive() && IsOpened)
            bagUseInfo.text = $"{GoodsMode.Instance.GetPGoodsByCategory(currentShowedCategory).Count} / {GoodsMode.Instance.capacity}";
    }

    /// <summary>Fills the grid anew. Cells that show the same record as before stay as they are.</summary>
    public void UpdateGoodsInfo()
    {
        if (!isInited || !IsOpened) return;
        shown.Clear();
        foreach (var goods in GoodsMode.Instance.GetPGoodsByCategory(currentShowedCategory).Values)
            if (currentShowedCategory != BagCategory.All || IsWorthSeeing(goods)) shown.Add(goods);
        shown.Sort(SortFunc);
        int cells = currentShowedCategory == BagCategory.All ? Math.Max(shown.Count, CellsInAll)
            : Math.Max(LeastCells, (shown.Count + Columns - 1) / Columns * Columns);
        GameUtils.CreateItemrenders<BagItemView, PGoods>(grid, shown, ShowCell, template, CellsPerStep, cells, OnBuilt);
        var call = updateCallback;
        updateCallback = null;
        call?.Invoke();
    }

    /// <summary>Among all goods, equipment that is no gain would only be in the way; it has a page of its own.</summary>
    static bool IsWorthSeeing(PGoods goods) =>
        !GoodsConst.IsEquip(goods.goodsId)
        || goods.type == (int)GoodsConst.EquipType.WingEquip
        || BaseDataMgr.instance.getEquipVo(goods.goodsId) is { color: > 4 } or { type: (int)GoodsConst.EquipType.Badge }
        || GoodsConst.CompareOnBodyEquipt(goods);

    void ShowCell(BagItemView cell, PGoods? goods, int index)
    {
        cell.UpdateData(goods);
        cell.OnClickHandler = ShowRightTips;
        cell.pos = index + 1;
        cell.Owner.Name = cell.pos.ToString(System.Globalization.CultureInfo.InvariantCulture);
    }

    void OnBuilt()
    {
        if (!isFirst) return;
        isFirst = false;
        scroll.ResetPosition();
    }

    // ---- order

    /// <summary>Inherited pieces first, then those from the abyss, of a suit, ordinary ones, and wing equipment.</summary>
    static int GetSortNum(PGoods goods) =>
        goods.type == (int)GoodsConst.EquipType.ChuanSEquip ? 20
        : Abyss(goods) != 0 ? 18
        : goods.trans != 0 ? 16
        : !GoodsConst.IsEquip(goods.goodsId) ? 10
        : goods.type != (int)GoodsConst.EquipType.WingEquip ? 14 : 12;

    static int Abyss(PGoods goods) => int.TryParse(goods.GetExData("abyss")?.ToString(), out int value) ? value : 0;
    static int GetAbyssTransfer(PGoods goods) => Abyss(goods) / 10000 % 10;

    int SortFunc(PGoods a, PGoods b)
    {
        if (currentShowedCategory != BagCategory.Equip) return a.pos.CompareTo(b.pos);
        int kind = GetSortNum(a), order = GetSortNum(b).CompareTo(kind);
        if (order == 0 && BaseDataMgr.instance.getEquipVo(a.goodsId) is { } left && BaseDataMgr.instance.getEquipVo(b.goodsId) is { } right)
            order = kind switch
            {
                16 => SuitTransfer(b).CompareTo(SuitTransfer(a)),
                18 => GetAbyssTransfer(b).CompareTo(GetAbyssTransfer(a)),
                _ when left.color != right.color => right.color.CompareTo(left.color),
                12 => right.grade.CompareTo(left.grade),
                _ => Stars(right).CompareTo(Stars(left)),
            };
        return order != 0 ? order : a.pos.CompareTo(b.pos);

        static int SuitTransfer(PGoods goods) => BaseDataMgr.instance.GetDataById<SysEquipSuit>(goods.trans)?.transfer ?? 0;
        static uint Stars(SysEquipVo equip) => equip.star is [var count, ..] ? count : 0;
    }

    // ---- taps

    /// <summary>Explains what was tapped, with what can be done with it.</summary>
    void ShowRightTips(BagItemView cell)
    {
        if (cell.pGoods is not { } goods) return;
        currentGoods = goods;
        GoodsDetailView.Instance.OpenView(cell.Owner.Position, null);
    }

    void OnSortBtnClick(SceneObject sender)
    {
        GoodsControl.Instance.ReqSort(0);
        foreach (uint id in GoodsMode.Instance.AllDic.Keys)
            if (!GoodsControl.Instance.HasGoodsInfo.Contains(id)) GoodsControl.Instance.HasGoodsInfo.Add(id);
    }

    // ---- closing

    public override void HandleBeforeCloseView()
    {
        GoodsDetailView.Instance.CloseView();
        GoodsSellView.Instance.CloseView();
        currentShowedCategory = BagCategory.All;
        HideWorn();
        GoodsControl.Instance.ReqSort(0);
        base.HandleBeforeCloseView();
    }

    public override void CancelUpdateHandler()
    {
        GoodsMode.Instance.dataUpdated -= GoodsUpdated;
        RoleMode.Instance.dataUpdated -= RoleUpdated;
        base.CancelUpdateHandler();
    }
}
