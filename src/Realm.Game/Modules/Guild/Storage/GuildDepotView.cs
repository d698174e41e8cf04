/*
 * Shows the guild's depot as a grid of cells beside the details of the chosen item. ShowAll asks
 * for the items if they are missing; otherwise it fills the first cells at once and leaves the
 * rest to FillRest, frame by frame. Cells are kept and reused, itemDic finds the cell of an item
 * by its id, and selectId remembers the choice across refills. Changes come back through
 * DataUpdated, which redraws everything, the merit or a single cell.
 */
using System.Collections;

namespace Realm.Game.Modules.Guild.Storage;

/// <summary>The guild's depot, place by place, with what one piece is. The leader can clear it out.</summary>
public sealed class GuildDepotView : BaseView<GuildDepotView>
{
    const int AtOnce = 15;

    public override string url => "UI/Guild/GuildDepotView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override int panelID => Function.GuildDepot;
    public override bool isDestroy => true;

    [Child("right/name")]               UILabel labName;
    [Child("right/tip")]                UILabel labTip;
    [Child("right/bidnum")]             UILabel labNum;
    [Child("right/baseprice/value")]    UILabel labBaseValue;
    [Child("right/baseprice/icon")]     UISprite baseIcon;
    [Child("right/havemoney/value")]    UILabel labHave;
    [Child("right/havemoney/icon")]     UISprite haveIcon;
    [Child("right/btn_bid")]            Button btnBid;
    [Child("right/btn_batch_del")]      Button btnBatchDel;
    [Child("right/help")]               Button btnHelp;
    [Child("left/content")]             UIScrollView scrollView;
    [Child("left/content/grid")]        UIGrid grid;
    [Child("none")]                     SceneObject noneObj;
    [Child("mask")]                     Button mask;

    /// <summary>
    /// Holds only places with an item, by item id, while cells holds each place made so far, in
    /// order.
    /// </summary>
    readonly Dictionary<uint, GuildDepotItem> itemDic = [];
    readonly List<GuildDepotItem> cells = [];
    /// <summary>
    /// Id of the chosen item; 0 means that nothing is chosen yet.
    /// </summary>
    uint selectId;

    /// <summary>The cells show what can be thrown away.</summary>
    public bool IsBatchMode { get; private set; }

    static GuildMode Mode => GuildMode.Instance;

