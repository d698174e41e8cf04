namespace Realm.Game.Modules.Guild;

/// <summary>The page that tells of the guild itself.</summary>
[Unbuilt]
public class GuildInfoView : SimpleView;
