namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class SuggestStrongerView : BaseView<SuggestStrongerView>;
