namespace Realm.Game.Modules.Marriage.Flowers;

public enum FlowerType : byte { one = 1, two, three, eggs }

/// <summary>Pages of the log: what was received of one kind, or all that was given.</summary>
public enum LogType : byte { flower9 = 1, flower99, flower999, giveFlower, eggs }

/// <summary>Flowers and eggs between players: what they do for one's charm, who gave them to whom, and what still has to fall or be read.</summary>
public sealed class FlowerMode : BaseMode<FlowerMode>
{
    public const int UPDATE_CODE_1 = 1, UPDATE_CODE_2 = 2, UPDATE_CODE_3 = 3, UPDATE_CODE_4 = 4, UPDATE_CODE_5 = 5, UPDATE_CODE_6 = 6,
        UPDATE_CODE_7 = 7, UPDATE_CODE_8 = 8, UPDATE_CODE_9 = 9, UPDATE_CODE_10 = 10, UPDATE_CODE_11 = 11;

    /// <summary>The goods of each kind.</summary>
    public static readonly IReadOnlyDictionary<byte, uint> FlowerDic = new Dictionary<byte, uint>
    {
        [(byte)FlowerType.one] = GameConst.flowerId9, [(byte)FlowerType.two] = GameConst.flowerId99,
        [(byte)FlowerType.three] = GameConst.flowerId999, [(byte)FlowerType.eggs] = GameConst.eggs,
    };

    public uint MyFlowerCount { get; set; }
    public uint MyCharm { get; set; }
    public uint UnReadFlowerMsgCount { get; set; }
    public uint UnReadEggsMsgCount { get; set; }
    public FlowerRoleFlowerInfoMsg_52_4? TargetFlowerInfo { get; set; }
    public FlowerReadMsg_52_6? ReceiveFlowerMsg { get; set; }
    public FlowerSelfHistoryMsg_52_7? SelfFlowerHistory { get; set; }
    public FlowerGlobalHistoryMsg_52_8? GlobalFlowerHistory { get; set; }
    /// <summary>Showers that wait, the oldest first.</summary>
    public List<FlowerEffectMsg_52_9> FlowerEffectList = [];
    public byte logType = (byte)LogType.flower9, page = 1, totalPage;
    public bool isShowLogRed;
    public List<PFlowerLog> listFlowerLog = [];
    /// <summary>All pages that have come, by the type of the log.</summary>
    public Dictionary<byte, List<PFlowerLog>> dictFlowerLog = [];

    public bool ShowMainViewTips => UnReadFlowerMsgCount != 0;
    public bool ShowMainViewEggTips => UnReadEggsMsgCount != 0;

    // ---- questions

    /// <summary>The charm that one flower brings: to who gets it, or to who gives it.</summary>
    public int getFlowerCharmValue(uint flowerId, bool isTarget) =>
        BaseDataMgr.instance.GetDataById<SysFlower>(flowerId) is not { } flower ? 0 : isTarget ? flower.receive : (int)flower.give;

    public SysItemVo? getSysFlowerByType(byte type) => BaseDataMgr.instance.GetDataById<SysItemVo>(FlowerDic.GetValueOrDefault(type));
    public uint getFlowerPrice(byte type) => BaseDataMgr.instance.GetDataById<SysFlower>(type)?.cost ?? 0;
    public List<PFlowerLog> GetFlowerLogList() => dictFlowerLog.GetValueOrDefault(logType) ?? [];

    /// <summary>"Wild Posy X 3"; a single one has no number.</summary>
    public static string Amount(string? name, uint num) => name + (num >= 2 ? $" ×{num:N0}" : "");

    // ---- changes

    public void ClearDictFlowerLog() => dictFlowerLog.Clear();

    public void UpdateMyFlower(uint count)
    {
        MyFlowerCount = count;
        DataUpdate(UPDATE_CODE_1);
    }

    public void UpdateMyCharm(uint charm)
    {
        MyCharm = charm;
        DataUpdate(UPDATE_CODE_2);
    }

    public void FlowerPresentSuccsed() => DataUpdate(UPDATE_CODE_3);

    public void UpdateTargetFlowerInfo(FlowerRoleFlowerInfoMsg_52_4 target)
    {
        TargetFlowerInfo = target;
        DataUpdate(UPDATE_CODE_4);
    }

    public void UpdateUnReadFlowerMsgCount(FlowerRecvMsgNumMsg_52_5 unread)
    {
        (UnReadFlowerMsgCount, UnReadEggsMsgCount) = (unread.num, unread.eggNum);
        DataUpdate(UPDATE_CODE_5);
    }

    public void UpdateReceiveFlowerInfo(FlowerReadMsg_52_6 note)
    {
        ReceiveFlowerMsg = note;
        DataUpdate(UPDATE_CODE_6);
    }

    public void UpdateSelfHistory(FlowerSelfHistoryMsg_52_7 history)
    {
        SelfFlowerHistory = history;
        DataUpdate(UPDATE_CODE_7);
    }

    public void UpdateGlobalHistory(FlowerGlobalHistoryMsg_52_8 history)
    {
        GlobalFlowerHistory = history;
        DataUpdate(UPDATE_CODE_8);
    }

    public void UpdateFlowerEffectData(FlowerEffectMsg_52_9 effect)
    {
        if (FlowerEffectList.Exists(one => one.effectId == effect.effectId)) return;
        FlowerEffectList.Add(effect);
        DataUpdate(UPDATE_CODE_9);
    }

    public void CatchFlowerSuccsed() => DataUpdate(UPDATE_CODE_10);

    public void GetFlowerLogList(FlowerFlowerLogMsg_52_11 log)
    {
        (listFlowerLog, totalPage, logType) = (log.list, log.totalPage, log.type);
        if (dictFlowerLog.TryGetValue(log.type, out var earlier)) earlier.AddRange(log.list);
        else dictFlowerLog[log.type] = [.. log.list];
        DataUpdate(UPDATE_CODE_11);
    }
}
