namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildSecretAreaNewControl : BaseControl<GuildSecretAreaNewControl>
{
    public void Sen177_1() => Send(Module_177.write_177_1());
}
