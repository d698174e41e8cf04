/*
 * Brings server NPCs onto the map from a queue and places the map's own people without one.
 * addServerNpc and addInvasionNpc put records into ServerNpcVoList; after start, each due execute
 * takes one for the current map and either creates its display or, for an invader who already
 * stands, updates it. CreateNpc goes directly to DisplayCreater. NpcLoadCallback finishes the
 * displays of the map's people and of ordinary server NPCs, while invaders are created without it.
 * stop empties the queue.
 */
namespace Realm.Game.Scene.Entry;

/// <summary>The people of the map: those of its data at once, those that the server places one by one.</summary>
public sealed class NpcMgr : BaseMode<NpcMgr>
{
    const int InvasionLook = 1004;
    const int TransferNpc = 1;

    double _beginTime;
    bool _isRuning;

    /// <summary>Server NPCs that wait for their display, by map.</summary>
    public Dictionary<string, List<DisplayVo>> ServerNpcVoList { get; } = [];
    public float delay => 0.1f;

    public void start()
    {
        if (_isRuning) return;
        _isRuning = true;
        _beginTime = Platform.Clocks.Game;
    }

    public void stop()
    {
        _isRuning = false;
        ServerNpcVoList.Clear();
    }

    // Coming

    public void addServerNpc(string mapId, uint id, uint npcId, float x, float y, uint enterNum, byte state)
    {
        if (mapId.Length == 0) return;
        var vo = new NpcVo { Id = id, X = x, Y = y, Invasionstate = state, Type = DisplayType.SERVER_NPC, NpcId = npcId, currEnterNum = enterNum };
        // Without a row the record still waits, with enterNumMax left as it was.
        if (BaseDataMgr.instance.GetNpcVoById(npcId) is { } row) vo.enterNumMax = (uint)row.enter_num;
        Wait(mapId, vo);
    }

    public void addInvasionNpc(ushort id, float x, float y, byte state, bool isBoss, uint cd) => PutInvasionNpcIntoServerNpcVoList(new NpcVo
    {
        Id = id, X = x, Y = y, Type = DisplayType.SERVER_NPC, Invasionstate = state, endTime = cd, isInvasionNpc = true, isBoss = isBoss,
    });

    /// <summary>Whoever invades a map looks as its row says.</summary>
    public void PutInvasionNpcIntoServerNpcVoList(NpcVo vo)
    {
        uint map = MeVo.instance.mapId;
        // The look depends on the map the player is on; if that map has no invasion row, the
        // record is dropped and nobody comes.
        if (BaseDataMgr.instance.GetDataById<SysMonsterInvasion>(map) is not { } row) return;
        vo.NpcId = row.monster;
        var (model, print, name) = (row.model, row.print, row.name);
        // A boss takes its look from the shared row if the first entry of num has at least two
        // values and the first of character at least one. Otherwise it keeps the look of the map's
        // row, like any other invader.
        if (vo.isBoss && BaseDataMgr.instance.GetDataById<SysMiscClient>(InvasionLook) is { num: [[var bossModel, var bossPrint, ..], ..], character: [[var bossName, ..], ..] })
            (model, print, name) = (bossModel, bossPrint, bossName);
        vo.ModelID = model.ToString();
        vo.ClothUrl = UrlUtils.npcModeUrl(vo.ModelID, 1);
        vo.Mapping = UrlUtils.npcMappingUrl(vo.ModelID, (int)print, 1);
        vo.NpcUseRoleMode = false;
        vo.Name = name;
        Wait(map.ToString(), vo);
    }

    void Wait(string mapId, NpcVo vo)
    {
        if (!ServerNpcVoList.TryGetValue(mapId, out var list)) ServerNpcVoList[mapId] = list = [];
        list.Add(vo);
    }

    /// <summary>One of the map's own people, at once.</summary>
    public void CreateNpc(uint id, float x, float y) =>
        DisplayCreater.CreateNpc(new NpcVo { Id = id, X = x, Y = y, Type = DisplayType.NPC }, NpcLoadCallback);

