/*
 * Opens the blood gear page of the alchemy view, or the task view, each only if its check on the
 * jump's Id passes.
 */
namespace Realm.Game.Modules.Bloodline;

/// <summary>The ways into blood equipment and its tasks.</summary>
public sealed class BloodJumps : Jumps
{
    [Jump(Function.BloodEquip, Function.BloodEquipEntry2)]
    void Equip()
    {
        if (Gate(Id)) AlchemyView.Instance.InitOpenView(AlchemyType.BloodEquip, 0);
    }

    [Jump(Function.BloodTasks)]
    void Tasks()
    {
        if (Level(Id, "UIGuideConst_4000")) BloodTaskView.Instance.OpenView();
    }
}
