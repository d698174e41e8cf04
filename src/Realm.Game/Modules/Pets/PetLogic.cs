namespace Realm.Game.Modules.Pets;

public class PetLogic;
