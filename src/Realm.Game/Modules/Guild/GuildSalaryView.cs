namespace Realm.Game.Modules.Guild;

/// <summary>The page of the guild's posts, and of what they earn.</summary>
[Unbuilt]
public class GuildSalaryView : SimpleView;
