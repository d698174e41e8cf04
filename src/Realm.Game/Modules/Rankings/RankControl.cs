namespace Realm.Game.Modules.Rankings;

[Unbuilt]
public class RankControl : BaseControl<RankControl>;
