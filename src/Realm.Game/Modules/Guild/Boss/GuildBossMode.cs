namespace Realm.Game.Modules.Guild.Boss;

/// <summary>How a boss stands in its hour of the day.</summary>
public enum GuildBossState
{
    /// <summary>Its hour has come, but the server speaks of another one.</summary>
    OpeningDie = -1,
    Opening, NotOpen, Die,
}

/// <summary>The guilds' boss as the server last told it: how it stands, which guild has hurt it how much, and what was cheered.</summary>
public sealed class GuildBossMode : BaseMode<GuildBossMode>
{
    public const byte UPDATE_BOSS_INFO = 1, UPDATE_BOSS_RANK = 2, UPDATE_BOSS_CHEER = 3, UPDATE_BOSS_RESULT = 4;

    const byte Asleep = 0, Awake = 1, Fallen = 2;
    const int MinutesOfHour = 60, SecondsOfMinute = 60, SecondsOfHour = 3600, MinutesOfDay = 24 * 60;

    GuildBossState _state = GuildBossState.NotOpen;
    int _myFamilyRank;

    public uint bossId;
    /// <summary>In percent.</summary>
    public byte bossHp;
    public ushort myFamilyMember;
    public List<PFamilyBossRank> rankList = [];
    /// <summary>Damage that the guild has cheered itself to, in parts per ten thousand.</summary>
    public ushort sumInspire;
    /// <summary>Cheers that the player may still pay for, and how many there were.</summary>
    public ushort remainInspire, maxInspire;
    public FamilyBossResultMsg_161_5? CurResultData;

    /// <summary>Read as a <see cref="GuildBossState"/>, written as the server numbers it.</summary>
    public byte state
    {
        get => (byte)_state;
        set => _state = value switch
        {
            Fallen => GuildBossState.Die,
            Awake => GuildBossState.Opening,
            Asleep => GuildBossState.NotOpen,
            _ => _state,
        };
    }

    /// <summary>0 for a guild that has not touched the boss.</summary>
    public int MyRank => _myFamilyRank;
    public string myFamilyRank => _myFamilyRank == 0 ? Word("GuildBossMode_100") : $"{_myFamilyRank}";

    static List<SysFamilyBoss> Bosses => BaseDataMgr.instance.GetDataListByType<SysFamilyBoss>();

    // ---- questions

    public GuildBossState IsOpen(SysFamilyBoss vo)
    {
        if (vo.id == bossId) return _state;
        double minute = TimeUtil.GetServerDateTime().TimeOfDay.TotalMinutes;
        var (start, end) = HoursOf(vo);
        return minute < start ? GuildBossState.NotOpen : minute < end ? GuildBossState.OpeningDie : GuildBossState.Die;
    }

    /// <summary>Minutes of the day. Seconds of its last minute do not count.</summary>
    public static (int Start, int End) HoursOf(SysFamilyBoss vo)
    {
        int start = (int)(vo.start_hour * MinutesOfHour + vo.start_min);
        return (start, start + (int)(vo.last_time / SecondsOfHour * MinutesOfHour + vo.last_time % SecondsOfHour / SecondsOfMinute));
    }

    public static string TimeOf(SysFamilyBoss vo)
    {
        var (start, end) = HoursOf(vo);
        return $"{Clock(start)} - {Clock(end)}[-]";

        static string Clock(int minute) => $"{minute % MinutesOfDay / MinutesOfHour:00}:{minute % MinutesOfHour:00}";
    }

    public uint GetMyFouceAndAliveBossId() => Bosses.Find(boss => IsOpen(boss) == GuildBossState.Opening)?.id ?? 0;

    /// <summary>Short enough for a line of a ranking.</summary>
    public static string Shortened(ulong damage, string tenThousands) => damage < 100_000 ? $"{damage}" : ShortNumber.Of($"{damage / 10_000}", Word(tenThousands));

    // ---- changes

    public void UpdateBossInfo(FamilyBossInfoMsg_161_1 msg)
    {
        state = msg.state;
        (bossId, bossHp, _myFamilyRank, myFamilyMember, rankList) = (msg.bossId, msg.bossHp, msg.myFamilyRank, msg.myFamilyMember, msg.rankList);
        UpdateShowTips();
        DataUpdate(UPDATE_BOSS_INFO);
    }

    public void UpdateBossRank(FamilyBossSceneRankMsg_161_2 msg)
    {
        (_myFamilyRank, myFamilyMember, rankList) = (msg.myFamilyRank, msg.myFamilyMember, msg.rankList);
        DataUpdate(UPDATE_BOSS_RANK);
    }

    public void UpdateBossCheerInfo(FamilyBossSceneInspireMsg_161_3 msg)
    {
        (sumInspire, remainInspire, maxInspire) = (msg.sumInspire, msg.remainInspire, msg.maxInspire);
        DataUpdate(UPDATE_BOSS_CHEER);
    }

    /// <summary>What has changed comes with the counts.</summary>
    public void UpdateBossCheer() => MessageManager.Show(Word("GuildBossMode_200"));

    public void UpdateBossResult(FamilyBossResultMsg_161_5 msg)
    {
        (CurResultData, _myFamilyRank) = (msg, msg.rank);
        DataUpdate(UPDATE_BOSS_RESULT);
    }

    public void UpdateShowTips() =>
        ShowTips = _state == GuildBossState.Opening && OpenLevelLimitManager.CheckOpenState(Function.GuildBoss) && MeVo.instance.guildId != 0;
}
