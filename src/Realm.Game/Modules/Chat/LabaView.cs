namespace Realm.Game.Modules.Chat;

public class LabaView : BaseView<LabaView>;
