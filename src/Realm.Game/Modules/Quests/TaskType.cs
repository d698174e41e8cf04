namespace Realm.Game.Modules.Quests;

/// <summary>Kinds of quests. The player holds at most one of each.</summary>
public enum TaskType
{
    Main = 1, Week, Guild, Map, Practice, Exp, Reward,
    // Side quests
    ZhiXian = 9, ZhiXian1, ZhiXian2, ZhiXian3, ZhiXian4, ZhiXian5, ZhiXian6, ZhiXian7, ZhiXian8, ZhiXian9, ZhiXian10, ZhiXian11, ZhiXian12,
    ZhiXian13, ZhiXian14,
    Guild1 = 30, Guild2, Guild3, Monster,
    // More side quests
    zhixianRange1 = 41, zhixianRange2 = 60,
    Experience = 61, Experience1, Experience2, Experience3, Experience4, Experience5,
    ChangeJob1 = 72, ChangeJob2, ChangeJob2BossTask = 80,
    /// <summary>Of a quest that the table does not know.</summary>
    Max,
}

public enum TaskStatu { StatuUnAccept = 1, StatuAccepted, StatuFinished }

/// <summary>What a quest asks for.</summary>
public enum TaskSubType
{
    /// <summary>Give flowers; receive them; bring goods; join an activity; talk to several NPCs in turn.</summary>
    zs = 1, sd, gm, hd, npc,
    /// <summary>Common, elite and hard dungeons.</summary>
    pfb, jfb, kfb,
    /// <summary>Draw; shop; gather.</summary>
    cj, sh, t, sr,
    /// <summary>Challenge an NPC whom the server places.</summary>
    tznpc, kill,
    Timed = 17, killCollect = 20, convoy,
    /// <summary>Gather from monsters; do something at a spot.</summary>
    tmon, pose,
    /// <summary>Use a function once; use one again.</summary>
    use, again = 26,
    vip_upgrade = 47, vip, guild_t = 57,
    /// <summary>A side quest whose row shows its count.</summary>
    Counted = 73,
}
