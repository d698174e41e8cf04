namespace Realm.Game.Scene.Control;

/// <summary>Moves a monster outside its walking.</summary>
public class MonsterMoveController(ActionDisplay display) : BaseMoveController(display);
