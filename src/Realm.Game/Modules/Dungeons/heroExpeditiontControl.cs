/*
 * Sends request 8_90 without arguments and registers no reply handler.
 */
namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class heroExpeditiontControl : BaseControl<heroExpeditiontControl>
{
    public void Request_8_90() => Send(Module_8.write_8_90());
}
