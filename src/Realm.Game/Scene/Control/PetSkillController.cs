namespace Realm.Game.Scene.Control;

public class PetSkillController : BaseSkillControler;
