namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>What an exploration can find. The first three are the player's own, the others belong to the guild.</summary>
public enum AdventureType
{
    treasure = 1, commonBoss, eliteBoss, luckyBag, guildCommonBoss, guildEliteBoss,
}

/// <summary>How a guild's boss stands.</summary>
public enum GuildEliteState : uint
{
    /// <summary>It can be fought as soon as the player has rested.</summary>
    Open,
    /// <summary>As many as may fight it at once do so.</summary>
    Crowded,
    Fallen,
}
