namespace Realm.Game.Scene.Control;

public class RoleSkillControler : BaseSkillControler;
