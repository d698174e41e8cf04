namespace Realm.Game.Modules.Guild.War;

/// <summary>The war between guilds as the server last told it, and the light on the totem of the player's map.</summary>
public sealed class FamilyWarModel : BaseMode<FamilyWarModel>
{
    public const int UPDATE_WAR_INFO = 3, UPDATE_RESULT = 4;
    /// <summary>The war has reached another stage, or the player's part in it has changed.</summary>
    public const int Update_55_1 = 16;
    public const int Update_55_8 = 128, Update_55_9 = 144, Update_55_10 = 160;

    /// <summary>All guilds wait and meet here. Two ways lead to the other battlefields; the last digit of each is the key of its totem.</summary>
    public const uint Battlefield = 23201;

    const byte Apply = 1, Ready = 2, Fight = 3, Yes = 1, Cheered = 2;
    const ulong LastTotem = 3, OwnScore = 4;
    const uint Maps = 10;
    const float UntilTotem = 1;
    const string Free = "100043", Own = "100050", Foreign = "100060";
    static readonly Vector3 totem = new(37.6f, 9.6f, 0);

    GuildWarStateMsg_55_1? cacheMsg_55_1;
    /// <summary>The fight in which the player is.</summary>
    public GuildWarLiveInfoMsg_55_3? warInfo;
    GuildWarApplyListMsg_55_8? cacheMsg_55_8;
    GuildWarApplyGuildMsg_55_9? cacheMsg_55_9;
    GuildWarRankMsg_55_10? cacheMsg_55_10;
    public GuildWarResultMsg_55_5? resultInfo;
    EffectControler? effectController;

    // ---- questions. Until the server has spoken, every phase holds.

    public byte GetCurState() => cacheMsg_55_1?.state ?? Apply;
    public bool IsInApplyTime() => cacheMsg_55_1 is null or { state: Apply };
    public bool IsInReadyTime() => cacheMsg_55_1 is null or { state: Ready };
    public bool IsInFightTime() => cacheMsg_55_1 is null or { state: Fight };

    /// <summary>The player's guild takes part.</summary>
    public bool CanJoin() => cacheMsg_55_1?.canJoin == Yes;

    public byte GetCurTurn() => cacheMsg_55_1?.stage ?? 1;
    public byte GetCurRound() => cacheMsg_55_1?.round ?? 1;

    /// <summary>1 to 4 for S, A, B and C; 0 for none.</summary>
    public int GetCurArea() => cacheMsg_55_1?.warZoneId ?? 0;

    public uint GetCurRanking() => cacheMsg_55_1?.fightPointRank ?? 0;

    /// <summary>1 as long as the player may cheer, 2 afterwards.</summary>
    public int GetCheerStatus() => cacheMsg_55_1?.cheerOnStatus ?? 0;

    /// <summary>Seconds until the phase ends.</summary>
    public int GetEndTime() => (int)Math.Max(0, (cacheMsg_55_1?.endTime ?? 0L) - ServerTime.Instance.Timestamp);

    public List<PGuildWarZone> GetAreaInfo() => cacheMsg_55_1?.warZone ?? [];

    /// <summary>The matches of the player's guild in a turn.</summary>
    public List<PGuildWarMatch>? GetGuildMatchList(byte turn) => cacheMsg_55_1?.guildMatch.FindAll(match => match.stage == turn);

    public List<PGuildWarApply>? GetMemberApplyList() => cacheMsg_55_8?.list;
    public List<PGuildWarApply>? GetGuildApplyList() => cacheMsg_55_9?.list;
    public ushort GetGuildRank() => cacheMsg_55_10?.rank ?? 0;
    public uint GetGuildScore() => cacheMsg_55_10?.score ?? 0;
    public List<PGuildWarZoneGuildRank>? GetCurGuildRank() => cacheMsg_55_10?.list;

    /// <summary>The letter of an area, or of what a guild has won in wars.</summary>
    public static string GetDjstr(int index) => index switch { 1 => "S", 2 => "A", 3 => "B", 4 => "C", _ => Word("FamilyWarModel_100") };

    /// <param name="index">The area, counted from 0.</param>
    public static string GetDjIcon(int index) => index == 3 ? "dj_C" : $"dj_{3 - index}";

    /// <summary>Whether a guild, as lists name it with its flag, is the player's own.</summary>
    public static bool IsOwn(string guild) => MeVo.instance.guildId != 0 && GuildMode.GetGuildNameIcon(guild).name == GuildMode.GetGuildNameIcon(MeVo.instance.guildName).name;

