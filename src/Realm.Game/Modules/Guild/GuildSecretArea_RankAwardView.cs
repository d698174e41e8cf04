namespace Realm.Game.Modules.Guild;

/// <summary>The rankings and rewards of the guilds' secret area.</summary>
[Unbuilt]
public class GuildSecretArea_RankAwardView : BaseView<GuildSecretArea_RankAwardView>;
