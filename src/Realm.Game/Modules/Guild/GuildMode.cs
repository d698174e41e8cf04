namespace Realm.Game.Modules.Guild;

/// <summary>The player's guild as the server last told it, the guilds and members that were looked at, and the player's own standing in it.</summary>
public sealed partial class GuildMode : BaseMode<GuildMode>
{
    // Guilds and members
    public const int UPDATE_OTHERGUILD_LIST = 1, UPDATE_GUILD_INFO = 2, UPDATE_GUILD_MEMBERS = 3, UPDATE_LOG_LIST = 4, UPDATE_VERIFY_LIST = 5,
        UPDATE_GUILD_ID_CHANGED = 6, UPDATE_GUILD_LEVEL_UP = 7, UPDATE_FIND_GUILD = 9, UPDATE_ONEKEY_APPLY = 21, UPDATE_MEMBER_MANAGER = 28,
        UPDATE_GUILD_COUNT = 73, UPDATE_STATE = 74, UPDATE_APPLY_SETTING = 253, UPDATE_APPLY_STATE = 254;
    // Welfare, skills and merit
    public const int UPDATE_GIFT_INFO = 10, UPDATE_CONTRIBUTION = 14, UPDATE_GUILD_SKILL_INFO = 15, UPDATE_GUILD_SKILL_LEARN = 16,
        UPDATE_DEVOTION = 17, UPDATE_QIFU = 18, UPDATE_Mail_Num = 20, UPDATE_LUCK_DICE = 23, UPDATE_GUILD_MEMBERS2 = 24, UPDATE_HIRING = 27,
        UPDATE_GUILD_DEVOTIONINFO = 38;
    // Storage
    public const int UPDATE_DEPOT_ITEM = 25, UPDATE_DEPOT_AUCTION = 26, UPDATE_DELETE_DEPOT_ITEM = 29, UPDATE_STORAGE_SCORE = 50,
        UPDATE_STORAGE_LOGS = 51, UPDATE_STORAGE_ITEM = 51, UPDATE_STORAGE_CONTRIBUTE = 52;
    // What a guild does together
    public const int UPDATE_MTASK_INFO = 30, UPDATE_MTASK_SCORE = 31, UPDATE_GUILD_ANIMAL_INFO = 32, UPDATE_GUILD_DUNGE_GRAY = 33,
        UPDATE_GUILD_ROBBER_ISPOEN = 34, UPDATE_GUILD_ROBBERREMAINAWARDTIMES = 39, UPDATE_GUILD_ROBBERNUM = 40, UPDATE_SArea_Open = 136,
        UPDATE_INFO_SAREA = 250, UPDATE_ASSIST_SAREA = 251, UPDATE_SAREA_OPEN = 252;
    /// <summary>One code for two things: somebody may be asked again, or the server's dots have changed.</summary>
    public const int UPDATE_APPLY_CD = 255, UPDATE_GUILD_AUCTION = 255;

    public const uint guildMapId = MapTypeConst.Guild_MAP;
    const uint SystemGuild = 1071, Waits = 1059;

    /// <summary>Every guild whose record has come.</summary>
    public readonly Dictionary<ulong, GuildBasicInfoMsg_31_6> guildInfoDic = [];
    /// <summary>The members of one guild: whichever was looked at last.</summary>
    public readonly Dictionary<ulong, GuildMemberListMsg_31_7> guildMembersDic = [];

    /// <summary>Who was given a post last, and which; 0 for somebody who was expelled.</summary>
    public ulong ManagerRoleId;
    public byte ManagerPos;

    // The player's own standing; all times are seconds of the server.
    public bool canSign, canSalary, canApplay;
    public uint levelUpTime, blessTime, salaryTime, perActivity, hiringTime, applyTime, clearActivityTime, joinCd;
    public uint mailRemainNum, worshipedTime, worshipReward;

    public bool isGuildApplying, openActivityView;
    /// <summary>The server thinks that the player would have more company elsewhere.</summary>
    public bool NeedSuggestChange;
    /// <summary>So few guilds stand that founding one costs nothing.</summary>
    public bool IsCreateFreeGuild;

    /// <summary>The guild that takes everybody has no leader and may hold more members.</summary>
    public uint systemGuildId => Misc.Num(SystemGuild, 0, 0, 10000);
    public uint systemGuildMaxMember => Misc.Num(SystemGuild, 0, 1, 200);

    public void Init()
    {
        Main.Session.Repeat(1, 1, int.MaxValue, Update);
        ApplyCD = (int)Misc.Num(Waits, 0, 0);
        OneKeyApplyCD = (int)Misc.Num(Waits, 0, 1);
        ApplySettingHHHDDays = (int)Misc.Num(Waits, 0, 2);
        GuildApplyShortCutMenuView.Instance.OperActionToDo = OperActionToDo;
    }

    // ---- questions

    public GuildBasicInfoMsg_31_6? GetGuildItem(ulong guildId) => guildInfoDic.GetValueOrDefault(guildId);
    /// <summary>Nothing before the server has told.</summary>
    public GuildBasicInfoMsg_31_6? MyGuildInfo => GetGuildItem(MeVo.instance.guildId);

