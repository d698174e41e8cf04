namespace Realm.Game.Modules.EventGames;

/// <summary>An entry of an activity that is for sale: what it costs, how many are left, and the purchase.</summary>
public sealed record EventOffer(uint ActId, PActData Entry)
{
    /// <summary>Up to here a kind of payment is a money, by its small number; beyond, it is the item itself.</summary>
    const uint LastMoney = 99;

    const byte OnSale = 1;

    /// <summary>What is sold; 0 for an entry without goods.</summary>
    public (uint Goods, ulong Count) Sold => Entry.goodsList is [var first, ..] ? (first.id, first.count) : default;

    /// <summary>What is in the pack that is sold.</summary>
    public IEnumerable<(uint, ulong)> Contents => uint.TryParse(BaseDataMgr.instance.GetDataById<SysItemVo>(Sold.Goods)?.other, out uint drop)
        ? DropGoods.Of(drop) : [];

    public uint Price => Entry.price.ElementAtOrDefault(0);
    public uint FormerPrice => Entry.price.ElementAtOrDefault(1);

    /// <summary>The goods that it is paid in.</summary>
    public uint Payment => Entry.moneyType > LastMoney ? Entry.moneyType : VoUtils.GetMoneyId(Entry.moneyType);

    public bool IsOnSale => Entry.status == OnSale;

    /// <summary>How many one may buy; 0 is no limit.</summary>
    public uint Limit { get; init; } = Entry.limitN;

    /// <summary>Without a limit it never sells out.</summary>
    public bool IsSoldOut => Limit != 0 && Entry.curN >= Limit;
    public uint Left => Limit.Less(Entry.curN);

    public bool CanPay(uint count = 1) => GoodsMode.Instance.getGoodsCountInBag(Payment) >= (ulong)Price * count;

    /// <summary>Who cannot pay is told where to get more.</summary>
    /// <param name="accepted">Runs when it is bought.</param>
    public void Buy(uint count = 1, Action? accepted = null)
    {
        if (CanPay(count)) TeilTavernControl.Instance.Request_175_3(ActId, Entry.index, count, accepted);
        else GoodsGuideToGetView.Instance.OpenTheView(Payment);
    }
}
