namespace Realm.Game.Modules.Guild;

/// <summary>The page of what members have given to the guild.</summary>
[Unbuilt]
public class GuildStorageView : SimpleView;
