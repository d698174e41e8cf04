/*
 * SendConfirmMsg takes a map and a confirm byte and does nothing.
 */
namespace Realm.Game.Modules.Teams;

[Unbuilt]
public class TeamConfirmControl : BaseControl<TeamConfirmControl>
{
    public void SendConfirmMsg(uint mapId, byte confirm) { }
}
