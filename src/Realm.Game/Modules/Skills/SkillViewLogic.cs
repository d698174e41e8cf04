namespace Realm.Game.Modules.Skills;

public static class SkillViewLogic;
