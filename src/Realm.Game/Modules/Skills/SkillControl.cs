namespace Realm.Game.Modules.Skills;

public class SkillControl : BaseControl<SkillControl>;
