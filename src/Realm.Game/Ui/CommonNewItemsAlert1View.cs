namespace Realm.Game.Ui;

public class CommonNewItemsAlert1View : BaseView<CommonNewItemsAlert1View>;
