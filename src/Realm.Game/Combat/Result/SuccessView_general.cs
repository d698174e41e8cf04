namespace Realm.Game.Combat.Result;

[Unbuilt]
public sealed class SuccessView_general : BaseView<SuccessView_general>;
