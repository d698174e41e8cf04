namespace Realm.Game.Modules.Shop;

public class MallMainView : BaseView<MallMainView>;
