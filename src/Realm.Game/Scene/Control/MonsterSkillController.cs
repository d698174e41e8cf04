namespace Realm.Game.Scene.Control;

public class MonsterSkillController : BaseSkillControler;
