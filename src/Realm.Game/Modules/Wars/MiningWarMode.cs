namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class MiningWarMode : BaseMode<MiningWarMode>
{
    public MiningWarInfoMsg_160_1 info = new();
    public void ClearPosInfo() { }
    public uint finishTime;
}
