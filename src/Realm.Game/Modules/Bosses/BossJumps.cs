/*
 * Leads jumps to DungeonBossView: the general one passes 0, the others their own Id, and only
 * WorldLeader and DarkBoss hand on OtherData too.
 */
namespace Realm.Game.Modules.Bosses;

/// <summary>The ways into the window of bosses.</summary>
public sealed class BossJumps : Jumps
{
    [Jump(Function.Bosses)]
    void Bosses() => DungeonBossView.Instance.OpenView(0, null);

    [Jump(Function.BossPage1, Function.BloodBoss, Function.BossPage3, Function.GateBoss, Function.VipBoss, Function.StarBoss)]
    void Page() => DungeonBossView.Instance.OpenView(Id, null);

    [Jump(Function.WorldLeader, Function.DarkBoss)]
    void PageAtBoss() => DungeonBossView.Instance.OpenView(Id, OtherData);
}
