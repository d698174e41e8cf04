namespace Realm.Game.Modules.Growth;

[Unbuilt]
public class strongerView : BaseView<strongerView>;
