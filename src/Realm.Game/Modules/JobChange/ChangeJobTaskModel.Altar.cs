namespace Realm.Game.Modules.JobChange;

// The fight at an altar, and the four stages.
public sealed partial class ChangeJobTaskModel
{
    /// <summary>What each wave brings: at the first altar, at the second, elsewhere, and at the altar of gold.</summary>
    const uint FirstDrops = 1150, SecondDrops = 1151, OtherDrops = 1152, GoldDrops = 1158;
    const uint GoldAltar = 25012;
    const int InspireType = (int)GeneralMode.InspireType.ChangeJob, MostInspired = 5;
    const uint Diamonds = 1, Pearls = 17;
    /// <summary>The keys of a progress report.</summary>
    const uint Monsters = 1, Gained = 2, WaveEnds = 3, Summoned = 4, SummonRests = 5, WaveNumber = 6, Inspired = 7;
    const int InspiredBy = 2;

    /// <summary>Of the running fight, or of the last one.</summary>
    public ulong MonsterNum { get; set; }
    public ulong Exp { get; set; }
    /// <summary>When the wave ends, by the server's clock.</summary>
    public ulong CDTime { get; set; }
    /// <summary>When the next boss can be called; 0 for now.</summary>
    public int CallCD { get; set; }
    public int CallTimes { get; set; }
    public int Wave { get; private set; }
    /// <summary>Bosses are called as soon as they can be.</summary>
    public bool isAutoCall { get; private set; }
    /// <summary>How often inspiration was bought, by the kind of money.</summary>
    public List<PKeyValue> InspireInfo { get; private set; } = [];
    /// <summary>Which stages of the second change were passed, and under whom.</summary>
    public DungeonExpelDevilInfoMsg_8_101 SecondChangeJobTask = new();
    public DungeonExpelDevilMagicPowerMsg_8_102 MagicPower = new();

    // ---- what the server says

    public void UpdateProgress(DungeonHeroicAltarProgressMsg_8_96 msg)
    {
        foreach (var entry in msg.update)
            switch (entry.key)
            {
                case Monsters: MonsterNum = entry.val; break;
                case Gained: Exp = entry.val; break;
                case WaveEnds: CDTime = entry.val; break;
                case Summoned:
                    CallTimes = (int)entry.val;
                    DataUpdate(UPDATE_CALLTIMES);
                    break;
                case SummonRests: CallCD = (int)entry.val; break;
                case WaveNumber: UpdateWave((int)entry.val); break;
                case Inspired: UpdateInspireInfo((int)entry.val); break;
            }
        DataUpdate(TWOTURN_COPY_PROGRESS);
    }

    public void UpdateWave(int value)
    {
        Wave = value;
        DataUpdate(UPDATE_WAVE);
    }

    public void UpdateInspireInfo(int time) => UpdateInspireInfo(InspiredBy, time);

    public void UpdateInspireInfo(int type, int num)
    {
        var entry = InspireInfo.Find(entry => entry.key == type);
        if (entry == null) InspireInfo.Add(entry = new() { key = (uint)type });
        entry.val = (uint)num;
        DataUpdate(UPDATE_INSPIREINFO);
    }

    public void ClearInspierInfo() => InspireInfo = [];

    public void Update_8_102(StimulateInfoMsg_178_2 msg)
    {
        if (msg.type == InspireType)
            foreach (var entry in msg.info) UpdateInspireInfo((int)entry.key, (int)entry.val);
        DataUpdate(TWOTURN_COPY_PROGRESS);
    }

    public void UpdateAutoCallSetting(bool isAuto) => isAutoCall = isAuto;

    public void UpdaeSecondChangeJobTask(DungeonExpelDevilInfoMsg_8_101 msg)
    {
        SecondChangeJobTask = msg;
        DataUpdate(UPDATE_CHANGEJOBTASK);
        ShowStages();
    }

    /// <summary>How long the power of a stage still lasts, and what part of its time that is; null without one.</summary>
    public (int Seconds, float Share)? PowerLeft(uint map) => MagicPower.magicPower.Find(entry => entry.mapId == map) is { } power
        && (long)power.endTime - ServerTime.Instance.Timestamp is >= 0 and var left ? ((int)left, HpShare.Of((ulong)left, power.totalSeconds)) : null;

    public void UpdateMagicPower(DungeonExpelDevilMagicPowerMsg_8_102 msg)
    {
        MagicPower = msg;
        DataUpdate(UDPATE_MAGICPOWER);
        ShowStages();
    }

    /// <summary>The plates of those who lead to the stages.</summary>
    static void ShowStages()
    {
        foreach (var npc in AppMap.Instance.NpcDisplayList) npc.SetTrans();
    }

    // ---- inspiration

    public bool IsShowGuwu() => InspireInfo.Count == 0 || InspireInfo.Exists(static entry => entry is { key: Diamonds or Pearls, val: not MostInspired });

    public string GetBuffDesc()
    {
        var steps = BaseDataMgr.instance.GetDataListByType<SysInspire>().FindAll(static row => row.type == InspireType);
        return string.Concat(
            from entry in InspireInfo
            let step = steps.Find(row => row.money_type == entry.key)
            where step != null
            let buff = BaseDataMgr.instance.GetSysBuffVo((uint)step.buff_id, entry.val)
            where buff != null
            select buff.desc + "\n");
    }

    // ---- calling a boss

    static List<SysJobDungeonbossSummon> Summons => BaseDataMgr.instance.GetDataListByType<SysJobDungeonbossSummon>();
    static List<SysJobDungeonbossSummon> SummonsHere => Summons.FindAll(static row => row.map == MapParser.Instance.MapId);

    /// <summary>Past the last one, its price still stands there.</summary>
    SysJobDungeonbossSummon? NextSummon => SummonsHere is var here ? here.Find(row => row.summon_times == CallTimes + 1) ?? here.LastOrDefault() : null;

    public bool IsCanCallBoss() => !isAutoCall && CallCD != 0 && CallCD + 1 < ServerTime.Instance.Timestamp;
    public int GetBossCallCD() => Math.Max(-1, CallCD - ServerTime.Instance.Timestamp);
    public int RemainCallTimes => GetMaxSummonTimes() - CallTimes;
    public int GetMaxSummonTimes() => SummonsHere.Count;
    public int GetSingleCost() => NextSummon?.cost ?? 0;
    public int GetSingleDrop() => NextSummon?.drop_id ?? 0;
    public int GetRemainCost() => SummonsHere.Where(row => row.summon_times > CallTimes).Sum(static row => row.cost);
    public uint GetCallMoneyType() => (uint)((SummonsHere.FirstOrDefault() ?? Summons.FirstOrDefault())?.summon_coin_type ?? 0);

    // ---- what a wave brings

    public uint GetDropId()
    {
        uint map = MapParser.Instance.MapId;
        uint setting = map == GoldAltar ? GoldDrops : map == GetMapId(0) ? FirstDrops : map == GetMapId(1) ? SecondDrops : OtherDrops;
        return Wave <= 0 ? 0 : Misc.Num(setting, 0, Wave - 1);
    }

    public bool IsGoldCopy(uint mapid) => !Maps.Contains(mapid);
    /// <summary>How many waves an altar has.</summary>
    public static int Waves => Misc.Row(SecondDrops).Length;
}
