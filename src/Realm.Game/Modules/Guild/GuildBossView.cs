namespace Realm.Game.Modules.Guild;

/// <summary>The page of the guild's boss.</summary>
[Unbuilt]
public class GuildBossView : BaseView<GuildBossView>;
