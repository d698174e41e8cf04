namespace Realm.Game.Hud;

public class WarningView : BaseView<WarningView>;
