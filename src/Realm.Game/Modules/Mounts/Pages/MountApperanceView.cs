/*
 * Lists the mounts in up to three groups and shows for the chosen one its model, its attributes
 * and a button that acts on it. Opening the page copies and sorts the list, then Choose stores the
 * id and redraws the model, the details and the groups in turn. DataUpdated later repeats just the
 * parts that a change touches. curSeclectGoodsId is what these steps share: mountVo looks the
 * mount up from it, so it has to be set before they run.
 */
namespace Realm.Game.Modules.Mounts.Pages;

/// <summary>The mounts as a collection, with the bonus for their number. No tab opens it; scripts do.</summary>
public sealed class MountApperanceView : ApperancePage<MountApperanceView>
{
    /// <summary>
    /// GroupTitles needs a title for each group up to this number.
    /// </summary>
    const uint LastGroup = 3;
    static readonly string[] GroupTitles = ["MountAppearanceView.Group1", "MountAppearanceView.Group2", "MountAppearanceView.Group3"];

    [Child("right/mount")] UIScrollView groups;
    [Child("btn_item")]    SceneObject btn_item;
    [Child("activeTip")]   UILabel activeTip;

    List<SysMount> mountlist = [];

    protected override UIScrollView Groups => groups;
    protected override SceneObject ItemButton => btn_item;

    static MountMode Mode => MountMode.Instance;
    static int Owned => Mode.m_CurMountInfo?.mountList.Count ?? 0;
    SysMount? mountVo => MountMode.MountOf(curSeclectGoodsId);
    /// <summary>
    /// Loaded at the first read and then kept. SuitAttr takes the last row for the highest count,
    /// so the order of the table matters.
    /// </summary>
    List<SysMountSuitVo> wingSuitList => field ??= BaseDataMgr.instance.GetDataListByType<SysMountSuitVo>();

    public override void Init()
    {
        base.Init();
        btn_equip.onClick = OnClickMain;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // A copy, because the sort works in place and would otherwise reorder the list that Mode
        // holds.
        mountlist = [.. Mode.AllMounts];
        mountlist.StableSort(SortList);
        power.Set(Mode.GetZhanli());
        // The used mount comes first, then the one with the lowest id, and 0 if there are no
        // mounts.
        Choose(Mode.CurUsedMount() is not 0 and var used ? used : mountlist.FirstOrDefault()?.id ?? 0);
    }

    public int SortList(SysMount a, SysMount b) => a.id.CompareTo(b.id);

    public override void DataUpdated(object sender, int code)
    {
        // Both ask about the mount on show, which need not be the one that the update is about.
        bool used = Mode.IsUsedMount(curSeclectGoodsId), owned = Mode.IsHasMount(curSeclectGoodsId);
        switch (sender, code)
        {
            case (MountMode, MountMode.UPDATE_CODE_1) or (GoodsMode, GoodsMode.UPDATE_GOODS): MountNow(); break;
            case (MountMode, MountMode.UPDATE_CODE_5):
                if (owned) btn_equip.text = Word(used ? "MountAppearanceView_900" : "MountAppearanceView_1000");
                break;
            case (MountMode, MountMode.UPDATE_CODE_9):
                if (owned) btn_equip.text = Word(used ? "MountAppearanceView_700" : "MountAppearanceView_800");
                break;
            // Other codes leave here and spare the rebuilding of the groups.
            default: return;
        }
        UpdateMount();
    }

    protected override void Choose(uint id)
    {
        curSeclectGoodsId = id;
        loadRoleMode();
        MountNow();
        UpdateMount();
    }

    public void loadRoleMode() => RoleModel.ShowMount(mountVo);

    /// <summary>
    /// A diff of 1, 2 or 3 is its own group; 0 or 7 falls into the third. A group without mounts
    /// does not appear, and within a group the order by id from mountlist is kept.
    /// </summary>
    public void UpdateMount() => ShowGroups(
        from mount in mountlist
        group new Figure(mount.id, mount.icon, mount.qlty, Mode.IsHasMount(mount.id), Mode.IsUsedMount(mount.id),
            Mode.CanUseGoodsActiveMount(mount)) by mount.diff is >= 1 and <= LastGroup ? mount.diff : LastGroup into alike
        orderby alike.Key
        select (alike.Key, Word(GroupTitles[alike.Key.Less(1)]), alike.ToList()));

    public void MountNow()
    {
        if (mountVo is not { } mount) return;
        Plates.Write(plate, mount.name, Plates.MountFrame(mount.qlty));
        MountAttr();
        // Three cases follow: an owned mount shows the button alone, one with a goods id adds the
        // item and its price, and any other leaves just the hint of where it comes from.
        bool owned = Mode.IsHasMount(mount.id), byItem = !owned && mount.goods != 0;
        btn_equip.text =
            Word(Mode.IsUsedMount(mount.id) ? "MountAppearanceView_100" : owned ? "MountAppearanceView_200" : "MountAppearanceView_300");
        equipTips.Show(false);
        (btn_item.Active, btn_equip.Owner.Active, activeTip.Owner.Active) = (byItem, owned || byItem, !owned && !byItem);
        activeTip.text = Mode.mountDic.Find(row => row.mount == mount.id) is { } level
            ? Word("MountAppearanceView_400", level.level) : Word("MountAppearanceView.InStable");
        if (byItem) ShowPrice(mount.goods, 1);
    }

    public void MountAttr()
    {
        AttrRow.Fill(ownGrid, Mode.GetMountGrowAttrs(curSeclectGoodsId));
        SuitAttr();
    }

    /// <summary>Only a row for exactly this many mounts counts.</summary>
    public PKeyValue[]? GetSuitAttr() =>
        wingSuitList.Find(suit => suit.count == Owned) is { } row ? [.. Nurture.Listed(row.attribute)] : null;

    public void SuitAttr()
    {
        // With 4 mounts owned and rows for 3 and 5 this is null: the title then names the highest
        // count alone, and noSuit shows.
        var suit = GetSuitAttr();
        uint most = wingSuitList.LastOrDefault()?.count ?? 0;
        attrtitle.text = suit == null ? Word("MountAppearanceView_500", most) : Word("MountAppearanceView_600", Owned, most);
        noSuit.Active = suit == null;
        AttrRow.Fill(suitGrid, suit);
    }

    void OnClickMain(SceneObject go)
    {
        if (mountVo is not { } mount) return;
        // UseGoods takes the id of the stack in the bag, not the goods id by which that stack is
        // found.
        if (Mode.IsHasMount(mount.id)) MountControl.Instance.request5(mount.id);
        else if (GoodsMode.Instance.GetPGoodsByGoodsId(mount.goods) is { } stack) GoodsControl.Instance.UseGoods(stack.id, "");
        else Nurture.WhereToGet(mount.goods);
    }
}
