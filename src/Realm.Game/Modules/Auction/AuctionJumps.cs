namespace Realm.Game.Modules.Auction;

/// <summary>The ways into the auction house.</summary>
public sealed class AuctionJumps : Jumps
{
    [Jump(Function.Auction), Unbuilt]
    void Auction() => NotYet();

    [Jump(Function.AuctionPage1, Function.AuctionPage2, Function.AuctionPage3, Function.AuctionPage4, Function.AuctionPage5), Unbuilt]
    void PageAtGoods() => NotYet();
}
