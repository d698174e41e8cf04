/*
 * Lets the player pick spare pet pieces and requests their destruction, showing beforehand how
 * much Polish they would give back. Opening fills AllDataList from PetEquiptMode, then switches on
 * the first toggles, whose handler picks pieces by quality. Toggles and taps both go through
 * Choose, which keeps SelectList and addExp in step, and ShowSelection then brings cells and
 * button in line. The request changes nothing here by itself: the selection is cleared or pruned
 * when PetEquiptMode reports a change.
 */
namespace Realm.Game.Modules.Pets.Equip;

/// <summary>Destroys spare pieces for what strengthening costs. The two lowest qualities are chosen from the start.</summary>
public sealed class PetEquiptRemoveTipsView : BaseView<PetEquiptRemoveTipsView>
{
    const int ChosenFromTheStart = 2;
    const uint BagSize = 1107;

    public override string url => "UI/Pet/PetEquiptRemoveTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool isDestroy => true;
    public override bool CanCloseByMask => true;

    /// <summary>One for each quality from green on.</summary>
    [Child("toggles")]         SceneObject toggles;
    [Child("exp")]             UILabel lab_exp;
    [Child("exp/add")]         UILabel lab_add;
    [Child("count")]           UILabel lab_count;
    [Child("items/sc_")]       UIScrollView sc_;
    [Child("items/sc_/grid_")] UIGrid grid_;
    [Child("btn_remove")]      Button btn_remove;

    public List<PGoods> AllDataList = [];
    /// <summary>
    /// Holds piece ids, not records, so a choice outlasts a reload of AllDataList. The cells read
    /// it too, through Instance.
    /// </summary>
    public readonly List<uint> SelectList = [];
    ulong _addExp;

    SysMiscClient? miscClient => field ??= BaseDataMgr.instance.GetDataById<SysMiscClient>(BagSize);
    IEnumerable<UIToggle> Tabs => toggles.Children.Select(tab => tab.Get<UIToggle>()!);

    public ulong addExp
    {
        get => _addExp;
        set
        {
            _addExp = value;
            lab_add.text = $"+{value:N0}";
        }
    }

    public override void Init()
    {
        btn_remove.onClick = OnClickRemove;
        foreach (var tab in Tabs) tab.onChange = OnTabChange;
    }

