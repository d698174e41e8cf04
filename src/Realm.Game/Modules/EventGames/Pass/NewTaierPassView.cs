namespace Realm.Game.Modules.EventGames.Pass;

[Unbuilt]
public class NewTaierPassView : BaseView<NewTaierPassView>;
