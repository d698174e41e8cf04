namespace Realm.Game.Modules.Shop;

public class VIPControl : BaseControl<VIPControl>;
