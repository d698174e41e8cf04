namespace Realm.Game.Modules.Roles;

[Unbuilt]
public sealed class WorldLevelView : BaseView<WorldLevelView>;
