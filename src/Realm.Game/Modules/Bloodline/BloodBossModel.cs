namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodBossModel : BaseMode<BloodBossModel>
{
    public const int UPDATE_BLOODBOSS_INFO = 0, UPDATE_BLOODBOSS_BELONGER = 1;

    public int GetRemainTimes() => 0;
    public uint GetMyFouceAndAliveBossId() => 0;
    public ulong GetBelongerID() => 0;
    public bool IsCanEnter(uint boss) => false;
    /// <summary>The bloodline has risen a level.</summary>
    public void BloodLvUp() { }
    /// <summary>Its page was opened: it needs no dot any more.</summary>
    public void SetClicked() { }
}
