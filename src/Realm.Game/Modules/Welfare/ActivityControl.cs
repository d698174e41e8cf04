namespace Realm.Game.Modules.Welfare;

public class ActivityControl : BaseControl<ActivityControl>;
