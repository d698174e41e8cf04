namespace Realm.Game.Modules.Bosses;

public class DarkBossModel : BaseMode<DarkBossModel>
{
    public void TryCreateHeadStone() { }
    public bool IsNotMyGroup(ActionDisplay display) => true;
}
