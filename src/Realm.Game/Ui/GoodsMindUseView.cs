namespace Realm.Game.Ui;

public class GoodsMindUseView : BaseView<GoodsMindUseView>;
