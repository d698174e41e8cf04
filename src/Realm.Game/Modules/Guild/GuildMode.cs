namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildMode : BaseMode<GuildMode>
{
    /// <summary>Runs of a dungeon whose experience the prayer of the guild doubles.</summary>
    public ushort AnimalPrayCount;
    public bool NeedReCheckTips { get; set; }
    public void OnFuncWillChange() { }
    public void NotifyGuildIdChanged() { }
    public void GetGuildBaseInfo(ulong guildId) { }
    public void RequestPrayInfo() { }
    public GuildBasicInfoMsg_31_6? MyGuildInfo { get; set; }
    public uint Devotion { get; set; }
    public void GetGuildAnimalInfo() { }
    public bool RobberIsOpen => false;

    /// <summary>A guild's name may carry its emblem before a "#".</summary>
    public static (string icon, string name) GetGuildNameIcon(string name) =>
        name.IndexOf('#') is >= 0 and var cut ? (name[..cut], name[(cut + 1)..]) : ("0", name);

    /// <summary>All guilds have one flag so far.</summary>
    public static void SetFlag(UISprite sprite, uint flagId) => sprite.spriteName = "icon_banner";

    public static string GetPositionStr(byte position) => "";

    public void Init() { }
    public void RequestSkillInfo() => Send(Module_31.write_31_36());

    public void NewApply(bool waiting) { }
    /// <summary>The dots that the server asks for; an empty list only has them looked at again.</summary>
    public void RedPoints(List<ushort> list) { }

    public const int UPDATE_VERIFY_LIST = 5;
    /// <summary>Who asks to join; nothing before the server has told.</summary>
    public List<PGuildApplyMember>? VerifyList { get; set; }
    /// <summary>The player leads the guild, or stands in for its leader.</summary>
    public bool CheckPermissionNoneElder() => MeVo.instance.guildPosition is 1 or 2;
    public void OnekeyApply(List<uint> applyIds) => Send(Module_31.write_31_44(applyIds));
    public bool IsMTaskMatch { get; set; }

    public const int UPDATE_MTASK_INFO = 30, UPDATE_MTASK_SCORE = 31, UPDATE_GUILD_DEVOTIONINFO = 38;
    /// <summary>The guild's score in the mine event, and the server's second at which that ends.</summary>
    public uint MTaskScore { get; set; }
    public int MTaskTime { get; set; }
    public const int UPDATE_GUILD_MEMBERS = 3;
    public bool NeedSuggestChange, IsCreateFreeGuild;
    public uint GuildCount;
    public Dictionary<ulong, GuildMemberListMsg_31_7> memberLists = [];
    public void GetGuildMembersInfo(ulong guildId, bool fromFirst) { }
    public GuildMemberListMsg_31_7? GetGuildMembersList(ulong guildId) => memberLists.GetValueOrDefault(guildId);
    public void JoinGuild(ulong guildId) => Send(Module_31.write_31_11(guildId));
    public void LeaveGuild() => Send(Module_31.write_31_4());
    public void CheckMemberInfos() { }
    const uint FirstSAreaMap = 50001, SAreaFloors = 3;
    public bool IsSAreaMap(uint id) => id is >= FirstSAreaMap and < FirstSAreaMap + SAreaFloors;
    public uint GetSAreaCurMapId() => FirstSAreaMap;
    public uint SAreaRemainTimes() => 0;
    public int SAreaCD() => 0;
    public int SAreaEndTime() => 0;
    public string GetRobberStr(uint npcId) => "";
}
