namespace Realm.Game.Modules.Auction;

public class AuctionMode : BaseMode<AuctionMode>
{
    public void UpdateSellFromBag() { }
}
