namespace Realm.Game.Modules.Festivals;

public class NewYearActivityView : BaseView<NewYearActivityView>;
