namespace Realm.Game.Modules.Chat;

public class FriendView : BaseView<FriendView>;
