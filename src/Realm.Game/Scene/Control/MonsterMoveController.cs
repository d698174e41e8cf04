namespace Realm.Game.Scene.Control;

public class MonsterMoveController : BaseMoveController;
