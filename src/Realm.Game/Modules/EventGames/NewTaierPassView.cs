namespace Realm.Game.Modules.EventGames;

public class NewTaierPassView : BaseView<NewTaierPassView>;
