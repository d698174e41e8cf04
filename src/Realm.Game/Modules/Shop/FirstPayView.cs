namespace Realm.Game.Modules.Shop;

public class FirstPayView : BaseView<FirstPayView>;
