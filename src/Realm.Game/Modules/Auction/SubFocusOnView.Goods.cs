/*
 * Draws the goods pages of the view and turns their ticks into edits of the followed entry.
 * UpdateViewInfo calls UpdateView3 for one flat list, or UpdateView4 for a block per subtype. Both
 * fetch CurFocus before building rows, since ShowGoods reads Saved to set each tick. A tick then
 * goes through FollowGoods or FollowGrouped into Saved, or through Follow when there is no entry
 * yet; nothing reaches the server until the player saves.
 */
namespace Realm.Game.Modules.Auction;

// Single goods: in one list, or in groups of a kind.
public sealed partial class SubFocusOnView
{
    const int GoodsAFrame = 20, GroupedAFrame = 2, RowHeight = 147, TitleHeight = 50;

    [Child("3/ScrollView")]      UIScrollView goodsScroll;
    [Child("3/ScrollView/Grid")] UIGrid goodsGrid;
    [Child("3/item")]            SceneObject goodsItem;
    [Child("4/ScrollView")]      UIScrollView groupScroll;
    [Child("4/ScrollView/tab_")] SceneObject groups;
    [Child("4/item")]            SceneObject groupItem;

    public List<SysAuctionVo> AuctionVo_View3 = [];
    public OrderedDictionary<uint, List<SysAuctionVo>> AuctionVo_View4 = [];

    void UpdateView3()
    {
        FetchFocus();
        AuctionVo_View3 = listVo.FindAll(row => row.type == curType);
        goodsItem.Active = false;
        goodsScroll._Reset_(Vector3.Zero);
        goodsGrid.Owner.RecycleGFLoader();
        goodsGrid.Owner.BuildGFLoader(goodsItem, AuctionVo_View3.Count, 0, GoodsAFrame, (item, i, _, _) =>
        {
            ShowGoods(item, AuctionVo_View3[i], FollowGoods);
            goodsGrid.repositionNow = true;
        }, OnItemShowOver3);
        goodsGrid.Owner.BootGFLoader();
    }

    void UpdateView4()
    {
        AuctionVo_View4 = [];
        foreach (var row in listVo)
        {
            // Skips rows of other types and rows bound to another job. A row with jobs 0 suits
            // every job, so a player of job 2 sees rows with jobs 0 and 2.
            if (row.type != curType || row.jobs != 0 && row.jobs != MeVo.instance.job) continue;
            // A group is created only with its first row in hand, so none is empty; ShowGroup
            // relies on that when it reads group[0].
            if (!AuctionVo_View4.TryGetValue(row.subtype, out var group)) AuctionVo_View4.Add(row.subtype, group = []);
            group.Add(row);
        }
        FetchFocus();
        groupItem.Active = false;
        groupScroll._Reset_(Vector3.Zero);
        groups.LocalPosition = new(-75, 150, 0);
        float y = 0;
        var blocks = VoUtils.GetGameObjList(groups, groupItem, AuctionVo_View4.Count);
        foreach (var (block, group) in blocks.Zip(AuctionVo_View4.Values))
        {
            block.LocalPosition = new(0, y, 0);
            // The sum rounds up to rows of two: 5 goods take (5 + 1) / 2 = 3 rows, so the next
            // block starts 3 * 147 + 50 = 491 lower.
            y -= (group.Count + 1) / 2 * RowHeight + TitleHeight;
            ShowGroup(block, group);
        }
        groupScroll.InvalidateBounds();
    }

    void ShowGroup(SceneObject block, List<SysAuctionVo> group)
    {
        block.Find("title")!.Get<UILabel>()!.text = group[0].subtype_desc;
        var (grid, mode) = (block.Find("Grid")!.Get<UIGrid>()!, block.Find("mode")!);
        mode.Active = false;
        grid.Owner.RecycleGFLoader();
        grid.Owner.BuildGFLoader(mode, group.Count, 0, GroupedAFrame, (item, i, _, _) =>
        {
            ShowGoods(item, group[i], FollowGrouped);
            grid.repositionNow = true;
        }, OnItemShowOver4);
        grid.Owner.BootGFLoader();
    }

    /// <summary>Called when a list is complete. Only scripts do something here.</summary>
    public void OnItemShowOver3() { }
    public void OnItemShowOver4() { }

    void ShowGoods(SceneObject item, SysAuctionVo row, Action<SysAuctionVo, bool> follow)
    {
        item.Find("name")!.Get<UILabel>()!.text = GoodsConst.GetItemName(row.id, true);
        item.Find("icon")!.GetOrAdd<ItemContainer>().Show(row.id);
        var toggle = item.Find("frame")!.Get<UIToggle>()!;
        // Set without notice, because a reused item may still carry the handler of the row it
        // showed before.
        toggle.Set(Saved?.goodsList.Contains(row.id) == true, notify: false);
        toggle.onChange = on => follow(row, on);
    }

    void FollowGoods(SysAuctionVo row, bool on)
    {
        // Unticking leaves the entry and its subtypes in place. The first tick without an entry
        // creates one that names all subtypes of curgradeList.
        if (!on) Saved?.goodsList.Remove(row.id);
        else if (Saved is not { } saved) Follow([.. curgradeList.Select(kind => (byte)kind.SubType)], [row.id]);
        else if (!saved.goodsList.Contains(row.id)) saved.goodsList.Add(row.id);
    }

    /// <summary>A group counts as followed for as long as any of its goods is.</summary>
    void FollowGrouped(SysAuctionVo row, bool on)
    {
        byte group = (byte)row.subtype;
        if (Saved is not { } saved)
        {
            if (on) Follow([group], [row.id]);
        }
        else if (on)
        {
            // With goods 5 and 6 of one group ticked, unticking 5 keeps the subtype and unticking
            // 6 then removes it.
            if (!saved.goodsList.Contains(row.id)) saved.goodsList.Add(row.id);
            if (!saved.subtypeList.Contains(group)) saved.subtypeList.Add(group);
        }
        else if (saved.goodsList.Remove(row.id) && !AuctionVo_View4[row.subtype].Exists(other => saved.goodsList.Contains(other.id)))
            saved.subtypeList.Remove(group);
    }
}
