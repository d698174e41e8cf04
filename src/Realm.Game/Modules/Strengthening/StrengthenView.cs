namespace Realm.Game.Modules.Strengthening;

public class StrengthenView : BaseView<StrengthenView>;
