namespace Realm.Game.Modules.Auction;

[Unbuilt]
public class AuctionView : BaseView<AuctionView>;
