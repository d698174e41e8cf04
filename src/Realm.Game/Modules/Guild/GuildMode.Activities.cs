namespace Realm.Game.Modules.Guild;

// The guild's beast, its mine task, and the robbers who raid its land.
public sealed partial class GuildMode
{
    const int AnimalFunction = 215, MineTask = 188;

    public GuildAnimalMsg_31_63? GuildAnimalInfo;
    public byte feedType, feedLevel;
    /// <summary>Runs of a dungeon whose experience the prayer of the guild doubles.</summary>
    public ushort AnimalPrayCount;

    public bool IsMTaskOpened { get; set; }
    /// <summary>The guild's score in the mine event, and the server's second at which that ends.</summary>
    public uint MTaskScore { get; set; }
    public int MTaskTime { get; set; }
    public bool IsMTaskMatch => IsMTaskOpened && OpenLevelLimitManager.CheckOpenState(MineTask);

    /// <summary>How many robbers stand behind each one to whom one can talk.</summary>
    public readonly Dictionary<uint, GuildRobberMapInfoMsg_31_56> robberInfos = [];
    public byte RobberRemainAwardTimes { get; private set; }
    public byte RobberNumInFighting { get; private set; }
    public bool RobberIsOpen;

    // ---- the beast

    public void UpdateAnimalInfo(GuildAnimalMsg_31_63 info)
    {
        GuildAnimalInfo = info;
        DataUpdate(UPDATE_GUILD_ANIMAL_INFO);
    }

    /// <summary>For scripts: what the food has changed comes with 31/63.</summary>
    public void UpdateFeedAnimal() { }

    public void UpdateGuildPrayInfo(ushort count)
    {
        AnimalPrayCount = count;
        DataUpdate(UPDATE_GUILD_DUNGE_GRAY);
    }

    // ---- the mine task

    /// <param name="time">The seconds that are left.</param>
    public void UpdateMTaskState(byte state, uint time)
    {
        IsMTaskOpened = state == 1;
        MTaskTime = (int)time + ServerTime.Instance.Timestamp;
        DataUpdate(UPDATE_MTASK_INFO);
        ExperienceMode.Instance.UpdateActBtn(MineTask, IsMTaskMatch);
    }

    public void UpdateMTaskScore(uint score)
    {
        MTaskScore = score;
        DataUpdate(UPDATE_MTASK_SCORE);
    }

    // ---- robbers

    public void UpdateRobberInfo(GuildRobberMapInfoMsg_31_56 robberInfo) => robberInfos[robberInfo.npc] = robberInfo;

    public string GetRobberStr(uint npcId) =>
        robberInfos.TryGetValue(npcId, out var robbers) ? Word("GuildMode.Robbers", robbers.num, robbers.maxNum) : Word("GuildMode.NoRobbers");

    public void UpdateGuildRobberRemainAwardTimes(byte times)
    {
        RobberRemainAwardTimes = times;
        DataUpdate(UPDATE_GUILD_ROBBERREMAINAWARDTIMES);
    }

    public void UpdateGuildRobberNumInFighting(byte num)
    {
        RobberNumInFighting = num;
        DataUpdate(UPDATE_GUILD_ROBBERNUM);
    }
}
