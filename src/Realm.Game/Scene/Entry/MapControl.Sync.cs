/*
 * Turns reported movement into calls on the actor's display, and sends this client's own jumps,
 * dashes, knock-backs and breaks. The Fun_ handlers scale whole numbers down to units, and the
 * Send methods for knock-backs and breaks scale them up again by the same factor. Paths, jumps and
 * monster moves are also kept in the record of an actor that has no display yet; a hit or dash for
 * such an actor is dropped. The path and jump messages are reused, so whatever outlives a call
 * must not be part of them.
 */
namespace Realm.Game.Scene.Entry;

// Steps, jumps, dashes and reactions to hits, as the other clients report them and as this one does. Paths and jumps are in
// hundredths of a unit, all else in thousandths.
public partial class MapControl
{
    // Paths come all the time: one message is read again and again.
    readonly MapSyncPathMsg_4_18 mapEnterReqMsg = new();
    /// <summary>
    /// Its numbers are copied out on each call, so the next read cannot change a jump that a
    /// waiting player keeps.
    /// </summary>
    readonly MapJumpMsg_4_53 jumpMsg = new();

    void Fun_4_18(INetData data)
    {
        if (isCityMap && LoginControl.Instance.NeedRandomRun) return;
        // Whoever walked the last path keeps it.
        mapEnterReqMsg.paths = [];
        Messages.Read(mapEnterReqMsg, data.GetMemoryStream());
        if (AppMap.Instance.GetDisplay(mapEnterReqMsg.id, (int)mapEnterReqMsg.type) is ActionDisplay display) display.SynPath(mapEnterReqMsg.paths);
        else if (PlayerMgr.instance.getPlayer(mapEnterReqMsg.id) is { } waiting)
        {
            // The waiting player is put at the start of the path: 1250 becomes 12.5. An empty path
            // leaves the place alone.
            if (mapEnterReqMsg.paths is [var first, ..]) (waiting.X, waiting.Y) = (first.x / 100f, first.y / 100f);
            // A record keeps either a path or a jump, whichever came last. Fun_4_53 does the
            // reverse.
            waiting.jumpPath = null;
            waiting.path = mapEnterReqMsg.paths;
        }
    }

    void Fun_4_9(INetData data)
    {
        if (StoryMode.IsStopAI) return;
        var reply = data.Read<MapMonMoveMsg_4_9>();
        string id = reply.id.ToString();
        // A shown monster gets the numbers as they came. One that waits gets a path of a single
        // point, converted to the units of PPath, and the speed is not kept.
        if (AppMap.Instance.GetMonster(id) is { } monster) monster.SynMove(reply.speed, reply.x, reply.y);
        else if (MonsterMgr.Instance.GetMonster(MapParser.Instance.MapId.ToString(), id) is { } waiting)
            waiting.path = [new PPath { x = (ushort)TileConstant.ToCommonPiexls(reply.x), y = (ushort)TileConstant.ToCommonPiexls(reply.y) }];
    }

    void Fun_4_53(INetData data)
    {
        Messages.Read(jumpMsg, data.GetMemoryStream());
        float x = jumpMsg.x / 100f, y = jumpMsg.y / 100f, vx = jumpMsg.vx / 100f, vy = jumpMsg.vy / 100f;
        if (AppMap.Instance.GetRoleDisplay(jumpMsg.id) is { } player) player.SynJump(x, y, vx, vy, jumpMsg.type);
        else if (PlayerMgr.instance.getPlayer(jumpMsg.id) is { } waiting)
        {
            waiting.jumpPath = new JumpVO { x = x, y = y, vx = vx, vy = vy, type = jumpMsg.type };
            waiting.path = null;
        }
    }

