namespace Realm.Game.Modules.Auction;

/// <summary>What has become of a lot in a list: bought out, bid for by the player, or over.</summary>
public enum ItemDateState { buy, bidding, Off }

/// <summary>
/// A list of lots that comes from the server page by page and grows by four rows whenever the player reaches its end. A lot that goes
/// leaves a place, which is filled by asking for the last page once more.
/// </summary>
public abstract class LotListPage<T> : BaseView<T> where T : class, new()
{
    public const int PageItemNum = 4;
    const int FirstRowName = 10000;

    public override bool IsLazyUI => true;

    [Child("noItem")]                         protected EmptyNote goNoItem;
    [Child("MyBiddingDesc")]                  protected SceneObject MyBiddingDesc;
    [Child("list/MyBiddingView")]             protected UIScrollView MyBiddingSc;
    [Child("list/MyBiddingView/items")]       protected UIGrid MyBiddingGrid;
    [Child("list/MyBiddingView/items/10000")] protected SceneObject MyBiddingMode;

    /// <summary>The rows that exist. They are as many as can be seen, and show other lots when the list scrolls.</summary>
    public readonly List<AuctionItemView> dicList = [];
    /// <summary>The lots that have arrived; the Mode holds the same list.</summary>
    public List<NewPAuctionHouse> AuctionItemlist = [];
    public byte curPage = 1;

    /// <summary>So many lots are shown, and up to where the next step goes.</summary>
    protected int startCount, UpdateCount;
    /// <summary>Places that wait for their new lot.</summary>
    int refills;

    protected static AuctionMode Mode => AuctionMode.Instance;

    protected abstract AuctionMode.ItemType RowType { get; }
    protected abstract void RequestPage();

    public override void Init()
    {
        MyBiddingMode.Active = false;
        MyBiddingSc.onReachedEnd = requestData;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(Mode, DataUpdatedWithParam);
    }

    /// <summary>The first page of what is chosen now. Nothing that an earlier question was waiting for is merged into it.</summary>
    public void Reload()
    {
        (curPage, refills) = (1, 0);
        Mode.BeginQuery();
        RequestPage();
    }

    // What was asked for may have been lost with the connection.
    public override void OnReConnect() => Reload();

    public override void HandleBeforeCloseView()
    {
        Mode.CurItem = null;
        base.HandleBeforeCloseView();
    }

    public override void Clear()
    {
        base.Clear();
        dicList.Clear();
    }

    // ---- what the Mode tells

    protected void OnBought()
    {
        if (Mode.curBuyAuction is { } reply)
            UpdateAuctionItemlist(reply.id, reply.isFixedPrice != 0 ? ItemDateState.buy : ItemDateState.bidding);
    }

    void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code == AuctionMode.UPDATE_AUCTIONITEM && param == AuctionItemlist) UpdateSomeAuctionItem(AuctionItemlist);
    }

    // ---- rows

    public AuctionItemView? RowOf(ulong id) => dicList.Find(row => row.Alive() && row.Owner.Active && row.Data?.id == id);

    protected void updateInfo(List<NewPAuctionHouse> list)
    {
        AuctionItemlist = list;
        goNoItem.Show(list.Count == 0);
        ShowLots(true);
        UpdateAuctionItem(!Mode.isRefresh);
    }

    protected void ShowLots(bool on)
    {
        MyBiddingSc.Owner.Active = MyBiddingDesc.Active = on;
        MyBiddingSc.scrollBar?.Owner.Active = on;
    }

    /// <summary>Shows four lots more, or the first four.</summary>
    public void UpdateAuctionItem(bool IsUpdate)
    {
        if (IsUpdate)
        {
            (startCount, UpdateCount) = (0, PageItemNum);
            MyBiddingSc.ResetPosition();
        }
        Mode.isRefresh = false;
        if (startCount < AuctionItemlist.Count || AuctionItemlist.Count < 2) ShowFirst(Math.Min(UpdateCount, AuctionItemlist.Count));
    }

    void ShowFirst(int count)
    {
        (startCount, UpdateCount) = (count, count + PageItemNum);
        MyBiddingGrid.Owner.GetOrAdd<UIList>().Fill(count, ShowRow);
    }

    void ShowRow(SceneObject node, int index)
    {
        node.Name = $"{FirstRowName + index}";
        var row = node.GetOrAdd<AuctionItemView>();
        if (!dicList.Contains(row))
        {
            row.initItem(RowType, index);
            dicList.Add(row);
        }
        (row.index, row.page) = (index, AuctionItemlist[index].page);
        row.Data = AuctionItemlist[index].pAuctionHouse;
    }

    /// <summary>The player has come to the end: the next page of the server, or more of what is there.</summary>
    public void requestData()
    {
        if (Mode.isRefresh) return;
        if (Mode.pageCur >= Mode.pageSum)
        {
            UpdateAuctionItem(false);
            return;
        }
        Mode.isRefresh = true;
        curPage++;
        RequestPage();
    }

    public void UpdateAuctionItemlist(ulong id, ItemDateState state)
    {
        int at = AuctionItemlist.FindIndex(lot => lot.pAuctionHouse.id == id);
        if (at < 0 || at >= startCount) return;
        if (state == ItemDateState.bidding) TakeBid(AuctionItemlist[at]);
        else TakeAway(at);
    }

    void TakeBid(NewPAuctionHouse held)
    {
        var lot = AuctionMode.PAuctionHouseClone(held.pAuctionHouse);
        lot.price = (uint)LotPrices.NextBid(lot, LotPrices.RowOf(lot.goodsId));
        (lot.isBidder, lot.curBidderId) = (1, MeVo.instance.Id);
        held.pAuctionHouse = lot;
        RowOf(lot.id)?.Data = lot;
    }

    void TakeAway(int at)
    {
        byte page = AuctionItemlist[at].page;
        AuctionItemlist.RemoveAt(at);
        // The first lot of each later page has moved up to the one before.
        foreach (var later in AuctionItemlist.Skip(at))
            if (later.page > page) later.page = page++;
        goNoItem.Show(AuctionItemlist.Count == 0);
        ShowFirst(startCount - 1);
        refills++;
        Mode.IsUpdate = true;
        RequestPage();
    }

    /// <summary>The place of a lot that has gone is filled by the first one that is not shown yet.</summary>
    public void UpdateSomeAuctionItem(List<NewPAuctionHouse> list)
    {
        if (startCount < list.Count) ShowFirst(startCount + 1);
        goNoItem.Show(list.Count == 0);
        refills = Math.Max(0, refills - 1);
        Mode.IsUpdate = refills > 0;
    }
}
