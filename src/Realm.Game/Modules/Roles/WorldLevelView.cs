namespace Realm.Game.Modules.Roles;

public sealed class WorldLevelView : BaseView<WorldLevelView>;
