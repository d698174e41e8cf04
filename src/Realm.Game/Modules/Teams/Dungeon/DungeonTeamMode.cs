namespace Realm.Game.Modules.Teams.Dungeon;

/// <summary>The team dungeons with their difficulties, the player's attempts, and how a run has ended.</summary>
public class DungeonTeamMode : BaseMode<DungeonTeamMode>
{
    public const int UPDATE_TIMESLEFT = 1, ENABLE_CAPTAINCHOICE = 2, SUCCESS = 4, FAIL = 5, UpdateWave = 6;

    /// <summary>For each dungeon, in the order of <see cref="DungeonTeamDic"/>.</summary>
    public readonly List<int> TimesLeftList = [];
    /// <summary>The difficulties that the player has cleared.</summary>
    public List<uint> passList = [];
    Dictionary<int, List<SysDungeonTeam>>? dungeonTeamDic;
    public List<PGoodsSimple> rewards = [];
    /// <summary>A match has made the team: the player may begin its dungeon without leading it.</summary>
    public bool isCaptain;
    /// <summary>Seconds until the end of a run is shown.</summary>
    public int ShowSuccussTime = 3, ShowFAILTime = 0;

    /// <summary>The difficulties of each dungeon; both in the order of the table, from 0.</summary>
    public Dictionary<int, List<SysDungeonTeam>> DungeonTeamDic => dungeonTeamDic ??= BaseDataMgr.instance
        .GetDataListByType<SysDungeonTeam>().GroupBy(row => row.name).Index().ToDictionary(one => one.Index, one => one.Item.ToList());

    public string GetTextureUrl(string name) => "UI/Dungeon/texture/" + name;

    public int GetLatestUnlockedMap() =>
        DungeonTeamDic.Where(dungeon => dungeon.Value[0].lvl <= MeVo.instance.Level).Max(dungeon => (int?)dungeon.Key) ?? 0;

    public void UpdateTimesLeft(TeamDungeonInfoMsg_49_1 msg)
    {
        TimesLeftList.Clear();
        TimesLeftList.AddRange(msg.dungeonList.Select(dungeon => (int)dungeon.remainTimes));
        passList = msg.passList;
        DataUpdate(UPDATE_TIMESLEFT);
    }

    public void BattleSuccess(GoodsRewardPopUpMsg_5_21 msg)
    {
        rewards = msg.reward;
        Platform.Timers.After(ShowSuccussTime, () => DataUpdate(SUCCESS), Main.Session);
    }

    public void BattleFail() => Platform.Timers.After(ShowFAILTime, () => DataUpdate(FAIL), Main.Session);
}
