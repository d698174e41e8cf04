namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class TeilTavernControl : BaseControl<TeilTavernControl>
{
    public void Request_175_1() => Send(Module_175.write_175_1());
    public void Request_175_2(uint id) => Send(Module_175.write_175_2(id));
    public void Init()
    {
        Request_175_1();
        for (uint id = 100011; id <= 100018; id++) Request_175_2(id);
    }
}
