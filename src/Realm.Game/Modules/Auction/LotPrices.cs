namespace Realm.Game.Modules.Auction;

/// <summary>What lots cost. Prices of the table are for one piece, and whole lots can go beyond 32 bits.</summary>
public static class LotPrices
{
    const float WholePrice = 10000;
    public const uint TaxRight = 11;

    public static SysAuctionVo? RowOf(uint goodsId) => BaseDataMgr.instance.GetDataById<SysAuctionVo>(goodsId);

    public static ulong BuyOut(SysAuctionVo? vo, uint count) => (ulong)(vo?.price ?? 0) * count;

    /// <summary>The first bid pays the price that is asked; later ones add a step.</summary>
    public static ulong NextBid(PAuctionHouse lot, SysAuctionVo? vo) => (ulong)lot.price + (lot.curBidderId != 0 ? vo?.premium ?? 0 : 0);

    /// <summary>What is left for the seller. The tax is rounded up.</summary>
    public static uint Income(uint price, SysAuctionVo? vo) => price.Less((uint)MathF.Ceiling((float)price * TaxOf(vo) / WholePrice));

    /// <summary>In parts of ten thousand; a VIP level may lower it.</summary>
    static uint TaxOf(SysAuctionVo? vo)
    {
        uint tax = vo?.server_tax ?? 0;
        string? right = BaseDataMgr.instance.GetGrowFreeTime(MeVo.instance.vip, TaxRight)?.value;
        return uint.TryParse(right, out uint lowered) ? Math.Min(tax, lowered) : tax;
    }

    public static void ShowMoney(UISprite? icon, uint moneyType) => icon?.SetItemIcon(GoodsConst.GetIcon(moneyType));
}
