namespace Realm.Game.Modules.Arena;

/// <summary>The spoils that the player's guild auctions among its members.</summary>
public sealed class GuildAuctionModel : BaseMode<GuildAuctionModel>
{
    // All of them with the message that they come from.
    public const int UPDATE_AUCTION_LIST = 1;
    public const int UPDATE_AUCTION_RESULT = 2;
    public const int UPDATE_AUCTION_ITEM_INFO = 3;

    const ushort AuctionDot = 1;

    public GuildAuctionInfoMsg_162_1 typeInfo = new();
    /// <summary>The time of a lot is over, and a new list has been asked for.</summary>
    public bool IsReset;
    /// <summary>The row on which the player wants to bid, and the job by which its page was sorted.</summary>
    public AuctionItem? CurItem;
    public byte curJob;

    public void UpdateAuctionList(GuildAuctionInfoMsg_162_1 msg)
    {
        typeInfo = msg;
        DataUpdateWithParam(UPDATE_AUCTION_LIST, msg);
    }

    public void UpdateTradeResult(GuildAuctionBidMsg_162_2 msg) => DataUpdateWithParam(UPDATE_AUCTION_RESULT, msg);
    public void UpdateAuctionItemInfo(GuildAuctionBidMsg_162_2 msg) => DataUpdateWithParam(UPDATE_AUCTION_ITEM_INFO, msg);

    /// <summary>The lot as it stands now, before the player bids for it.</summary>
    public void UpdateItemInfo(List<PGuildAuction> items)
    {
        foreach (var lot in items)
        {
            if (CurItem is not { } row || row.m_goodsAuctionId != lot.auctionId) continue;
            row.SetData(lot, 0, curJob);
            if (LotPrices.RowOf(lot.id) is not { } vo) continue;
            uint add = lot.currRoleId != 0 ? lot.perPrice : 0;
            AuctionBuyView.Instance.OpenView(AuctionBuyView.Bid, lot.price.Less(add), add, lot.price, AuctionMode.GetMoneyType(vo.is_pearl), vo.id,
                () => AuctionControl.Instance.Buy(lot.auctionId, 0));
        }
    }

    /// <summary>Tells that the auction has begun, if the guild's dots say so.</summary>
    public void ShowGuildAuctionTips(List<ushort> list)
    {
        if (list.Contains(AuctionDot)) AuctionFocusTipsView.Instance.OpenViewForGuildAuctionTips();
    }
}
