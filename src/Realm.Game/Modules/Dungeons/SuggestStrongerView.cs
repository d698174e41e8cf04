namespace Realm.Game.Modules.Dungeons;

public class SuggestStrongerView : BaseView<SuggestStrongerView>;
