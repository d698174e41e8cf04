namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class ArenaControl : BaseControl<ArenaControl>
{
    public void OneHeroDeath(RoleDisplay display) { }
    public void ChallengeFail() { }
}
