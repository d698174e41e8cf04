namespace Realm.Game.Ui.Rewards;

[Unbuilt]
public class CommonNewItemsAlert1View : BaseView<CommonNewItemsAlert1View>;
