namespace Realm.Game.Modules.Pets;

public class PetEquiptMode : BaseMode<PetEquiptMode>;