    public void execute()
    {
        if (!_isRuning || Platform.Clocks.Game - _beginTime < delay) return;
        _beginTime = Platform.Clocks.Game;
        if (ServerNpcVoList.Count == 0) return;
        string map = MapParser.Instance.MapId.ToString();
        // The pattern fails for a missing list and for an empty one. Emptied lists stay in the
        // dictionary, so its Count alone does not tell whether anybody waits.
        if (ServerNpcVoList.GetValueOrDefault(map) is not [NpcVo vo, ..] list) return;
        list.RemoveAt(0);
        // For one who stands already, a record only brings news.
        if (AppMap.Instance.GetServerNpc(vo.Id.ToString()) != null)
        {
            if (vo.isInvasionNpc) DisplayCreater.UpdateInvasionNpc(vo);
            return;
        }
        var display = vo.isInvasionNpc ? DisplayCreater.CreateInvasionNpc(vo) : DisplayCreater.CreateServerNpc(vo, NpcLoadCallback);
        if (display != null) AutoRoad.intance.CheckMoveToServerNPC(display);
    }

    public void NpcLoadCallback(BaseDisplay npcDisplay)
    {
        if (npcDisplay is not NpcDisplay { NpcVo: { } vo } npc) return;
        npc.InitNpcHeadInfo();
        // A server NPC's Id names the single figure and its NpcId the row; for the map's own
        // people the Id is the row's.
        var row = BaseDataMgr.instance.GetNpcVoById(npc.Type == DisplayType.SERVER_NPC ? vo.NpcId : vo.Id);
        npc.InitTaskInfo(row);
        npc.SetJiantou(MapParser.Instance.IsMiningWarMap && MiningWarMode.Instance.finishTime < 2);
        npc.SetTrans();
        // The name is hidden for npc_type 1; without a row it stays visible.
        npc.SetNameVisible(row is not { npc_type: TransferNpc });
        if (npc is ServerNpcDisplay person) TaskUtil.GoToMeet(person);
        // UpdateNPCState may have changed the record while it waited, so the state is brought to
        // the display, with its label, once it has loaded.
        if (npc is ServerNpcDisplay && MapParser.Instance.IsGuildMap && GuildMode.Instance.RobberIsOpen) UpdateNPCState(vo.Id.ToString(), vo.Invasionstate);
    }

    // Changing

    public void UpdateNPCState(string id, byte state)
    {
        // A display that stands is changed directly; if there is none, the state goes into the
        // waiting record and is kept for later.
        if (AppMap.Instance.GetServerNpc(id) is { } display)
        {
            display.Invasionstate = state;
            display.SetChallengeStateStr(state == 0 ? "" : Word("NpcMgr.Challenged"));
        }
        else foreach (var vo in Waiting(MeVo.instance.mapId))
            if (vo.Id.ToString() == id) ((NpcVo)vo).Invasionstate = state;
    }

    public void UpdateInvasionNpc(string id, byte state, bool isBoss)
    {
        // Invaders are queued with a ushort id, so an id that does not parse, such as 70000, ends
        // the method, as does one without a display.
        if (AppMap.Instance.GetServerNpc(id) is not { } display || !ushort.TryParse(id, out ushort number)) return;
        // The position has to be read before RemoveNpc disposes the display.
        var at = display.Position;
        // A change between boss and ordinary invader needs another look, so the old display goes
        // and execute creates a new one. Otherwise execute finds the display standing and merely
        // updates it.
        if (display.isBoss != isBoss) RemoveNpc(id);
        addInvasionNpc(number, at.X, at.Y, state, isBoss, 0);
    }

    public void UpdateInvasionNpcCD(string id, uint endTime) => AppMap.Instance.GetServerNpc(id)?.cdEndTime = endTime;

    /// <summary>Also one who still waits: nobody comes who has left.</summary>
    public void RemoveNpc(string id)
    {
        if (id.Length == 0) return;
        AppMap.Instance.GetServerNpc(id)?.Dispose();
        Waiting(MapParser.Instance.MapId).RemoveAll(vo => vo.Id.ToString() == id);
    }

    /// <summary>
    /// For a map without a queue this is a new list that is not stored. Reading and removing work
    /// on it, but a record added to it would be lost; adding goes through Wait.
    /// </summary>
    List<DisplayVo> Waiting(uint mapId) => ServerNpcVoList.GetValueOrDefault(mapId.ToString()) ?? [];
}
