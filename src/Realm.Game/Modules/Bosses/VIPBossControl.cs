/*
 * Sends request 8_79 and registers no handler of its own.
 */
namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class VIPBossControl : BaseControl<VIPBossControl>
{
    public void RequestBossInfo() => Send(Module_8.write_8_79());
}