    public GuildMemberListMsg_31_7? GetGuildMembersList(ulong guildId) => guildMembersDic.GetValueOrDefault(guildId);
    public List<PGuildMember> MyGuildMemberList => GetGuildMembersList(MeVo.instance.guildId)?.list ?? [];
    public static PGuildMember? GetMember(List<PGuildMember> List, ulong id) => List.Find(member => member.id == id);

    public static bool IsSameGuildWithMe(ulong otherGuildId) => otherGuildId != 0 && otherGuildId == MeVo.instance.guildId;
    public static bool CheckIsMaxLevel(uint level) => LevelRow(level + 1) == null;
    public static SysGuildLevelVo? LevelRow(uint level) => BaseDataMgr.instance.GetDataById<SysGuildLevelVo>(level);

    /// <summary>Who is online, then by post and level.</summary>
    public static int SortGuildMember(PGuildMember a, PGuildMember b) =>
        (a.lastLogoutTime != 0, a.position, -a.lvl).CompareTo((b.lastLogoutTime != 0, b.position, -b.lvl));

    // ---- changes

    public void SetGuildItem(GuildBasicInfoMsg_31_6? otherItem)
    {
        if (otherItem == null) return;
        guildInfoDic[otherItem.info.id] = otherItem;
        LookAgain();
        DataUpdate(UPDATE_GUILD_INFO);
    }

    public void SetGuildMembersList(GuildMemberListMsg_31_7 guildMember)
    {
        guildMembersDic.Clear();
        guildMembersDic[guildMember.guildId] = guildMember;
        if (guildMember.guildId == MeVo.instance.guildId && GetMember(guildMember.list, MeVo.instance.Id) is { } me)
        {
            guildMember.list.Remove(me);
            guildMember.list.Insert(0, me);
        }
        NeedCheckSalary = true;
        DataUpdate(UPDATE_GUILD_MEMBERS);
    }

    public void CheckMemberInfos()
    {
        ulong mine = MeVo.instance.guildId;
        if (mine != 0 && GetGuildMembersList(mine) == null) GetGuildMembersInfo(mine, false);
    }

    /// <summary>Somebody got a post, which takes it from whoever had it, or was expelled (0). The player's own post comes with 4/34.</summary>
    public void UpdateMemberManager(ulong roleId, byte pos)
    {
        const byte Normal = (byte)GuildPosition.GUILD_POSITION_NORMAL;
        (ManagerRoleId, ManagerPos) = (roleId, pos);
        var members = MyGuildMemberList;
        if (pos == 0) members.RemoveAll(member => member.id == roleId);
        else if (GetMember(members, roleId) is { } chosen)
        {
            members.Find(member => member.position == pos)?.position = Normal;
            if (pos == (byte)GuildPosition.President && roleId != MeVo.instance.Id) GetMember(members, MeVo.instance.Id)?.position = Normal;
            chosen.position = pos;
        }
        NeedCheckSalary = true;
        DataUpdate(UPDATE_MEMBER_MANAGER);
    }

    /// <summary>The level rises when the upgrade begins; its end only allows the next one.</summary>
    public void UpdateGuildLevelUp(uint newLevel)
    {
        MyGuildInfo?.info.lvl += 1;
        levelUpTime = newLevel;
        DataUpdate(UPDATE_GUILD_LEVEL_UP);
    }

    public void UpdateBuyFund(uint fund)
    {
        if (MyGuildInfo is not { } guild) return;
        guild.other.fund = fund;
        DataUpdate(UPDATE_GUILD_INFO);
    }

    public void UpdateState(uint id, uint value)
    {
        switch (id)
        {
            case 1: canSign = value == 1; break;
            case 2: canSalary = value == 1; break;
            case 3: canApplay = value == 1; break;
            case 4: levelUpTime = value; break;
            case 5: blessTime = value; break;
            case 6: salaryTime = value; break;
            case 7: perActivity = value; break;
            case 8: hiringTime = value; break;
            case 9: applyTime = value; break;
            case 10: clearActivityTime = value; break;
            case 11: joinCd = value; break;
            case 12: MyGuildInfo?.other.activeValue = value; break;
        }
        DataUpdate(UPDATE_STATE);
    }

    /// <summary>The player's guild or post may be another one.</summary>
    public void NotifyGuildIdChanged()
    {
        if (MeVo.instance.guildId != 0) inAppCDGuildList.Clear();
        // Whoever asks to join is somebody else's matter now.
        if (!CheckPermissionNoneElder()) UpdateClearVerifyList();
        LookAgain();
        DataUpdate(UPDATE_GUILD_ID_CHANGED);
    }

    public void UpdateSuggessChange(GuildSuggestChangeGuildMsg_31_85 msg) => NeedSuggestChange = true;

    /// <summary>The dots that hang on the guild's record and the player's post are decided anew.</summary>
    void LookAgain() => NeedCheckSalary = NeedCheckApplySetting = true;
}
