namespace Realm.Game.Modules.Festivals;

[Unbuilt]
public class NewServerView : BaseView<NewServerView>;
