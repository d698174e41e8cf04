namespace Realm.Game.Modules.Festivals;

public class CarnivalRootView : BaseView<CarnivalRootView>;
