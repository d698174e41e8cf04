namespace Realm.Game.Modules.Pets;

public class PetEquiptControl : BaseControl<PetEquiptControl>;