    /// <summary>Whoever is too young for the war is not called to it.</summary>
    public bool Calls => ShowTips && OpenLevelLimitManager.CheckOpenState(Function.GuildWar);

    // ---- changes

    void UpdateTips() => ShowTips = cacheMsg_55_1 is { } now && CanJoin() == (now.state != Apply);

    public void UpdateMsg_55_1(GuildWarStateMsg_55_1 msg)
    {
        bool isNextRound = cacheMsg_55_1 is { state: Fight } && msg.state == Ready;
        cacheMsg_55_1 = msg;
        UpdateTips();
        DataUpdate(Update_55_1);
        if (!isNextRound || warInfo == null) return;
        warInfo.score = 0;
        warInfo.round++;
        DataUpdate(UPDATE_WAR_INFO);
    }

    public void UpdateMsg_55_2(GuildWarApplyMsg_55_2 msg)
    {
        if (cacheMsg_55_1 is not { } now) return;
        now.canJoin = Yes;
        UpdateTips();
        (now.fightPointRank, now.warZoneId) = (msg.fightPointRank, msg.warZoneId);
        DataUpdate(Update_55_1);
    }

    public void UpdateWarInfo(GuildWarLiveInfoMsg_55_3 msg)
    {
        warInfo = msg;
        DataUpdate(UPDATE_WAR_INFO);
        if (msg.totemInfo.Find(static one => one.key == TotemHere) is { } here) ShowTotem(here.val, UntilTotem);
    }

    public void UpdateSingleWarInfo(GuildWarLiveUpdateMsg_55_4 msg)
    {
        if (warInfo is not { } war) return;
        foreach (var change in msg.info)
            if (change.key <= LastTotem)
            {
                if (change.key == TotemHere) ShowTotem(change.val, 0);
                war.totemInfo.Find(one => one.key == change.key)?.val = change.val;
            }
            else if (change.key == OwnScore) war.score = (uint)change.val;
            else war.guildInfo.Find(guild => guild.camp + OwnScore == change.key)?.score = (uint)change.val;
        DataUpdate(UPDATE_WAR_INFO);
    }

    public void UpdateResult(GuildWarResultMsg_55_5 msg)
    {
        resultInfo = msg;
        DataUpdate(UPDATE_RESULT);
    }

    public void UpdateMsg_55_8(GuildWarApplyListMsg_55_8 msg)
    {
        cacheMsg_55_8 = msg;
        DataUpdate(Update_55_8);
    }

    public void UpdateMsg_55_9(GuildWarApplyGuildMsg_55_9 msg)
    {
        cacheMsg_55_9 = msg;
        DataUpdate(Update_55_9);
    }

    public void UpdateMsg_55_10(GuildWarRankMsg_55_10 msg)
    {
        cacheMsg_55_10 = msg;
        DataUpdate(Update_55_10);
    }

    public void UpdateMsg_55_11(GuildWarBetMsg_55_11 msg)
    {
        if (cacheMsg_55_1?.guildMatch.Find(match => match.stage == msg.stage && match.round == msg.round) is not { } bet) return;
        bet.betStatus = msg.win;
        DataUpdate(Update_55_1);
    }

    public void UpdateMsg_55_12()
    {
        if (cacheMsg_55_1 is not { } now) return;
        now.cheerOnStatus = Cheered;
        DataUpdate(Update_55_1);
    }

    // ---- the totem

    static uint TotemHere => MapParser.Instance.MapId % Maps;

    /// <summary>Its light tells who holds it: nobody, the player's guild or another. It belongs to the map on which it was told.</summary>
    void ShowTotem(ulong holder, float delay)
    {
        uint map = MapParser.Instance.MapId;
        Main.Session.After(delay, () =>
        {
            if (MapParser.Instance.MapId != map) return;
            string light = holder == 0 ? Free : holder == MeVo.instance.guildId ? Own : Foreign;
            EffectMgr.Instance.CreateMainEffect(light, totem, needCache: false, createdCallback: made => KeepTotem(made?.Get<EffectControler>(), map));
        });
    }

    void KeepTotem(EffectControler? made, uint map)
    {
        if (made == null) return;
        if (MapParser.Instance.MapId != map)
        {
            made.Clear();
            return;
        }
        if (effectController != made) effectController?.Clear();
        effectController = made;
        made.SetLoop(true);
    }
}
