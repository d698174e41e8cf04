namespace Realm.Game.Modules.Shop;

public class OOIFView : BaseView<OOIFView>;
