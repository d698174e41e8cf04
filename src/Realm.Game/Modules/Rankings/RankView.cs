namespace Realm.Game.Modules.Rankings;

[Unbuilt]
public class RankView : BaseView<RankView>;
