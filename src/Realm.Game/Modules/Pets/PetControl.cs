namespace Realm.Game.Modules.Pets;

public class PetControl : BaseControl<PetControl>;
