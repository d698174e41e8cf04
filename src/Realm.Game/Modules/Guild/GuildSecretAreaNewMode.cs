namespace Realm.Game.Modules.Guild;

public class GuildSecretAreaNewMode : BaseMode<GuildSecretAreaNewMode>
{
    public PlayerVo? guildSecretAreaPlayerAttr => null;
    public bool ShowChallengeAdventure => false;

    /// <summary>What the adventure that is on gives.</summary>
    public List<PKeyValue>? GetReward() => null;
    public bool crossrverActivityIsOpen { get; set; }
}
