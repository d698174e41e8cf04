namespace Realm.Game.Scene.Control;

/// <summary>How a monster reacts to being hit.</summary>
public class MonsterBeAttackedController(ActionDisplay display) : BaseBeAttackedController(display);
