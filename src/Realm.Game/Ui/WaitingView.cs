namespace Realm.Game.Ui;

public class WaitingView : BaseView<WaitingView>;
