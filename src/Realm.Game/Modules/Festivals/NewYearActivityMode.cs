namespace Realm.Game.Modules.Festivals;

public class NewYearActivityMode : BaseMode<NewYearActivityMode>;
