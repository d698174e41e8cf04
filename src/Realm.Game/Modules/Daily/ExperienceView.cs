namespace Realm.Game.Modules.Daily;

public class ExperienceView : BaseView<ExperienceView>;
