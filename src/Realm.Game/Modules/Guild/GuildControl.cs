namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildControl : BaseControl<GuildControl>
{
    public void Init()
    {
        Send(Module_8.write_8_85());
        Send(Module_8.write_8_87());
    }
    public void Request_31_81() => Send(Module_31.write_31_81());
}
