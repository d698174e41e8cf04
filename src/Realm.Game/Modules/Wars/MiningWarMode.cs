namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class MiningWarMode : BaseMode<MiningWarMode>
{
    public MiningWarInfoMsg_160_1 info = new();
    /// <summary>How often one can still help others today.</summary>
    public MiningWarAssistInfoMsg_160_17? msg;
    public void ClearPosInfo() { }
    public uint finishTime;
}
