namespace Realm.Game.Modules.Wars;

public class MiningWarMode : BaseMode<MiningWarMode>
{
    public int finishTime => 0;
}
