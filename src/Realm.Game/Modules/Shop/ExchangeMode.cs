namespace Realm.Game.Modules.Shop;

/// <summary>The points of duels and towers; and the offers of activities, which give goods for other goods.</summary>
public sealed class ExchangeMode : BaseMode<ExchangeMode>
{
    public static readonly byte Type_PVP = 1, Type_TOWER = 2;
    public static readonly int UPDATE_PVP_POINT = 3, UPDATE_TOWER_POINT = 4, UPDATE_ACT_EXCHANGE = 5, UPDATE_DO_ACT_EXCHANGE = 6;

    public List<PExchange> pvpExchange = [], towerExchange = [];
    public uint PVPRefreshTime { get; set; }
    public uint TowerRefreshTime { get; set; }
    public uint PvpPoint { get; set; }
    public uint TowerPoint { get; set; }

    /// <summary>The last one that was done.</summary>
    public int DoActExchangeId;
    public List<PExchange> ActExchanges = [];
    /// <summary>All goods that any exchange asks for.</summary>
    public readonly HashSet<uint> ExchangeGoodsIds = [];
    /// <summary>When the last timed exchange ends.</summary>
    uint _timestamp;
    public bool showHHHdHolidayCelebrations, isOpenHolidayCelebrations;

    static uint Now => (uint)ServerTime.Instance.Timestamp;

    public bool ShowHHHdHolidayCelebrations => showHHHdHolidayCelebrations && Now < _timestamp;

    // ---- requests

    public void RequestActExchange() => Send(Module_16.write_16_1());
    public void DoExchange(uint id, uint num) => Send(Module_16.write_16_2((ushort)id, (ushort)num));

    // ---- changes

    public void SetPoint(RolePointMsg_3_51 msg)
    {
        if (msg.type == Type_PVP)
        {
            PvpPoint = msg.point;
            DataUpdate(UPDATE_PVP_POINT);
        }
        else if (msg.type == Type_TOWER)
        {
            TowerPoint = msg.point;
            DataUpdate(UPDATE_TOWER_POINT);
        }
    }

    public void SetActExchanges(List<PExchange> list)
    {
        ActExchanges = list;
        ExchangeGoodsIds.Clear();
        foreach (var cost in list.SelectMany(exchange => exchange.costList)) ExchangeGoodsIds.Add(cost.id);
        UpdateActivity();
        DataUpdate(UPDATE_ACT_EXCHANGE);
    }

    /// <summary>Once for each list: the seconds that are left become the time at which an exchange ends.</summary>
    public void UpdateActivity()
    {
        var timed = ActExchanges.FindAll(static exchange => exchange.countdown != 0);
        foreach (var exchange in timed) exchange.countdown += Now;
        isOpenHolidayCelebrations = timed.Count > 0;
        _timestamp = timed.Count > 0 ? timed.Max(static exchange => exchange.countdown) : 0;
        UpdateActivityHHHd();
    }

    public void UpdateActivityHHHd()
    {
        showHHHdHolidayCelebrations = false;
        // The bag calls this at each of its changes.
        foreach (var exchange in ActExchanges)
            if (exchange.countdown > Now && exchange.count != 0 && exchange.costList is [var cost, ..]
                && GoodsMode.Instance.getGoodsCountInBag((uint)cost.id) >= cost.count)
                showHHHdHolidayCelebrations = true;
    }

    public void UpdateDoActExchange(uint id, uint num)
    {
        DoActExchangeId = (ushort)id;
        var done = ActExchanges.FindAll(exchange => exchange.id == (ushort)id);
        if (done is [var first, ..])
        {
            CommonNewItemsAlertView.Instance.addOneGoods(first.goodsId, (ulong)first.num * (ushort)num);
            CommonNewItemsAlertView.Instance.addComplete();
        }
        foreach (var exchange in done) exchange.count = exchange.count.Less(num);
        DataUpdate(UPDATE_DO_ACT_EXCHANGE);
    }
}
