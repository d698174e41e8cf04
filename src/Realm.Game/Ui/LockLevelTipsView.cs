namespace Realm.Game.Ui;

public class LockLevelTipsView : BaseView<LockLevelTipsView>;
