namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class MiningWarMode : BaseMode<MiningWarMode>
{
    public MiningWarInfoMsg_160_1 info = new();
    /// <summary>How often one can still help others today.</summary>
    public MiningWarAssistInfoMsg_160_17? msg;
    public void ClearPosInfo() { }
    /// <summary>The duel is a pillage; otherwise what was pillaged is taken back.</summary>
    public bool isPillage;
    public ulong targetId, replayId;
    public uint finishTime;
}
