namespace Realm.Game.Ui;

public class CommonNewItemsAlertView : BaseView<CommonNewItemsAlertView>;
