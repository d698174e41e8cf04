namespace Realm.Game.Modules.Bag;

public class GoodsGuideToGetView : BaseView<GoodsGuideToGetView>;
