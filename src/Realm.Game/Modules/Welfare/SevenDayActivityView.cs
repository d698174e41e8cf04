namespace Realm.Game.Modules.Welfare;

public class SevenDayActivityView : BaseView<SevenDayActivityView>;
