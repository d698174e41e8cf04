namespace Realm.Game.Scene.Entry;

// Inspiration of a map, answers to flights, and where to dig.
public partial class MapControl
{
    const int DigSearch = 8;

    /// <summary>The server accepted a flight; the next map ends the walk that it replaced.</summary>
    public bool isfly;

    public void RequestGuWuInfo(int mapID) => Send(Module_4.write_4_30((uint)mapID));
    public void RequestGuWu(int mapID) => Send(Module_4.write_4_31((uint)mapID));

    void Fun_4_30(INetData data)
    {
        var reply = data.Read<MapEmbraveInfoMsg_4_30>();
        ShowGuWu(reply.id, reply.hurtAdd, reply.time);
    }

    void Fun_4_31(INetData data)
    {
        var reply = data.Read<MapEmbraveMsg_4_31>();
        if (reply.code != 0) ErrorCodeManager.ShowError(reply.code);
        else ShowGuWu(reply.id, reply.hurtAdd, reply.time);
    }

    static void ShowGuWu(uint map, ushort hurtAdd, ushort time) =>
        MapMode.Instance.DataUpdateWithParam(MapMode.UPDATE_GUWU_INFO, new GuWuVO { mapID = map, hurtRate = hurtAdd, time = time });

    void Fun_4_48(INetData data)
    {
        var reply = data.Read<MapFlyShoeMsg_4_48>();
        if (reply.code == 0)
        {
            isfly = true;
            return;
        }
        ErrorCodeManager.ShowError(reply.code);
        TaskUtil.taskFlyVo.Clear();
    }

    void Fun_4_49(INetData data) => MapMode.Instance.UpdateFlyShoeFreeCount(data.Read<MapFlyShoeFreeCountMsg_4_49>().num);

    /// <summary>A place to dig that does not lie in a way to another map: the nearest one along the row, as far as one can stand.</summary>
    public Vector3 getWabaoNewPoint(uint mapId, Vector3 pos)
    {
        if (!InTransfer(pos)) return pos;
        bool left = true, right = true;
        for (int k = 1; k <= DigSearch; k++)
        {
            if (left && (left = CanStand(-k)) && !InTransfer(At(-k))) return At(-k);
            if (right && (right = CanStand(k)) && !InTransfer(At(k))) return At(k);
        }
        return pos;

        Vector3 At(int way) => pos with { X = (int)pos.X + way };
        bool InTransfer(Vector3 point) => AppMap.Instance.CheckTransformPos(point, mapId) != null;
        bool CanStand(int way) => MapParser.CanStandByVal(MapParser.Instance.GetTileVal((int)pos.X + way, (int)pos.Y, mapId));
    }
}
