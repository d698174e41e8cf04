namespace Realm.Game.Modules.Daily;

public class ExperienceControl : BaseControl<ExperienceControl>;