    /// <summary>
    /// Null if nobody is there or if the display is no ActionDisplay; the handlers then skip the
    /// call through the question mark.
    /// </summary>
    static ActionDisplay? ActorOf(ulong id, int type) => AppMap.Instance.GetDisplay(id, type) as ActionDisplay;
    /// <summary>
    /// Thousandths to units: 1500 becomes 1.5. Depth is always 0.
    /// </summary>
    static Vector3 Place(int x, int y) => new(x / 1000f, y / 1000f, 0);

    void Fun_4_54(INetData data)
    {
        var hit = data.Read<MapSyncHitFloatingMsg_4_54>();
        ActorOf(hit.id, hit.type)?.SynHitFloating(hit.dir, hit.action, Place(hit.x, hit.y), hit.speedx / 1000f, hit.speedy / 1000f, hit.bodyY / 1000f);
    }

    void Fun_4_55(INetData data)
    {
        var hit = data.Read<MapSyncHitBackMsg_4_55>();
        // The time is scaled like the places: 300 becomes 0.3.
        ActorOf(hit.id, hit.type)?.SynHitBack(hit.dir, hit.action, hit.time / 1000f, Place(hit.startX, hit.startY), Place(hit.endX, hit.endY));
    }

    void Fun_4_56(INetData data)
    {
        var hit = data.Read<MapSyncBeAttackedMsg_4_56>();
        ActorOf(hit.id, hit.type)?.SynBeAttack(hit.dir, hit.action);
    }

    void Fun_4_57(INetData data)
    {
        var hit = data.Read<MapSyncBeInterruptedMsg_4_57>();
        ActorOf(hit.id, hit.type)?.SynBreak(hit.dir, Place(hit.x, hit.y));
    }

    void Fun_4_65(INetData data)
    {
        var dash = data.Read<MapDashMsg_4_65>();
        if (AppMap.Instance.GetRoleDisplay(dash.id) is not { } player) return;
        // Place and direction come before Sprint, so that the dash starts where and how the other
        // client reported it.
        player.SetPos(dash.x / 1000f, dash.y / 1000f);
        player.ChangeDirect(dash.dir);
        player.Sprint();
    }

    void Fun_4_50(INetData data) => MapMode.Instance.UpdateEnemyLocal(data.Read<MapWhereIsTheEnemyMsg_4_50>());
    void Fun_4_23(INetData data) { }
    void Fun_4_46(INetData data) { }
    void Fun_4_52(INetData data) { }

    /// <summary>
    /// Takes numbers already scaled, unlike the two methods below: the caller passes 250 for 2.5,
    /// as Fun_4_53 divides by 100.
    /// </summary>
    public void SendJumpPath(int vx, int vy, int x, int y, byte type) => Send(Module_4.write_4_53(vx, vy, x, y, type));

    /// <summary>
    /// The casts cut off what is finer than a thousandth: 1.2345 is sent as 1234. The order of the
    /// arguments must match write_4_55.
    /// </summary>
    public void SendSynHitBack(ulong id, int type, int dir, int action, float time, Vector3 startPos, Vector3 endPos) =>
        Send(Module_4.write_4_55(id, type, dir, action, (int)(time * 1000), (int)(startPos.X * 1000), (int)(startPos.Y * 1000),
            (int)(endPos.X * 1000), (int)(endPos.Y * 1000)));

    public void SendSynBreak(ulong id, int type, int dir, Vector3 pos) =>
        Send(Module_4.write_4_57(id, type, dir, (int)(pos.X * 1000), (int)(pos.Y * 1000)));

    // Every client works these out for itself.
    public void SendSynBeAttack(ulong id, int type, int dir, int action) { }
    public void SendSynHitFloat(ulong id, int type, int dir, int action, Vector3 pos, float speedX, float speedY, float bodyY) { }

    /// <summary>
    /// The caller scales to thousandths, which Fun_4_65 divides out again.
    /// </summary>
    public void Request_4_65(int x, int y, byte dir) => Send(Module_4.write_4_65(x, y, dir));
    public void WhereEnemy() => Send(Module_4.write_4_50());
}
