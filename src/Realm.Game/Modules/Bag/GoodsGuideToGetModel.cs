namespace Realm.Game.Modules.Bag;

public class GoodsGuideToGetModel : BaseMode<GoodsGuideToGetModel>;
