namespace Realm.Game.Modules.Shop;

public class MallMode : BaseMode<MallMode>;
