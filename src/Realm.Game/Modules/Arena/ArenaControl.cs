namespace Realm.Game.Modules.Arena;

public class ArenaControl : BaseControl<ArenaControl>
{
    public void OneHeroDeath(RoleDisplay display) { }
    public void ChallengeFail() { }
}
