namespace Realm.Game.Modules.Dungeons;

/// <summary>How far a daily dungeon has come.</summary>
public sealed class DailyDungeonProcessVo
{
    /// <summary>The kind of its map.</summary>
    public byte type;
    public byte wave, waveSum;
    public uint rewardValue, rewardData, extraParam;
}

public sealed class DailyDungeonInfoVo
{
    public ushort remain;
    public List<PDungeonDailyInfo>? list;
}

/// <summary>The daily dungeons of experience and gold. No message feeds it: scripts hand it what the panels show.</summary>
public class DailyDungeonMode : BaseMode<DailyDungeonMode>
{
    public enum Difficulty : byte { Normal, Elite, Hard }

    public const int UPDATE_PROCESS = 1, UPDATE_INFO = 2;   // with their records
    public const int UPDATE_REMAIN_EXP = 3, UPDATE_REMAIN_GOLD = 4;

    public uint rewardGetAll, remainExp, remainGold;

    public bool IsExpDungeon() => MapParser.Instance.IsExpCopy;
    public bool IsGoldDungeon() => MapParser.Instance.IsGoldCopy;
    public bool IsExpDungeon(uint mapId) => false;
    public bool IsGoldDungeon(uint mapId) => false;

    /// <summary>0 where there is no such map.</summary>
    public uint GetMapId(uint id, Difficulty type) =>
        BaseDataMgr.instance.GetDataById<SysDailyActivityDungeonVo>(id)?.map_id.ElementAtOrDefault((int)type) ?? 0;

    public void UpdateDungeonProcess(byte type, byte wave, byte waveSum, uint rewardValue, uint rewardData, uint extraParam)
    {
        rewardGetAll = rewardValue;
        DataUpdateWithParam(UPDATE_PROCESS, new DailyDungeonProcessVo
        {
            type = type, wave = wave, waveSum = waveSum, rewardValue = rewardValue, rewardData = rewardData, extraParam = extraParam,
        });
    }

    public void UpdateDungeonInfo(ushort remain, List<PDungeonDailyInfo>? list, uint mapSubType) =>
        DataUpdateWithParam(UPDATE_INFO, new DailyDungeonInfoVo { remain = remain, list = list });
}
