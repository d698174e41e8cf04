namespace Realm.Game.Scene.Control;

/// <summary>As for others, but some monsters are thrown back when they die.</summary>
public class MonsterMoveController(ActionDisplay display) : BaseMoveController(display);