    public override void Init()
    {
        foreach (var icon in (ReadOnlySpan<UISprite>)[baseIcon, haveIcon]) icon.SetItemIcon(TaskRewards.GuildMerit);
        // Nobody can bid: the server knows no request for it.
        btnBid.Owner.Active = noneObj.Active = false;
        btnBatchDel.onClick = _ => SwitchBatchMode();
        btnHelp.onClick = _ => TextTipsView.Instance.openView(Word("GuildDepotView_BidHelp"), PopupRule.B_ManualRule, btnHelp.Owner.Position.X, btnHelp.Owner.Position.Y);
        mask.onClick = _ => CloseView();
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        (IsBatchMode, selectId) = (false, 0);
        // Only the president gets the button for deleting in batches.
        btnBatchDel.Owner.Active = Mode.CheckPresident();
        ShowAll();
        scrollView.ResetPosition();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case GuildMode.UPDATE_DEPOT_ITEM: ShowAll(); break;
            case GuildMode.UPDATE_DEVOTION: labHave.text = $"{Mode.Devotion}"; break;
            // Empties just the one cell. An id that is not in the dictionary, such as one in a
            // place not filled yet, changes nothing.
            case GuildMode.UPDATE_DELETE_DEPOT_ITEM: itemDic.GetValueOrDefault(Mode.DelDepotItemId)?.SetInfo(null); break;
        }
    }

    void ShowAll()
    {
        (labName.text, labTip.text, labNum.text, labBaseValue.text, labHave.text) = ("", "", "", "0", $"{Mode.Devotion}");
        // Without a list the view only asks for it and stays blank; UPDATE_DEPOT_ITEM then leads
        // back here.
        if (Mode.DepotItems is not { } items)
        {
            Mode.FetchDepotInfo();
            return;
        }
        // Fill only adds entries, so those of items that are gone have to be dropped first.
        itemDic.Clear();
        int places = Mode.MaxDepotItemNum();
        // With 40 places this fills 0 to 14 now; FillRest adds 15 to 29 in one later frame and 30
        // to 39 in the next.
        Fill(0, Math.Min(AtOnce, places));
        // The rest of the places follows, a few each frame.
        if (places > AtOnce) Opening.Start(FillRest(places));
        // Chooses the first item only if nothing was chosen, so a refresh keeps the player's
        // choice.
        if (selectId == 0 && items is [var first, ..]) selectId = first.id;
        ShowChosen();
    }

    IEnumerator FillRest(int places)
    {
        for (int from = AtOnce; from < places; from += AtOnce)
        {
            // Waits before filling, because this frame has already had its share.
            yield return null;
            Fill(from, Math.Min(from + AtOnce, places));
        }
    }

    /// <summary>Uses the cells that are there.</summary>
    void Fill(int from, int to)
    {
        for (int i = from; i < to; i++)
        {
            // Places are filled upwards without gaps, so a missing cell is always the next one to
            // append.
            if (i == cells.Count) cells.Add(NewCell(i));
            // Places beyond the end of the items get null and show as empty cells.
            var item = Mode.DepotItems?.ElementAtOrDefault(i);
            cells[i].SetInfo(item);
            cells[i].OnClickHandler = Choose;
            if (item != null) itemDic[item.id] = cells[i];
        }
        grid.Reposition();
        // SetInfo has cleared the marks of the refilled cells, and the chosen item may only have
        // arrived with this batch, so the mark is set again.
        if (itemDic.ContainsKey(selectId)) ShowChosen();
    }

    GuildDepotItem NewCell(int place)
    {
        // The grid's first child serves as place 0 itself and is cloned for the others, so no
        // spare template remains in the grid.
        var template = grid.Owner.Child(0)!;
        var node = place == 0 ? template : template.Clone(grid.Owner);
        (node.Name, node.Active) = ($"{place}", true);
        return new(node);
    }

    void Choose(GuildDepotItem cell)
    {
        selectId = cell.pItem?.id ?? 0;
        ShowChosen();
    }

    void ShowChosen()
    {
        // Leaves the details as they are if the chosen item has no cell yet or its cell has been
        // emptied.
        if (itemDic.GetValueOrDefault(selectId) is not { pItem: { } item }) return;
        foreach (var cell in cells) cell.ShowChosen(cell.pItem?.id == selectId);
        var goods = BaseDataMgr.instance.getGoodsVo(item.goodsId);
        // Equipment is looked up only if the id is not among the goods; an id found in neither
        // table ends the method with the details unchanged.
        var piece = goods == null ? BaseDataMgr.instance.getEquipVo(item.goodsId) : null;
        if (goods == null && piece == null) return;
        labName.text = GoodsConst.GetItemName(item.goodsId, true);
        labTip.text = goods?.desc ?? piece!.desc;
        labNum.text = Word("GuildDepotView_400", item.auctionNum);
        // Only goods have a min_price here, so equipment shows 0.
        labBaseValue.text = $"{goods?.min_price ?? 0}";
        btnBid.text = Word(item.auctionPrice != 0 ? "GuildDepotView_500" : "GuildDepotView_600");
        btnBid.isEnabled = item.auctionPrice == 0;
    }

    /// <summary>The button knows its state by what it says.</summary>
    void SwitchBatchMode()
    {
        IsBatchMode = btnBatchDel.label?.text == Word("GuildDepotView_100");
        btnBatchDel.text = Word(IsBatchMode ? "GuildDepotView_200" : "GuildDepotView_300");
        // Empty places are not in the dictionary and need no change, as their tag is hidden in
        // either mode.
        foreach (var cell in itemDic.Values) cell.ShowDelTag();
    }
}
