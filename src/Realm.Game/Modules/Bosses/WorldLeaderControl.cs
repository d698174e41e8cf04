namespace Realm.Game.Modules.Bosses;

public class WorldLeaderControl : BaseControl<WorldLeaderControl>;
