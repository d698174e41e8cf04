namespace Realm.Game.Modules.Auction;

[Unbuilt]
public class AuctionControl : BaseControl<AuctionControl>;
