namespace Realm.Game.Modules.Skills;

public class SkillMode : BaseMode<SkillMode>;
