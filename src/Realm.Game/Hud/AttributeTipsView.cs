namespace Realm.Game.Hud;

public class AttributeTipsView : BaseView<AttributeTipsView>;
