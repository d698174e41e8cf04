namespace Realm.Game.Ui;

public class CommonGetTreasureView : BaseView<CommonGetTreasureView>;
