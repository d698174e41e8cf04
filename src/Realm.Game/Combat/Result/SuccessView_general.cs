namespace Realm.Game.Combat.Result;

public sealed class SuccessView_general : BaseView<SuccessView_general>;
