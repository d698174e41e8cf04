namespace Realm.Game.Modules.Bosses;

public class VIPBossControl : BaseControl<VIPBossControl>
{
    public void RequestBossInfo() => AppNet.gameNet.send(Module_8.write_8_79());
}
