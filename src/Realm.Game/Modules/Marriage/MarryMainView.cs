namespace Realm.Game.Modules.Marriage;

[Unbuilt]
public class MarryMainView : BaseView<MarryMainView>;
