namespace Realm.Game.Modules.Bag;

public class GoodsDetailView : BaseView<GoodsDetailView>;
