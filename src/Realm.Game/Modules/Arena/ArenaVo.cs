namespace Realm.Game.Modules.Arena;

/// <summary>The player's standing in the arena.</summary>
public sealed class ArenaVo
{
    /// <summary>Of the last duel: 0 is a win.</summary>
    public byte challengeResult;
    public List<PKeyValue> reward = [];
    /// <summary>The place on the ladder, and the best one so far.</summary>
    public uint rank, bestRank;
    public ushort challengeRemainTimes, win, buyTimes;
    /// <summary>Seconds of rest that the last duels have cost, when the server last named them.</summary>
    public uint cd;
    /// <summary>What the place pays.</summary>
    public int rankAwardId;
    /// <summary>The season's score, and what the last duel added to it.</summary>
    public uint score, UpScore;
    /// <summary>The grade that comes of the score, and that of the last season; 0 is none.</summary>
    public byte dan, LastDan;
    /// <summary>When the season ends.</summary>
    public uint seasonTime;
}

/// <summary>Somebody whom the player may challenge.</summary>
public sealed class ChallengerVo
{
    public ulong roleId, fightNum;
    public uint weapon, level, fashion, wing;
    public ushort rank;
    public string name = "", custumIcon = "";
    public byte job, sex, turnLvl, weaponStar, fashionStar, wingStar, dan;
    public bool canChallenge = true;
    /// <summary>Of the player's duel with them: 0 none yet, 1 won, else lost.</summary>
    public byte result;
    public List<PKeyValue> rewardList = [];

    public static ChallengerVo Of(PHeroes hero) => new()
    {
        roleId = hero.userid, weapon = hero.weapon, rank = hero.pos, name = hero.name, level = hero.lvl, fightNum = hero.fightpoint, job = hero.job,
        sex = hero.sex, turnLvl = hero.turnLvl, fashion = hero.fashion, wing = hero.wing, weaponStar = hero.weaponStar, fashionStar = hero.fashionStar,
        wingStar = hero.wingAwakeLevel, canChallenge = hero.canChallenge, custumIcon = hero.customIcon, dan = hero.rank, result = hero.isChallenge,
        rewardList = hero.winRewardLits,
    };
}

/// <summary>A line of the ladder.</summary>
public sealed class RankVo
{
    public ushort rank;
    public string name = "";
    public uint level;
    public ulong fightNum;
}

/// <summary>The weaker first.</summary>
public sealed class ICChallengerVo : IComparer<ChallengerVo>
{
    public int Compare(ChallengerVo? x, ChallengerVo? y) => (x?.fightNum ?? 0).CompareTo(y?.fightNum ?? 0);
}
