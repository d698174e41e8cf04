namespace Realm.Game.Modules.Strengthening;

[Unbuilt]
public class AlchemyView : BaseView<AlchemyView>;
