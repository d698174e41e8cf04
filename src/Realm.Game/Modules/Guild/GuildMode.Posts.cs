namespace Realm.Game.Modules.Guild;

// Who may do what, and how guilds, posts and flags are shown.
public sealed partial class GuildMode
{
    const uint FirstFlag = 1010101;
    const int FlagShapes = 10, FlagEmblems = 10;
    public static readonly Color32[] colors =
    [
        ColorConst.flagColor1, ColorConst.flagColor2, ColorConst.flagColor3, ColorConst.flagColor4,
        ColorConst.flagColor5, ColorConst.flagColor6, ColorConst.flagColor7, ColorConst.flagColor8,
    ];

    public bool IsPosition(GuildPosition guildPosition) => MeVo.instance.guildPosition == (byte)guildPosition;
    public bool CheckPresident() => IsPosition(GuildPosition.President);
    /// <summary>The player leads the guild, or stands in for its leader.</summary>
    public bool CheckPermissionNoneElder() => MeVo.instance.guildPosition is 1 or 2;
    public bool CheckPermission() => MeVo.instance.guildPosition is 1 or 2 or 3;
    /// <summary>The leader fills the single posts, and each of these its own group.</summary>
    public bool CheckCanManager(byte pos) => pos <= 9 && CheckPresident() || pos / 10 == MeVo.instance.guildPosition;

    public static string GetPositionStr(GuildPosition pos) => GetJobName((byte)pos);

    public static string GetJobName(byte jobId) => Word(jobId switch
    {
        1 => "GuildMode_100",
        2 => "GuildMode_200",
        3 => "GuildMode_300",
        4 => "GuildMode_400",
        5 => "GuildMode_500",
        >= 20 and < 30 => "GuildMode_600",
        >= 30 and < 40 => "GuildMode_700",
        >= 40 and < 50 => "GuildMode_800",
        >= 50 and < 60 => "GuildMode_900",
        _ => "GuildMode_1000",
    });

    public static string GetLogoutTimeStr(TimeProp timeProp) =>
        Word(timeProp.Days + timeProp.Hours + timeProp.Minutes + timeProp.Seconds < 1 ? "Guild.OnLine" : "Guild.OffLine");

    /// <summary>A guild's name may carry its flag before a "#".</summary>
    public static (string icon, string name) GetGuildNameIcon(string name) =>
        name.IndexOf('#') is >= 0 and var cut ? (name[..cut], name[(cut + 1)..]) : ("0", name);

    /// <summary>
    /// Draws a guild's flag: the cloth, and the emblem in its child "icon". The number has two digits each for shape, colour, emblem
    /// and the emblem's colour; what is out of range counts as 1.
    /// </summary>
    public static void SetFlag(UISprite sp, uint id)
    {
        if (id == 0) id = FirstFlag;
        sp.spriteName = $"jz_qz{Part(id / 1000000, FlagShapes)}";
        sp.color = colors[Part(id / 10000 % 100, colors.Length) - 1];
        if (sp.Owner.Find("icon")?.Get<UISprite>() is not { } emblem) return;
        emblem.spriteName = $"jz_hw{Part(id / 100 % 100, FlagEmblems)}";
        emblem.color = colors[Part(id % 100, colors.Length) - 1];

        static int Part(uint value, int most) => value is 0 || value > most ? 1 : (int)value;
    }
}
