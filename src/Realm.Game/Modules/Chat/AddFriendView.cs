/*
 * Gives BaseView a type of its own, without further members.
 */
namespace Realm.Game.Modules.Chat;

[Unbuilt]
public class AddFriendView : BaseView<AddFriendView>;
