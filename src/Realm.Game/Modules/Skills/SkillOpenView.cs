namespace Realm.Game.Modules.Skills;

public sealed class SkillOpenView : BaseView<SkillOpenView>;
