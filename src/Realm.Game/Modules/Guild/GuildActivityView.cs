namespace Realm.Game.Modules.Guild;

/// <summary>The page of what a guild does together.</summary>
[Unbuilt]
public class GuildActivityView : BaseView<GuildActivityView>;
