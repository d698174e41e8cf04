namespace Realm.Game.Modules.Strengthening;

[Unbuilt]
public class StrengthenView : BaseView<StrengthenView>;
