/*
 * Adds to BaseView only OpenMailView, which opens this same window.
 */
namespace Realm.Game.Modules.Chat;

[Unbuilt]
public class FriendView : BaseView<FriendView>
{
    public void OpenMailView() => OpenView();
}
