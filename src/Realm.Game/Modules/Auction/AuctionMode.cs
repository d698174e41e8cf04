namespace Realm.Game.Modules.Auction;

[Unbuilt]
public class AuctionMode : BaseMode<AuctionMode>
{
    public void UpdateSellFromBag() { }
    /// <summary>Seconds for which the main screen still points at a lot.</summary>
    public int AuctionHouseFocusTipsTime;
    public void FristClick() => ShowTips = false;
    public const int UPDATE_AUCTION_ITEM = 3;
    public PGoods? curAuctionItem;
}
