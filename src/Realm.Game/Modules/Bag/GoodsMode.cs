namespace Realm.Game.Modules.Bag;

public class GoodsMode : BaseMode<GoodsMode>;
