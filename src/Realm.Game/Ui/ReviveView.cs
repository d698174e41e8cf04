namespace Realm.Game.Ui;

public class ReviveView : BaseView<ReviveView>;
