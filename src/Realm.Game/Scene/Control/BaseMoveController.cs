namespace Realm.Game.Scene.Control;

public class BaseMoveController : BaseControler;
