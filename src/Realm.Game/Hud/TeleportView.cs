namespace Realm.Game.Hud;

public class TeleportView : BaseView<TeleportView>;
