namespace Realm.Game.Scene.Control;

public class BaseSkillControler : BaseControler;
