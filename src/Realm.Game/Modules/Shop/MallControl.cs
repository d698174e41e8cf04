namespace Realm.Game.Modules.Shop;

public class MallControl : BaseControl<MallControl>;
