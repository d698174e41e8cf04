namespace Realm.Game.Modules.Auction;

/// <summary>The page of the lots that the player bids for. One that a notice has told of stands first.</summary>
public sealed class SubMyAuctionView : LotListPage<SubMyAuctionView>
{
    public ulong focusId;

    protected override AuctionMode.ItemType RowType => AuctionMode.ItemType.myAuction;

    public void OpenViewById(ulong goodsid)
    {
        focusId = goodsid;
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        AuctionItemlist = Mode.HouseBadeItems;
        Reload();
    }

    protected override void RequestPage() => AuctionControl.Instance.GetSellItemInfo(focusId, curPage);

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case AuctionMode.UPDATE_HOUSE_BADE: updateInfo(Mode.HouseBadeItems); break;
            case AuctionMode.UPDATE_BUY_SUCCESS: OnBought(); break;
        }
    }
}
