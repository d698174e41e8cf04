namespace Realm.Game.Ui;

public class TopMaskView : BaseView<TopMaskView>;
