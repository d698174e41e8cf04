/*
 * Leads jumps to OpenAuctionView: the general one passes 0, the page ones the jump's number, or 0
 * if it is missing.
 */
namespace Realm.Game.Modules.Auction;

/// <summary>The ways into the auction house.</summary>
public sealed class AuctionJumps : Jumps
{
    [Jump(Function.Auction)]
    void Auction() => AuctionView.Instance.OpenAuctionView(Id, 0);

    [Jump(Function.AuctionPage1, Function.AuctionPage2, Function.AuctionPage3, Function.AuctionPage4, Function.AuctionPage5)]
    void PageAtGoods() => AuctionView.Instance.OpenAuctionView(Id, Number<ulong>(missing: 0));
}
