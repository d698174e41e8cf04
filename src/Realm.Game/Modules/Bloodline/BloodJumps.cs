namespace Realm.Game.Modules.Bloodline;

/// <summary>The ways into blood equipment and its tasks.</summary>
public sealed class BloodJumps : Jumps
{
    [Jump(Function.BloodEquip, Function.BloodEquipEntry2), Unbuilt]
    void Equip()
    {
        if (Gate(Id)) NotYet();
    }

    [Jump(Function.BloodTasks), Unbuilt]
    void Tasks()
    {
        if (Level(Id, "UIGuideConst_4000")) NotYet();
    }
}
