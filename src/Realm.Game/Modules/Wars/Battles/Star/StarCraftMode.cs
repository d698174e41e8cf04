namespace Realm.Game.Modules.Wars.Battles.Star;

/// <summary>The last that was heard of the star battlefield, and what its goals pay.</summary>
public class StarCraftMode : BaseMode<StarCraftMode>
{
    public const int UPDATE_INFO = 1;
    public const int UPDATE_RANK = 2;
    public const int UPDATE_SCORE = 3;
    /// <summary>The result opens its own window; this is left to scripts.</summary>
    public const int UPDATE_RESULT = 4;
    public const int UPDATE_CAMP = 5;
    public const int UPDATE_GET = 6;

    const int BattlefieldMonsters = 160011;

    public StarCraftInfoMsg_131_1? info;
    public StarCraftRankUpdateMsg_131_2? rank;
    public StarCraftScoreUpdateMsg_131_3? score;
    public StarCraftBattleResultMsg_131_4? result;
    public StarCraftChangeCampNoticeMsg_131_5? camp;

    readonly List<int> monsterSpawnTimeList = [];

    // ---- questions

    public List<SysStarCraftRankReward> RankList => field ??= BaseDataMgr.instance.GetDataListByType<SysStarCraftRankReward>();
    public List<SysStarCraftGoalReward> ScoreList => field ??= BaseDataMgr.instance.GetDataListByType<SysStarCraftGoalReward>();

    /// <summary>When the waves of the battlefield come, in seconds from the beginning.</summary>
    public List<int> MonsterSpawnTimeList
    {
        get
        {
            if (monsterSpawnTimeList.Count > 0) return monsterSpawnTimeList;
            int time = 0;
            var waves = BaseDataMgr.instance.GetItem<SysDungeonMon>(row => row.map_id == BattlefieldMonsters)?.list;
            foreach (int[] wave in StringUtils.GetArrayStringToInt2(waves ?? "")) monsterSpawnTimeList.Add(time += wave[0]);
            return monsterSpawnTimeList;
        }
    }

    /// <summary>The place of the highest goal that a score reaches; -1 below the first.</summary>
    public int GoalOf(uint score) => ScoreList.FindLastIndex(goal => goal.id <= score);

    /// <summary>What all goals pay that a score has reached: goods, count, goods, count and so on, the same goods once.</summary>
    public List<ulong> GetScoreReward(uint score)
    {
        List<ulong> pairs = [];
        foreach (var goal in ScoreList.Where(goal => goal.id <= score))
            foreach (var (goods, count) in DropGoods.Of(goal.drop))
            {
                int at = 0;
                while (at < pairs.Count && pairs[at] != goods) at += 2;
                if (at < pairs.Count) pairs[at + 1] += count;
                else pairs.AddRange([goods, count]);
            }
        return pairs;
    }

    // ---- changes

    public void UpdateInfo(StarCraftInfoMsg_131_1 msg)
    {
        info = msg;
        DataUpdate(UPDATE_INFO);
    }

    public void UpdateRank(StarCraftRankUpdateMsg_131_2 msg)
    {
        rank = msg;
        DataUpdate(UPDATE_RANK);
    }

    public void UpdateScore(StarCraftScoreUpdateMsg_131_3 msg)
    {
        score = msg;
        DataUpdate(UPDATE_SCORE);
    }

    public void UpdateResult(StarCraftBattleResultMsg_131_4 msg)
    {
        result = msg;
        AppMap.Instance.me?.SetHalfAi(false);
        StarCraftOverView.Instance.OpenView();
    }

    public void UpdateCamp(StarCraftChangeCampNoticeMsg_131_5 msg)
    {
        camp = msg;
        DataUpdate(UPDATE_CAMP);
    }

    public void UpdateReward(StarCraftScoreRewardMsg_131_6 msg) => DataUpdate(UPDATE_GET);
}
