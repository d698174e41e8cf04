namespace Realm.Game.Modules.Bosses;

public class DarkBossModel : BaseMode<DarkBossModel>
{
    public bool IsNotMyGroup(ActionDisplay display) => true;
}
