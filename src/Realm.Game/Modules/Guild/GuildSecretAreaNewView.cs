namespace Realm.Game.Modules.Guild;

/// <summary>The page of the guild's secret area.</summary>
[Unbuilt]
public class GuildSecretAreaNewView : BaseView<GuildSecretAreaNewView>;
