/*
 * Works out from the exchange table, the player's level, bag and stars what can be bought, and
 * keeps the server's own offers by type. Notices of changed goods, money or level all lead to
 * CheckEquipExchange, which renews both dot states and then tells the listening pages. A purchase
 * reply takes one of two ways: equipment recounts the dots, while other offers have their
 * remaining count lowered in the stored lists.
 */
namespace Realm.Game.Modules.Forging.Exchange;

/// <summary>What can be exchanged for equipment and star gear now, and the server's own lists of offers.</summary>
public sealed class MagicExchangeMode : BaseMode<MagicExchangeMode>
{
    public const int UPDATE_EXCHANGE_INFO = 1;      // a list of offers has come
    public const int UPDATE_EXCHANGE_ITEM = 2;      // with the offer of which fewer are left
    public const int UPDATE_EXCHANGE_EQUIP = 3;     // the red dots were worked out

    /// <summary>Only a reply for this type renews the star dot at once; for the star types the currency's message does.</summary>
    const uint StarRefreshType = 25;

    /// <summary>
    /// Filled type by type as the server's lists come in. A type that has not come yet yields null
    /// from GetExchangeInfo.
    /// </summary>
    readonly Dictionary<uint, List<PDailyExchange>> dic = [];

    /// <summary>
    /// Built at first use and then kept, so the table must be loaded by then. A type without
    /// entries gives an empty sequence, not an exception.
    /// </summary>
    ILookup<uint, SysExchangeCrystalVo> dic_type => field ??= Table.ToLookup(entry => entry.type);
    List<SysExchangeCrystalVo> list_2 => field ??= Table.FindAll(entry => entry.type is >= 11 and <= 16);
    List<SysExchangeCrystalVo> list_3 => field ??= Table.FindAll(IsEquipment);

    static List<SysExchangeCrystalVo> Table => BaseDataMgr.instance.GetDataListByType<SysExchangeCrystalVo>();
    static bool IsEquipment(SysExchangeCrystalVo entry) => entry.type is 4 or 5;

    // ---- what can be had

    public bool EquipExchangeHHHDState { get; private set; }
    public bool StarEquipExchangeHHHDState { get; private set; }
    /// <summary>
    /// Searches the equipment on each read, unlike the two states above, which hold their value
    /// until the next recount.
    /// </summary>
    public bool StarEquipDestroyHHHDState => CalculateStarEquipDestroyHHHD();

    public IEnumerable<SysExchangeCrystalVo> Entries(uint type) => dic_type[type];
    public List<SysExchangeCrystalTypeVo> GetExchangeTypes() => BaseDataMgr.instance.GetDataListByType<SysExchangeCrystalTypeVo>();

    /// <summary>The player's own job, if anything is offered to it.</summary>
    public List<uint> GetEquipChangeJobList() => list_3.Exists(entry => entry.job == MeVo.instance.job) ? [MeVo.instance.job] : [];

    public bool EqiupCanExchange(uint job) => list_3.Exists(entry => entry.job == job && CanPay(entry));
    public bool EqiupCanExchange(uint type, uint job) => Entries(type).Any(entry => entry.job == job && CanPay(entry));

    /// <summary>
    /// Only the first entry for this job and part decides. If that one is too dear, a cheaper one
    /// further down does not count.
    /// </summary>
    public bool EqiupCanExchange(uint type, uint job, uint pos) =>
        Entries(type).FirstOrDefault(entry => entry.job == job && entry.part == pos) is { } first && CanPay(first);

    public bool starEqiupCanExchange() => list_2.Exists(CanPayStars);
    public bool starEqiupCanExchange(uint type) => Entries(type).Any(CanPayStars);

    public bool starEqiupCanExchange(uint type, uint pos) =>
        Entries(type).FirstOrDefault(entry => entry.part == pos) is { } first && CanPayStars(first);

