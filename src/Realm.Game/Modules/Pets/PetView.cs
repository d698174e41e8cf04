namespace Realm.Game.Modules.Pets;

public class PetView : BaseView<PetView>;
