namespace Realm.Game.Modules.Wars;

public class MiningWarMode : BaseMode<MiningWarMode>
{
    public void ClearPosInfo() { }
    public int finishTime => 0;
}