    /// <summary>
    /// A formula that is null or has fewer than two numbers is never payable. Level and amount may
    /// equal their limits: holding 5 of 5 at exactly lvl_limit passes.
    /// </summary>
    static bool CanPay(SysExchangeCrystalVo entry) => MeVo.instance.Level >= entry.lvl_limit
        && entry.formula is [var goods, var need, ..] && GoodsMode.Instance.getGoodsCountInBag(goods) >= need;

    /// <summary>
    /// The goods named first in the formula are skipped and only the amount is compared with the
    /// stars.
    /// </summary>
    static bool CanPayStars(SysExchangeCrystalVo entry) =>
        MeVo.instance.Level >= entry.lvl_limit && entry.formula is [_, var need, ..] && Salvage.StarsOwned >= need;

    // ---- red dots

    public void CalculateEquipExchangeHHHD() => EquipExchangeHHHDState = EqiupCanExchange(MeVo.instance.job);
    public void CalculateStarEquipExchangeHHHD() => StarEquipExchangeHHHDState = starEqiupCanExchange();

    public bool CalculateStarEquipDestroyHHHD() => GoodsMode.Instance.EquipDic.Values
        .Any(piece => piece is { canAuction: 0, EquipRow: { destroy: >= 1, EquipKind: GoodsConst.EquipType.StarEquip } });

    /// <summary>
    /// Renews both states without telling the views; CheckEquipExchange adds the announcement.
    /// </summary>
    public void OnDataReadyOK()
    {
        CalculateEquipExchangeHHHD();
        CalculateStarEquipExchangeHHHD();
    }

    /// <summary>
    /// The states are renewed first, so a listener that reads them during the announcement sees the
    /// new values.
    /// </summary>
    public void CheckEquipExchange()
    {
        OnDataReadyOK();
        DataUpdate(UPDATE_EXCHANGE_EQUIP);
    }

    public void OnGoodsVirtualUpdate() => CheckEquipExchange();
    public void OnGoodsUpdate() => CheckEquipExchange();
    public void OnMoneyUpdate() => CheckEquipExchange();
    public void OnLevelUpdate() => CheckEquipExchange();

    // ---- the server's offers

    public List<PDailyExchange>? GetExchangeInfo(uint type) => dic.GetValueOrDefault(type);
    public void ClearCache() => dic.Clear();
    /// <summary>
    /// Sorts in place. The key is true for an offer whose type is not 0 and whose count is 0, and
    /// false comes before true. With ids 3, 5 and 7 and 3 sold out, the order is 5, 7, 3. Type 0
    /// never counts as sold out.
    /// </summary>
    public void SortList(List<PDailyExchange> list) => list.StableSort(SortFun);

    /// <summary>What is sold out comes last.</summary>
    static int SortFun(PDailyExchange a, PDailyExchange b) =>
        (a is { type: not 0, count: 0 }, a.id).CompareTo((b is { type: not 0, count: 0 }, b.id));

    public void UpdateExchangeInfo(DailyExchangeInfoMsg_17_1 msg)
    {
        SortList(dic[msg.type] = msg.list);
        DataUpdate(UPDATE_EXCHANGE_INFO);
    }

    public void UpdateExchangeCount(DailyExchangeDoMsg_17_2 msg)
    {
        if (BaseDataMgr.instance.GetDataById<SysExchangeCrystalVo>(msg.id) is { } entry
            && (IsEquipment(entry) || entry.type == StarRefreshType))
        {
            // The price was paid in goods or stars, so the dots are counted anew; no stored offer
            // is touched on this path.
            CheckEquipExchange();
            return;
        }
        foreach (var list in dic.Values)
        {
            if (list.Find(one => one.id == msg.id) is not { } offer) continue;
            // Offers of type 0 keep their count, so there is nothing to lower or announce.
            if (offer.type == 0) return;
            // Stops at 0: with 2 left and 5 bought the difference is -3, which the cast to ushort
            // would turn into a huge number.
            offer.count = (ushort)Math.Max(0, offer.count - msg.num);
            // Only an offer that has just sold out changes its place in the order.
            if (offer.count == 0) SortList(list);
            DataUpdateWithParam(UPDATE_EXCHANGE_ITEM, offer);
            return;
        }
    }
}
