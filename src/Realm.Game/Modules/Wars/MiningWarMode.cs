namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class MiningWarMode : BaseMode<MiningWarMode>
{
    public void ClearPosInfo() { }
    public int finishTime => 0;
}
