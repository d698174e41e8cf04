namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class MoneyTreeControl : BaseControl<MoneyTreeControl>
{
    public void Sen_158_1(byte opType) => Send(Module_158.write_158_1(opType));
}
