namespace Realm.Game.Modules.Skills;

public class RoleSkillModel : BaseMode<RoleSkillModel>;
