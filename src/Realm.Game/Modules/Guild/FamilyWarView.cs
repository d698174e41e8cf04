namespace Realm.Game.Modules.Guild;

/// <summary>The page of the war between guilds.</summary>
[Unbuilt]
public class FamilyWarView : BaseView<FamilyWarView>;
