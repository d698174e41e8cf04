namespace Realm.Game.Modules.Welfare;

public class ActivityView : BaseView<ActivityView>;
