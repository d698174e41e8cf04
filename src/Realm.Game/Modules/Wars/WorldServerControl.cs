namespace Realm.Game.Modules.Wars;

public class WorldServerControl : BaseControl<WorldServerControl>;
