namespace Realm.Game.Modules.Wars.Mines;

/// <summary>
/// The quarry as the server tells of it: the player's digger, those of others, who has robbed whom, and the duel about it. On its map the diggers
/// stand at their places.
/// </summary>
public sealed class MiningWarMode : BaseMode<MiningWarMode>
{
    public const int UPDATE_INFO = 1, UPDATE_LVL = 2, UPDATE_DIG = 3, UPDATE_MINER_LIST = 4, UPDATE_REWARD = 5, UPDATE_PILLAGE_LOG = 6,
        UPDATE_PILLAGE_RESULT = 7, UPDATE_UP_LVL = 8, UPDATE_STATE = 9;
    /// <summary>For scripts: the game never raises it.</summary>
    public const int UPDATE_BUY = 10;

    /// <summary>Values of <see cref="finishTime"/>; any other is the time at which the dig ends.</summary>
    public const uint NoDig = 0, DigEnded = 1;
    public const byte BestMiner = 4;

    /// <summary>Client settings: where diggers stand, and what one more dig costs.</summary>
    const uint Places = 1030;
    public const uint HiringCost = 1029;
    const uint Miner = 90001, Hp = 1;
    /// <summary>Each quality has a model of its own: this number and the quality.</summary>
    const uint Figures = 18000;
    const byte Won = 1, FacesRight = 0;

    // ---- the player's own digs

    public MiningWarInfoMsg_160_1 info = new() { minerLevel = 1 };
    /// <summary>What the last dig has brought, and what has happened meanwhile.</summary>
    public MiningWarRewardMsg_160_9 rewardInfo = new();
    public uint finishTime;

    /// <summary>Its reward waits. The server may tell so a moment later.</summary>
    public bool HasEnded => finishTime == DigEnded || finishTime != NoDig && ServerTime.Instance.Timestamp >= finishTime;

    // ---- the others

    public List<PMiningWarMiner> minerList = [];
    public List<PMiningPillageLog> pillageList = [];
    /// <summary>How often one can still help others today.</summary>
    public MiningWarAssistInfoMsg_160_17? msg;

    // ---- a duel

    public ulong targetId, replayId;
    /// <summary>The duel is a robbery; otherwise what was robbed is taken back.</summary>
    public bool isPillage;
    /// <summary>How the last duel has ended; one of the two is none.</summary>
    public MiningWarPillageResultMsg_160_6? pillageResult = new();
    public MiningWarSeizeBackResultMsg_160_8? sizeBack = new();
    /// <summary>The loot of the last robbery, one entry for each piece: they fly to the bag.</summary>
    public List<PKeyValue> rewards = [];

    public static bool IsAtDuel => MapParser.Instance.MapId == MapTypeConst.MiningWarBattleMap;
    public bool HasWon => pillageResult?.isWin == Won || sizeBack?.isWin == Won;

    // ---- places

    /// <summary>The places that are free. The player's own digger has the first, and shares it with nobody.</summary>
    readonly List<PKvt> posList = [];
    readonly Dictionary<ulong, PKvt> usePosDic = [];

    public List<PKvt> EmptPosList
    {
        get
        {
            if (posList.Count == 0)
                foreach (var row in BaseDataMgr.instance.GetDataById<SysMiscClient>(Places)?.num ?? [])
                    if (row is [var column, var line, var facing, ..]) posList.Add(new() { key = column, val = line, type = facing });
            return posList;
        }
    }

    public void ClearPosInfo()
    {
        usePosDic.Clear();
        posList.Clear();
    }

    // ---- tables

    public static SysMiningWar? RowOf(uint minerLevel) => BaseDataMgr.instance.GetDataById<SysMiningWar>(minerLevel);

    /// <summary>In the colour of its quality.</summary>
    public static string NameOf(SysMiningWar? row) => row == null ? "" : ColorUtils.ColorStrings[(int)Math.Min(row.level, BestMiner)] + row.name;

    /// <summary>What a robber takes from a digger of that quality: more from those who work for somebody of a high level.</summary>
    public static (uint Goods, int Count) LootOf(SysMiningWar? row, uint employerLevel)
    {
        if (row == null || DropGoods.Of(row.award_drop_2) is not [var (goods, count), ..]) return default;
        return (goods, (int)count + (int)((float)count * row.award_correct / 10000 * employerLevel));
    }

    // ---- what the server tells

    public void UpdateInfo(MiningWarInfoMsg_160_1 msg)
    {
        info = msg;
        DataUpdate(UPDATE_INFO);
    }

    public void UpdateDisTimes(MiningWarUpMinerMsg_160_2 msg)
    {
        (info.minerLevel, info.minerWish) = (msg.minerLevel, msg.minerWish);
        DataUpdate(UPDATE_LVL);
        if (msg.isSucc == 1) DataUpdate(UPDATE_UP_LVL);
    }

    public void UpdateDig(MiningWarDigMsg_160_3 msg)
    {
        (info.digRemainTimes, finishTime) = (msg.digRemainTimes, msg.finishTime);
        ShowForemen(false);
        DataUpdate(UPDATE_DIG);
    }

    public void UpdateState(MiningWarStateMsg_160_15 msg)
    {
        finishTime = msg.finishTime;
        DataUpdate(UPDATE_STATE);
    }

