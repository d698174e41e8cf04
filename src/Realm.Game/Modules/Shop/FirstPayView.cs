namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class FirstPayView : BaseView<FirstPayView>;
