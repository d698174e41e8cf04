namespace Realm.Game.Modules.Bag.Warehouse;

/// <summary>The two pages of the warehouse as the server last told them. A name that ends in 1 belongs to the second.</summary>
public sealed class WarehouseMode : BaseMode<WarehouseMode>
{
    public const int UPDATE_GOODS = 100;
    public const int UPDATE_BAG_COUNT = 101;
    public const int CapacityStart = 20;
    public const byte FirstPage = GoodsConst.REPOS_STORE, SecondPage = GoodsConst.REPOS_STORE1;

    public int capacity = CapacityStart, capacity1 = CapacityStart;
    /// <summary>The store that the windows show, and that every request names.</summary>
    public byte curPage = FirstPage;
    /// <summary>False while a move waits for its answer.</summary>
    public bool canMove = true;

    public readonly Dictionary<uint, PGoods> AllGoods = [], AllGoods1 = [];
    readonly Dictionary<int, PGoods> goodsPosDic = [], goodsPosDic1 = [];
    readonly HashSet<byte> awaited = [];
    bool isUpdate = true, isUpdate1 = true;

    public static bool Holds(byte repos) => repos is FirstPage or SecondPage;

    public int GetCapacityByType(byte repos) => repos == FirstPage ? capacity : capacity1;

    /// <summary>The shown page by cells, counted from 1.</summary>
    public Dictionary<int, PGoods> GoodsPosDic =>
        curPage == FirstPage ? ByCell(AllGoods, goodsPosDic, ref isUpdate) : ByCell(AllGoods1, goodsPosDic1, ref isUpdate1);

    static Dictionary<int, PGoods> ByCell(Dictionary<uint, PGoods> records, Dictionary<int, PGoods> cells, ref bool changed)
    {
        if (!changed) return cells;
        changed = false;
        cells.Clear();
        foreach (var goods in records.Values) cells[goods.pos] = goods;
        return cells;
    }

    // ---- changes

    /// <summary>A new connection asks for the whole page; nobody will answer a move that was sent on the old one.</summary>
    public void AwaitWhole(byte repos)
    {
        awaited.Add(repos);
        canMove = true;
    }

    public void UpdateGoodsInfo(GoodsInfoMsg_5_1 goodsInfo)
    {
        if (Holds(goodsInfo.repos))
        {
            var records = Change(goodsInfo.repos);
            if (awaited.Remove(goodsInfo.repos)) records.Clear();
            foreach (var goods in goodsInfo.goodsInfo)
            {
                records.Remove(goods.id);
                if (goods.count != 0) records[goods.id] = goods;
            }
        }
        DataUpdate(UPDATE_GOODS);
    }

    /// <param name="pos">The store.</param>
    public void DeleteGoods(int pos, List<uint> ids)
    {
        var records = Change(pos);
        foreach (uint id in ids) records.Remove(id);
        DataUpdate(UPDATE_GOODS);
    }

    Dictionary<uint, PGoods> Change(int repos)
    {
        if (repos == FirstPage) isUpdate = true;
        else isUpdate1 = true;
        return repos == FirstPage ? AllGoods : AllGoods1;
    }

    /// <param name="count">All open cells, not the new ones.</param>
    public void UpdateWarehoseCount(byte repos, byte count)
    {
        if (repos == FirstPage) capacity = count;
        else if (repos == SecondPage) capacity1 = count;
        DataUpdate(UPDATE_BAG_COUNT);
    }

    /// <summary>Offers to open all cells of the shown page up to this one.</summary>
    public void ReqUnLockBag(int pos)
    {
        int len = pos - GetCapacityByType(curPage);
        if (pos <= CapacityStart || len <= 0) return;
        string count = ColorConst.GreenText(len.ToString());
        string question = Word("WarehouseMode_100", count, GoodsConst.GetGoodsName(GoodsConst.UNLOCKITEM), count);
        ConfirmMgr.Instance.ShowOkCancelAlert(question, "OK_CANCEL", () => GoodsControl.Instance.OpenBagItem(curPage, (byte)len));
    }
}
