namespace Realm.Game.Modules.Friends;

[Unbuilt]
public class AddFriendView : BaseView<AddFriendView>;
