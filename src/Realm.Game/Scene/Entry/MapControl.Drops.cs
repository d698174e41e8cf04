namespace Realm.Game.Scene.Entry;

// What monsters leave behind, and who picks it up. Ids from ten million on are everybody's, the others are the player's own.
public partial class MapControl
{
    const byte InPlace = 2, Spinning = 3;
    const int DropSpacing = 4;
    /// <summary>Seconds until a drop that the server has refused is asked for again.</summary>
    const float PickPause = 10;
    /// <summary>Seconds until the player reads again why it was refused: a hunt goes on for hours, and each of its finds is refused.</summary>
    const float RefusalPause = 300;

    (ushort Code, double Until) told;

    /// <summary>Goods shown since the map was loaded, by drop id.</summary>
    public readonly Dictionary<uint, PGoodsSimple> dropDic = [];
    /// <summary>Own drops that the server has handed over.</summary>
    public readonly List<uint> pickList = [];

    static string DropKey(uint id) => $"{DisplayType.Drop}_{id}";

    /// <summary>Shows one: it flies from the tile where it fell, unless it lies there already.</summary>
    public void ItemDrop(uint id, PGoodsSimple goods, uint x, uint y, Vector3 pos, byte type)
    {
        dropDic[id] = goods;
        var start = type == InPlace ? pos : new(TileConstant.ToPiexls((int)x), TileConstant.ToPiexls((int)y), 0);
        // Its controller reads the name.
        var vo = new DropVo { Id = id, Name = $"{id}-{goods.id}-{goods.count}", dropType = type, Level = (uint)ColorOf(goods.id), goodsId = goods.id, X = start.X, Y = start.Y };
        DisplayCreater.CreateDrop(vo, pos, true);
        CopyClearManager.Instance.addCopyClearData(CopyClearDataType.TYPE_COLLECT_ITEM, goods.id, 0);
    }

    static long ColorOf(uint goodsId) =>
        GoodsConst.IsEquip(goodsId) ? BaseDataMgr.instance.getEquipVo(goodsId)?.color ?? 0
        : GoodsConst.IsBaseGoods(goodsId) ? BaseDataMgr.instance.GetDataById<SysItemVo>(goodsId)?.color ?? 0
        : BaseDataMgr.instance.GetDataById<SysEleSoul>(goodsId)?.color ?? 0;

    /// <summary>Not at once: a drop asks in every frame in which it may, and a full bag would be refused as often.</summary>
    static void AllowAgain(uint id) => MapSteps.After(PickPause, () => MapMode.Instance.dropId.Remove(id));

    void TellRefusal(ushort code)
    {
        double now = Platform.Clocks.Game;
        if (code == told.Code && now < told.Until) return;
        told = (code, now + RefusalPause);
        ErrorCodeManager.ShowError(code);
    }

    // Everybody's

    void Fun_4_60(INetData data)
    {
        foreach (var drop in data.Read<MapDropEnterMsg_4_60>().drops)
            if (drop.item is [var goods, ..])
                ItemDrop(drop.id, goods, drop.fromX, drop.fromY, new(drop.x * TileConstant.TILE_SIZE, drop.y * TileConstant.TILE_SIZE, 0), drop.isFirst ? Spinning : InPlace);
    }

    void Fun_4_61(INetData data)
    {
        foreach (uint id in data.Read<MapDropLeaveMsg_4_61>().ids) AppMap.Instance.GetDisplay(DropKey(id))?.Dispose();
    }

    public void Request_4_62(uint id) => Send(Module_4.write_4_62(id));

    void Fun_4_62(INetData data)
    {
        var reply = data.Read<MapPickPublicDropMsg_4_62>();
        if (reply.code == 0)
        {
            BattleMode.Instance.AddDropKey($"{reply.roleId},{DropKey(reply.id)}");
            return;
        }
        // What lies there still was refused for a reason, such as a full bag. That somebody else was faster is no news.
        if (AppMap.Instance.GetDisplay(DropKey(reply.id))?.gameObject?.Get<DropGoodsController>() is { IsTaken: false }) TellRefusal(reply.code);
        AllowAgain(reply.id);
    }

    // The player's own

    void Fun_8_58(INetData data)
    {
        var reply = data.Read<DungeonPrivateDropMsg_8_58>();
        if (reply.list is not [var first, ..]) return;
        var points = GetDropHurtPoints(first.x, first.y, reply.list.Count);
        for (int i = 0; i < reply.list.Count; i++)
        {
            var drop = reply.list[i];
            if (i < points.Count) ItemDrop(drop.id, drop.item, drop.x, drop.y, points[i], reply.monQuality);
            else if (points.Count > 1) ItemDrop(drop.id, drop.item, drop.x, drop.y, points[0], reply.monQuality);
        }
    }

    public void RequestPickItem(uint id) => Send(Module_8.write_8_59([id]));

    void Fun_8_59(INetData data)
    {
        var reply = data.Read<DungeonPickPrivateDropMsg_8_59>();
        if (reply.code != 0)
        {
            TellRefusal(reply.code);
            foreach (uint id in reply.list) AllowAgain(id);
            return;
        }
        foreach (uint id in reply.list)
        {
            if (dropDic.Remove(id, out var goods))
            {
                pickList.Add(id);
                GetItemView.Instance.SetPGoods(goods);
            }
            BattleMode.Instance.AddDropKey($"{MeVo.instance.Id},{DropKey(id)}");
        }
        if (!MapParser.Instance.IsGoldCopy && !MapParser.Instance.IsExpCopy) GetItemView.Instance.OpenView();
    }

    /// <summary>Places along the row, to the right and to the left by turns; walls leave gaps.</summary>
    public List<Vector3> GetDropHurtPoints(float mx, float my, int num)
    {
        List<Vector3> points = [];
        for (int k = 0; k <= num / 2 + 1; k++)
        {
            Try(DropSpacing * k);
            Try(-DropSpacing * k);
        }
        return points;

        void Try(int way)
        {
            if (MapParser.Instance.isCanMoveByTile((int)mx + way, (int)my)) points.Add(new((mx + way) * TileConstant.TILE_SIZE, my * TileConstant.TILE_SIZE, 0));
        }
    }

    public Vector3 GetNearestCanGoPosition(float x, float y, bool isTile)
    {
        int tx = isTile ? (int)x : TileConstant.ToTile(x), ty = isTile ? (int)y : TileConstant.ToTile(y);
        return AutoRoad.intance.GetAstar().checkNode(new(tx, ty), 10) is { } node ? new(TileConstant.ToPiexls(node.x), TileConstant.ToPiexls(node.y), 0) : new(x, y, 0);
    }
}
