namespace Realm.Game.Modules.Arena;

public class ArenaControl : BaseControl<ArenaControl>;
