namespace Realm.Game.Hud;

[Unbuilt]
public sealed class LvUpView : BaseView<LvUpView>;
