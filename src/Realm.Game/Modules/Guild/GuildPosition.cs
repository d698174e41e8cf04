namespace Realm.Game.Modules.Guild;

/// <summary>
/// The posts of a guild. Those from 20 to 59 belong to the one whose number is their first digit; each has one holder at most.
/// </summary>
public enum GuildPosition : byte
{
    President = 1,
    GUILD_POSITION_VICE_CHAIRMAN = 2,
    GUILD_POSITION_ELDER = 3,
    GUILD_POSITION_SAINTESS = 4,
    GUILD_POSITION_SACRIFICE = 5,
    GUILD_POSITION_NORMAL = 100,
}
