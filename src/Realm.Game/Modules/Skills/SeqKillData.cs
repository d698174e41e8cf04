namespace Realm.Game.Modules.Skills;

/// <summary>How many enemies fell in a row, and until when the next one still counts.</summary>
public sealed class SeqKillData(SkillSeqKillMsg_13_30 msg)
{
    public ushort count = msg.count;
    /// <summary>Seconds that the streak lasts without another kill.</summary>
    public float cd = msg.cd / 1000f;
    /// <summary>Real time at which it ends.</summary>
    public double endTime = Platform.Clocks.Real + msg.cd / 1000.0;
}
