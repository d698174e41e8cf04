namespace Realm.Game.Modules.Arena;

public class LootControl : BaseControl<LootControl>;
