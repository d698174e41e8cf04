namespace Realm.Game.Modules.Guild;

public class GuildBossControl : BaseControl<GuildBossControl>
{
    public void send_161_1() => AppNet.gameNet.send(Module_161.write_161_1());
}
