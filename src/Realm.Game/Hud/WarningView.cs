namespace Realm.Game.Hud;

[Unbuilt]
public class WarningView : BaseView<WarningView>;
