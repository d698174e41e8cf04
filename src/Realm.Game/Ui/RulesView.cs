namespace Realm.Game.Ui;

public sealed class RulesView : BaseView<RulesView>;
