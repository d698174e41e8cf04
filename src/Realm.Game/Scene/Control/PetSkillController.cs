namespace Realm.Game.Scene.Control;

/// <summary>The skills of a pet.</summary>
public class PetSkillController(ActionDisplay display) : BaseSkillControler(display);
