namespace Realm.Game.Modules.Guild;

public class GuildSecretAreaNewControl : BaseControl<GuildSecretAreaNewControl>
{
    public void Sen177_1() => AppNet.gameNet.send(Module_177.write_177_1());
}
