namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildSecretAreaNewMode : BaseMode<GuildSecretAreaNewMode>
{
    /// <summary>Whom the player fights: another player, a monster, or the guild's boss.</summary>
    public PlayerVo? guildSecretAreaPlayerAttr;
    public PGuildAdventure? ChallengeGuildAdventure, CurChallengeAdventure;
    /// <summary>What the last message has changed; nothing once it is gone.</summary>
    public PGuildAdventure? UpdatepGuildAdventure;

    public bool ShowChallengeAdventure => ChallengeGuildAdventure != null || guildSecretAreaPlayerAttr != null;
    public bool crossrverActivityIsOpen { get; set; }
    public void UpdateActivityState(List<PActivityStatus> list) { }
}
