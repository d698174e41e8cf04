namespace Realm.Game.Modules.Auction;

public class AuctionControl : BaseControl<AuctionControl>;
