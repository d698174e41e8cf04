namespace Realm.Game.Modules.Chat;

public class AddFriendView : BaseView<AddFriendView>;
