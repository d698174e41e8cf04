namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class FFListView : BaseView<FFListView>;