    public override void RegisterUpdateHandler() => Listen(PetEquiptMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ShowExp();
        // The list has to be filled before the toggles go on, because OnTabChange picks from
        // AllDataList.
        SetItemsInfo(reset: true);
        foreach (var tab in Tabs.Take(ChosenFromTheStart)) tab.ForceOn();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == PetEquiptMode.UPDATE_GOODSVIRTUAL)
        {
            ShowExp();
            Unselect();
        }
        else if (code == PetEquiptMode.UPDATE_EEQUIPBAG) SetItemsInfo(reset: false);
    }

    void ShowExp() => lab_exp.text = PetEquiptMode.Instance.PolishOwned.ToString("N0");

    void Unselect()
    {
        SelectList.Clear();
        addExp = 0;
        // Without notify: false OnTabChange would run for the toggles being cleared.
        foreach (var tab in Tabs) tab.Set(false, notify: false);
        ShowSelection();
    }

    void SetItemsInfo(bool reset)
    {
        AllDataList = PetEquiptMode.Instance.PetEquipList;
        // Lowest quality comes first, then the higher level, then the smaller id. The level is
        // negated for this: level 5 gives -5 and so precedes level 0. A piece without an equipment
        // row counts as colour 0.
        AllDataList.StableSort((a, b) => (VoUtils.GetEquiptVo(a)?.color ?? 0, -PetEquiptMode.LevelOf(a), a.id)
            .CompareTo((VoUtils.GetEquiptVo(b)?.color ?? 0, -PetEquiptMode.LevelOf(b), b.id)));
        // What has left the bag meanwhile is not chosen any more.
        SelectList.RemoveAll(id => !AllDataList.Exists(piece => piece.id == id));
        // Summed anew after the pruning, so pieces that are gone no longer count.
        addExp = AllDataList.Where(piece => SelectList.Contains(piece.id)).Aggregate(0ul, (sum, piece) => sum + getExpByPgoods(piece));
        // The capacity is the first number of the first entry in num; a missing row or another
        // shape shows 0.
        lab_count.text = $"{AllDataList.Count}/{(miscClient?.num is [[var size, ..], ..] ? size : 0)}";
        if (reset) sc_.ResetPosition();
        grid_.Fill<petEquipRemoveItem, PGoods>(AllDataList, OnClickPiece);
        ShowSelection();
    }

    void ShowSelection()
    {
        btn_remove.onlyRefuses = SelectList.Count == 0;
        foreach (var cell in grid_.Owner.Children)
            if (cell.Entry<petEquipRemoveItem, PGoods>() is { } item) item.setSelect(SelectList.Contains(item.data.id));
    }

    /// <summary>What its strengthening has cost comes back, and what the piece itself leaves.</summary>
    public ulong getExpByPgoods(PGoods p)
    {
        // A piece whose equipment row is not found is worth 0.
        if (VoUtils.GetEquiptVo(p) is not { } row) return 0;
        ulong spent = PetEquiptMode.Enhancement(row.id, PetEquiptMode.LevelOf(p))?.recycle is [_, var returned, ..] ? returned : 0;
        // Adds the second number of those drop entries that begin with Polish. With 300 returned
        // for the level and a Polish entry of 20, the piece is worth 320.
        foreach (ulong[] entry in BaseDataMgr.instance.GetDataById<SysDrop>(row.destroy)?.drop_list ?? [])
            if (entry is [PetEquiptMode.Polish, var count, ..]) spent += count;
        return spent;
    }

    void OnTabChange(bool on)
    {
        if (UIToggle.current is not { } tab) return;
        // Toggle names run one behind the colour index: a toggle named 1 picks the pieces of index
        // 2.
        int quality = int.Parse(tab.Owner.Name) + 1;
        foreach (var piece in AllDataList)
            if (GoodsConst.GetColorIndex(VoUtils.GetEquiptVo(piece)?.color ?? 0) == quality) Choose(piece, on);
        ShowSelection();
    }

    void Choose(PGoods piece, bool on)
    {
        // A piece already in the wanted state is left alone. Otherwise a toggle switched on after
        // a tap on the same piece would list it twice and count its worth twice.
        if (SelectList.Contains(piece.id) == on) return;
        if (on) SelectList.Add(piece.id);
        else SelectList.Remove(piece.id);
        addExp = on ? addExp + getExpByPgoods(piece) : addExp.Less(getExpByPgoods(piece));
    }

    void OnClickPiece(PGoods piece)
    {
        Choose(piece, !SelectList.Contains(piece.id));
        ShowSelection();
    }

    void OnClickRemove(SceneObject go)
    {
        // The selection stays as it is after sending; DataUpdated clears or prunes it later.
        if (SelectList.Count == 0) MessageManager.Show(Word("PetEquiptRemoveTipsView_100"));
        else PetEquiptControl.Instance.Sen_14_66([.. SelectList]);
    }

    public override void OnReturn() => btn_remove.PressByKey();

    public override void HandleBeforeCloseView()
    {
        SelectList.Clear();
        addExp = 0;
        base.HandleBeforeCloseView();
    }
}

/// <summary>A piece that may be destroyed.</summary>
public sealed class petEquipRemoveItem : UIEntry<PGoods>
{
    [Child("head")]   ItemContainer head;
    [Child("num")]    UILabel num;
    [Child("select")] SceneObject select;

    protected override void Show() => init(data);

    public void init(PGoods p)
    {
        head.Show(p);
        // A tap chooses the piece.
        head.SetClickEventViable(false);
        num.text = GearWords.Level(p);
        // A cell may be filled for a piece chosen earlier, so the mark is taken from the window's
        // list.
        setSelect(PetEquiptRemoveTipsView.Instance.SelectList.Contains(p.id));
    }

    public void setSelect(bool isSelect) => select.Active = isSelect;
}
