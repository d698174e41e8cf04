namespace Realm.Game.Modules.Shop;

public class VIPModel : BaseMode<VIPModel>;
