namespace Realm.Game.Modules.Guild;

// What lights the red dots of the guild.
public sealed partial class GuildMode
{
    /// <summary>Set once the player has looked into the guild's window, the finder or the list.</summary>
    public const string HasOpened = "Guild_View_Has_Open";

    const int CarnivalDot = 3, GuildDot = 4;
    /// <summary>All posts of the groups have one row.</summary>
    const int SinglePosts = 9, GroupPosts = 6;
    const int PostsBelowLeader = 4, Groups = 4;

    readonly List<ushort> redPoints = [];
    bool _isShowTips, _needReCheckTips = true, salaryHhhd;
    public bool NeedCheckSalary = true;

    public bool NeedReCheckTips { get => _needReCheckTips; set => _needReCheckTips = value; }

    /// <summary>The dots that the server asked for. Setting them adds them to the others.</summary>
    public List<ushort> RedPoints
    {
        get => redPoints;
        set
        {
            redPoints.AddRange(value);
            DataUpdate(UPDATE_GUILD_AUCTION);
            if (redPoints.Contains(CarnivalDot)) CarnivalControl.Instance.RequestCarnivalInfo();
        }
    }

    /// <summary>The dot of the guild's button.</summary>
    public override bool ShowTips
    {
        get
        {
            if (MeVo.instance.guildId == 0) return false;
            if (NeedReCheckTips) (_isShowTips, NeedReCheckTips) = (checkNeedTips(), false);
            return _isShowTips || havNewApply || canSign || CanPray || ApplySettingHHHD() || CampfireMode.Instance.ShowTips || FamilyWarModel.Instance.Calls
                || CheckSalaryHhhd() || CheckCanGetSalary(MeVo.instance.guildPosition);
        }
    }

    public bool checkNeedTips() => MeVo.instance.Level < OpenLevelLimitManager.GetOpenLevel(Function.Guild)
        ? redPoints.Contains(GuildDot) : !LocalVarManager.GetBool(HasOpened);

    public bool CheckCanGetSalary(int pos)
    {
        if (pos is (int)GuildPosition.GUILD_POSITION_NORMAL or 0 || pos != MeVo.instance.guildPosition) return false;
        if (salaryTime >= ServerTime.Instance.Timestamp) return false;
        return MyGuildInfo is not { } guild || PostRow(pos) is { } post && guild.other.activeValue >= post.family;
    }

    public static SysGuildPosition? PostRow(int pos) => BaseDataMgr.instance.GetDataById<SysGuildPosition>((uint)(pos <= SinglePosts ? pos : GroupPosts));

    /// <summary>The player may fill a post, and somebody without one is there.</summary>
    public bool CheckSalaryHhhd()
    {
        if (!NeedCheckSalary) return salaryHhhd;
        NeedCheckSalary = false;
        return salaryHhhd = HasFreePost();
    }

    bool HasFreePost()
    {
        int mine = MeVo.instance.guildPosition;
        if (mine is 0 or > 10 || MyGuildMemberList is not { Count: > 0 } members) return false;
        // By the first digit of their post: 0 for the single ones.
        var groups = members.Where(static member => member.position is not (1 or 100)).GroupBy(static member => member.position / 10).ToList();
        if (CheckPresident()) return groups.Count == 0 || groups[0].Count() < PostsBelowLeader;
        if (!members.Exists(static member => member.position == 100)) return false;
        return groups.Find(group => group.Key == mine) is not { } own
            || MyGuildInfo is { } guild && LevelRow(guild.info.lvl) is { } level && own.Count() < level.max_kinght / Groups;
    }

    /// <summary>The player's post may bless an upgrade that is under way.</summary>
    public bool CanBless
    {
        get
        {
            int now = ServerTime.Instance.Timestamp;
            return IsPosition(GuildPosition.GUILD_POSITION_SAINTESS) && levelUpTime > now && blessTime < now;
        }
    }
}
