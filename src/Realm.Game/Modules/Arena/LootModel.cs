namespace Realm.Game.Modules.Arena;

public class LootModel : BaseMode<LootModel>;
