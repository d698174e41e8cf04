namespace Realm.Game.Modules.Welfare;

public class SevenDayActivityControl : BaseControl<SevenDayActivityControl>;
