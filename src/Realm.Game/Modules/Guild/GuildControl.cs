namespace Realm.Game.Modules.Guild;

public class GuildControl : BaseControl<GuildControl>
{
    public void Init()
    {
        AppNet.gameNet.send(Module_8.write_8_85());
        AppNet.gameNet.send(Module_8.write_8_87());
    }
    public void Request_31_81() => AppNet.gameNet.send(Module_31.write_31_81());
}
