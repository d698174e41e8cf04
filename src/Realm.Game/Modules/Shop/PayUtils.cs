namespace Realm.Game.Modules.Shop;

public class PayUtils;
