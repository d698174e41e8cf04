namespace Realm.Game.Modules.Festivals;

public class NewYearActivityControl : BaseControl<NewYearActivityControl>;
