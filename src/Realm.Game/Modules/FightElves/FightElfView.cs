namespace Realm.Game.Modules.FightElves;

[Unbuilt]
public class FightElfView : BaseView<FightElfView>;
