/*
 * Opens the view by the parameterless OpenView, whichever type is given.
 */
namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class RedPacketView : BaseView<RedPacketView>
{
    public void OpenView(RedPacketType type) => OpenView();
}
