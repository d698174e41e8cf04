namespace Realm.Game.Modules.Bag;

public class GoodsControl : BaseControl<GoodsControl>;
