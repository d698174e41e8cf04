namespace Realm.Game.Hud;

public sealed class HpWarningView : BaseView<HpWarningView>;
