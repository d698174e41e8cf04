namespace Realm.Game.Modules.Auction;

public class AuctionView : BaseView<AuctionView>;
