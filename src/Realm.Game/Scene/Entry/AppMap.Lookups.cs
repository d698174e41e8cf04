/*
 * Finds actors and ways to other maps in the lists that AppMap keeps. Text ids go through Parse,
 * and the searches then walk a list: First takes the earliest match, Last the latest one in
 * ObjectList that fits both type and id. The player's own display is missing from ObjectList, so
 * searches meant for players ask me or playerList. Whoever is not found comes back as null. The
 * last methods ask about whole lists or give orders to their members.
 */
using System.Globalization;

namespace Realm.Game.Scene.Entry;

// Finding somebody. Ids come as decimal texts from scripts and messages; nobody is found under one that is no number.
public partial class AppMap
{
    /// <summary>
    /// NumberStyles.None admits digits alone: "123" passes, while "-1", " 12", an empty text and
    /// null fail.
    /// </summary>
    static bool Parse(string? id, out ulong number) => ulong.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out number);

    static T? First<T>(List<T> list, ulong id) where T : BaseDisplay
    {
        foreach (var display in list)
            if (display.ID == id) return display;
        return null;
    }

    /// <summary>
    /// Asks me first, so the player is found even when missing from playerList; GetRoleDisplay
    /// looks in the list alone.
    /// </summary>
    public RoleDisplay? GetPlayer(string id) => !Parse(id, out ulong number) ? null : me?.ID == number ? me : First(playerList, number);
    public RoleDisplay? GetRoleDisplay(ulong id) => First(playerList, id);

    public RoleDisplay? GetPlayerByName(string name)
    {
        if (me?.GetVo()?.Name == name) return me;
        foreach (var player in playerList)
            if (player.GetVo()?.Name == name) return player;
        return null;
    }

    /// <summary>Any other player.</summary>
    public RoleDisplay? GetSomeOne()
    {
        foreach (var player in playerList)
            if (player != me) return player;
        return null;
    }

    /// <summary>
    /// Hands out the list itself: who changes it changes the map, and it must not be walked while
    /// displays come or go.
    /// </summary>
    public List<MonsterDisplay> GetMonster() => monsterList;
    public MonsterDisplay? GetMonster(string id) => Parse(id, out ulong number) ? First(monsterList, number) ?? First(_collectionMonsterList, number) : null;
    /// <summary>The first monster of a kind, also one that is only there to be tapped or gathered.</summary>
    public MonsterDisplay? FindMonster(uint monsterId) => FirstOf(monsterList, monsterId) ?? FirstOf(_collectionMonsterList, monsterId);

    static MonsterDisplay? FirstOf(List<MonsterDisplay> monsters, uint monsterId)
    {
        // Asked in each frame of a fight: no closure.
        foreach (var display in monsters)
            if (display.Monster?.monsterId == monsterId) return display;
        return null;
    }

    /// <summary>
    /// The boss that joined first among those still here.
    /// </summary>
    public MonsterDisplay? GetBoss() => _bossList is [var boss, ..] ? boss : null;
    public TrapDisplay? GetTrapDisplay(ulong id) => First(trapList, id);

    public HeadStoneDisplay? GetHeadStone(uint monsterId)
    {
        foreach (var stone in headStoneList)
            if (stone.HSVo?.monsterId == monsterId) return stone;
        return null;
    }

    public NpcDisplay? GetNpcDisplay(uint npcId)
    {
        // From the end, so of two with the same id the later one wins.
        for (int i = NpcDisplayList.Count - 1; i >= 0; i--)
            if (NpcDisplayList[i].ID == npcId) return NpcDisplayList[i];
        return null;
    }

    /// <summary>Bosses count as monsters here, and stand-ins as players.</summary>
    public BaseDisplay? GetDisplay(ulong id, int type) => type switch
    {
        DisplayType.MONSTER => First(monsterList, id) ?? First(_collectionMonsterList, id),
        DisplayType.ROLE => me?.ID == id ? me : First(playerList, id),
        _ => Last(type, id),
    };

    /// <summary>
    /// A text that is no number gives null whatever the type.
    /// </summary>
    public BaseDisplay? GetDisplay(string? id, int type) => Parse(id, out ulong number) ? GetDisplay(number, type) : null;

    /// <summary>By type and id, as in "402_123".</summary>
    public BaseDisplay? GetDisplay(string? key)
    {
        // "402_123" splits at 3 into type 402 and id 123; null or "_123" finds nobody. It goes
        // straight to Last, so the type must fit exactly: a boss is not found as a monster here,
        // nor the player's own display at all.
        int line = key?.IndexOf('_') ?? -1;
        return line > 0 && int.TryParse(key.AsSpan(0, line), NumberStyles.None, CultureInfo.InvariantCulture, out int type) && Parse(key![(line + 1)..], out ulong id)
            ? Last(type, id) : null;
    }

    BaseDisplay? Last(int type, ulong id)
    {
        for (int i = ObjectList.Count - 1; i >= 0; i--)
            if (ObjectList[i].ID == id && ObjectList[i].Type == type) return ObjectList[i];
        return null;
    }

    /// <summary>
    /// These casts give null too when a display of that type has another class.
    /// </summary>
    public FollowDisplay? GetFollow(string id) => GetDisplay(id, DisplayType.FOLLOW) as FollowDisplay;
    public NpcDisplay? GetNpc(string id) => GetDisplay(id, DisplayType.NPC) as NpcDisplay;
    public ServerNpcDisplay? GetServerNpc(string id) => GetDisplay(id, DisplayType.SERVER_NPC) as ServerNpcDisplay;
    public PetDisplay? GetPet(string id) => GetDisplay(id, DisplayType.PET) as PetDisplay;
    public MapPointDisplay? GetMapPoint(string id) => GetDisplay(id, DisplayType.MAP_POINT) as MapPointDisplay;
    public BaseDisplay? GetCopyPoint(string id) => GetDisplay(id, DisplayType.COPY_POINT);

    public PetDisplay? GetPetByPlayID(ulong id)
    {
        var player = me?.ID == id ? me : First(playerList, id);
        // The first pet in the owner's list; null without an owner or a pet.
        return player?.PetList is [var pet, ..] ? pet : null;
    }

    public BaseDisplay? GetDisplayByTransform(SceneObject transform)
    {
        for (int i = ObjectList.Count - 1; i >= 0; i--)
            if (ObjectList[i].transform == transform) return ObjectList[i];
        return null;
    }

    // ---- ways to other maps

    public MapTransferVo? GetMapPointByMapid(uint mapId)
    {
        foreach (var transfer in MapParser.Instance.mapDataVo?.transfers ?? [])
            if (transfer.tar_Map == mapId) return transfer;
        return null;
    }

    public MapPointDisplay? FindMapPoint()
    {
        foreach (var point in MapPointList)
            if (point.IsVisible) return point;
        return null;
    }

    /// <summary>The hero walks to the way out, and through it.</summary>
    /// <param name="arrived">Runs on the map behind it.</param>
    public void WalkThroughGate(Action arrived)
    {
        // Without a visible gate or without me nothing happens, and arrived does not run.
        // GoThrough is called from the callback of the walk, not right away.
        if (FindMapPoint() is { } gate && me != null) AutoRoad.intance.MoveDislayToTarget(me, gate.Position, 0, _ => gate.GoThrough(arrived), false);
    }

    /// <summary>The transfer point at which somebody stands.</summary>
    public MapTransferVo? CheckTransformPos(Vector3 pos)
    {
        foreach (var point in MapPointList)
        {
            if (!point.IsVisible || point.MapTransferVo is not { } transfer) continue;
            // Points of a dungeon reach farther: at a distance of 1 they count, the others do not.
            // A missing row means the shorter reach.
            bool dungeon = BaseDataMgr.instance.GetDataById<SysTransPosVo>(transfer.id) is { type: MapTransformConst.POS_TYPE_COPY };
            if (Vector3.Distance(point.Position, pos) <= (dungeon ? 1.26f : 0.7f)) return transfer;
        }
        return null;
    }

    /// <summary>The same on any map, in tiles.</summary>
    public MapTransferVo? CheckTransformPos(Vector3 pos, uint mapId)
    {
        // Goes by the map's data, whether or not a point is shown. The Z of pos counts in the
        // distance, so it should be 0.
        foreach (var transfer in MapParser.GetMapDataVo(mapId, 1)?.transfers ?? [])
            if (Vector3.Distance(new(transfer.tx, transfer.ty, 0), pos) <= 2.1f) return transfer;
        return null;
    }

    public bool SetAllMapPointVisible(bool visible)
    {
        foreach (var point in MapPointList) point.SetVisible(visible);
        // Says whether there are points at all, not whether one changed.
        return MapPointList.Count > 0;
    }

    public ElevatorDisplay? CheckElevator(ActionDisplay display)
    {
        foreach (var elevator in ElevatorList)
            if (elevator.CheckCollison(display)) return elevator;
        return null;
    }

    // ---- questions and orders

    public bool CheckRoleInSameTile(RoleDisplay role)
    {
        role.GetTilePos(out ushort x, out ushort y);
        foreach (var player in playerList)
        {
            // A role that is in the list would otherwise meet itself, and the answer would be
            // true.
            if (player == role) continue;
            player.GetTilePos(out ushort tx, out ushort ty);
            if (tx == x && ty == y) return true;
        }
        return false;
    }

    public bool HaveDropItems() => dropList.Count > 0;
    public bool IsMonsterClear() => monsterList.Count == 0;
    public int MonsterNumber => monsterList.Count;
    public int GetLiveMonsterNum() => 0;

    public void InitAllRoleName()
    {
        foreach (var player in playerList) PlayerMgr.InitPlayerHud(player);
    }

    /// <summary>Puts a text above a player's head, or takes it away.</summary>
    public bool SetHeadTipsByRoleId(string name, ulong id, bool isDestroy)
    {
        // False means that this player is not in the list; me is found as well, being part of
        // playerList.
        if (First(playerList, id) is not { } player) return false;
        if (isDestroy) player.DestroyHeadTips();
        else player.InitHeadTips(name);
        return true;
    }

    /// <summary>
    /// Asks for the items and leaves dropList alone; a drop goes from it through remove or dispose.
    /// </summary>
    public void PickupAllItems()
    {
        // What was handed over a moment ago is still flying to the player.
        foreach (var drop in dropList)
            if (!MapControl.Instance.pickList.Contains((uint)drop.ID)) MapControl.Instance.RequestPickItem((uint)drop.ID);
    }

    // Nothing hides players in this way; a script can.
    public void ShowOtherPlayer(bool isShow) { }
    public void HideOtherPlayer() => ShowOtherPlayer(false);
}
