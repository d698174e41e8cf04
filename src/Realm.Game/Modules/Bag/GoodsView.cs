namespace Realm.Game.Modules.Bag;

public class GoodsView : BaseView<GoodsView>;
