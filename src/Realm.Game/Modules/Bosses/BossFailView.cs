/*
 * Accepts the OpenView call with six arguments and does nothing with them.
 */
namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class BossFailView : BaseView<BossFailView>
{
    public void OpenView(string ownerName, ulong ownerId, byte type, bool isWin, string customIcon, int exitTime) { }
}
