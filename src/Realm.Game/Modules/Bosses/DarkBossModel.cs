namespace Realm.Game.Modules.Bosses;

public class DarkBossModel : BaseMode<DarkBossModel>
{
    public void TryCreateHeadStone() { }
}
