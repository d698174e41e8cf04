namespace Realm.Game.Hud;

public sealed class LvUpView : BaseView<LvUpView>;
