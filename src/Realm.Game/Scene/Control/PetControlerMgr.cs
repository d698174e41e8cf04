namespace Realm.Game.Scene.Control;

public class PetControlerMgr : BaseControlerMgr;
