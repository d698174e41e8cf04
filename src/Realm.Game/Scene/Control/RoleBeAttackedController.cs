namespace Realm.Game.Scene.Control;

/// <summary>How a player reacts to being hit.</summary>
public class RoleBeAttackedController(ActionDisplay display) : BaseBeAttackedController(display);
