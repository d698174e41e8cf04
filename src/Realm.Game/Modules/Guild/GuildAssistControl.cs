/*
 * Sends request 31_75 with the time its caller gives.
 */
namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildAssistControl : BaseControl<GuildAssistControl>
{
    public void Send_31_75(uint lastTime) => Send(Module_31.write_31_75(lastTime));
}
