/*
 * Sends the 161/1 request through the Send of its base class.
 */
namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildBossControl : BaseControl<GuildBossControl>
{
    public void send_161_1() => Send(Module_161.write_161_1());
}
