namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildSecretAreaNewControl : BaseControl<GuildSecretAreaNewControl>
{
    public void Sen177_1() => Send(Module_177.write_177_1());
    /// <param name="arg">0 carries the adventure out, or shares a lucky bag; a goods id buys from the bag.</param>
    public void Sen177_3(uint id, uint arg) => Ask(Module_177.write_177_3(id, arg));
}