    /// <summary>The mark over those who hire diggers out.</summary>
    public static void ShowForemen(bool shown)
    {
        foreach (var npc in AppMap.Instance.NpcDisplayList) npc.SetJiantou(shown);
    }

    public void UdpateRewardInfo(MiningWarRewardMsg_160_9 msg)
    {
        rewardInfo = msg;
        if (msg.opType == 1) finishTime = NoDig;
        DataUpdate(UPDATE_REWARD);
    }

    public void UpdatePillageLog(MiningWarPillagedLogMsg_160_10 msg)
    {
        pillageList = msg.list;
        DataUpdate(UPDATE_PILLAGE_LOG);
    }

    public void UpdateMiningWarCount(MiningWarAssistInfoMsg_160_17 msg) => this.msg = msg;

    /// <summary>For scripts: the game does not show old duels.</summary>
    public void UpdateReplay(MiningWarReplayMsg_160_11 msg) { }

    // ---- diggers of the map

    public void UpdateMinerList(MiningWarMinerListMsg_160_4 msg)
    {
        // The list may come again on the same map.
        foreach (var miner in minerList) Remove(miner.minerId);
        minerList = msg.list;
        minerList.ForEach(AddMonster);
        DataUpdate(UPDATE_MINER_LIST);
    }

    public void UpdateAddMinerList(List<PMiningWarMiner> list)
    {
        foreach (var miner in list)
        {
            minerList.Add(miner);
            AddMonster(miner);
        }
        DataUpdate(UPDATE_MINER_LIST);
    }

    public void UpdateDelMinerList(List<ulong> ids)
    {
        foreach (ulong id in ids)
        {
            int index = minerList.FindIndex(miner => miner.minerId == id);
            if (index < 0) continue;
            minerList.RemoveAt(index);
            Remove(id);
        }
        DataUpdate(UPDATE_MINER_LIST);
    }

    void Remove(ulong id)
    {
        if (AppMap.Instance.GetMonster($"{id}") is not { } display) return;
        display.Dispose();
        if (usePosDic.Remove(id, out var place)) EmptPosList.Add(place);
    }

    public void AddMonster(PMiningWarMiner miner)
    {
        // Whoever hears of diggers elsewhere sees them only in lists.
        if (!MapParser.Instance.IsMiningWarMap || EmptPosList.Count < 2) return;
        bool isMine = miner.minerId == MeVo.instance.Id;
        var place = EmptPosList[isMine ? 0 : 1];
        if (!isMine)
        {
            usePosDic[miner.minerId] = place;
            EmptPosList.Remove(place);
        }
        ulong hp = BaseDataMgr.instance.GetDataById<SysMonsterVo>(Miner)?.attribute.LastOrDefault(static pair => pair is [Hp, _, ..])?[1] ?? 0;
        var vo = new MonsterVo
        {
            monsterId = Miner, NoAi = true, minerLvl = miner.minerLevel, figure = Figures + Math.Clamp(miner.minerLevel, (byte)1, BestMiner),
            miner = miner.employerName + Word("MiningWarMode_100") + RowOf(miner.minerLevel)?.name,
            Id = miner.minerId, Name = $"Miner_{miner.minerId}", X = place.key * TileConstant.TILE_SIZE, Y = place.val * TileConstant.TILE_SIZE,
            Hp = hp, CurHp = hp,
        };
        if (DisplayCreater.CreateMonster(vo, isScene: true) is not { } display) return;
        display.ChangeDirect(place.type == FacesRight ? Directions.Right : Directions.Left);
        display.NoBeFind = true;
        display.InitMiningInfo(!isMine);
    }

    // ---- duels

    public void UpdatePillageInfo(MiningWarPillageMsg_160_5 msg)
    {
        if (msg.vsInfo is [var foe, ..]) ArenaMode.Instance.UdpateMiningVserAttr(foe);
        (isPillage, targetId) = (true, msg.targetId);
    }

    public void UpateSeizeBack(MiningWarSeizeBackMsg_160_7 msg)
    {
        if (msg.vsInfo is [var foe, ..]) ArenaMode.Instance.UdpateMiningVserAttr(foe);
        (isPillage, targetId, replayId) = (false, msg.targetId, msg.replayId);
    }

    public void UpdatePillageResult(MiningWarPillageResultMsg_160_6 msg)
    {
        (info.pillageRemainTimes, pillageResult, sizeBack) = (msg.pillageRemainTimes, msg, null);
        UpdateReward(msg);
        DataUpdate(UPDATE_PILLAGE_RESULT);
    }

    public void UpdateReward(MiningWarPillageResultMsg_160_6 msg) =>
        rewards = [.. msg.rewards.SelectMany(static gain => Enumerable.Range(0, (int)Math.Min(gain.val, MostFlying)).Select(_ => new PKeyValue { key = gain.key, val = 1 }))];

    /// <summary>No robbery brings more, and a false count must not fill the memory.</summary>
    const uint MostFlying = 1000;

    public void UpdateSeizeBackResult(MiningWarSeizeBackResultMsg_160_8 msg)
    {
        (pillageResult, sizeBack, rewards) = (null, msg, []);
        DataUpdate(UPDATE_PILLAGE_RESULT);
    }
}
