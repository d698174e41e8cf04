namespace Realm.Game.Modules.Bosses;

public class StarBossModel : BaseMode<StarBossModel>
{
    public void CalculteTipsState() { }
}
