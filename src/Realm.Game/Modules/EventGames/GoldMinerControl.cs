namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class GoldMinerControl : BaseControl<GoldMinerControl>
{
    public void GetMyMinerInfo() => Send(Module_151.write_151_1());
    public void HelpOther(ulong roleId) => Ask(Module_151.write_151_7(roleId));
}
