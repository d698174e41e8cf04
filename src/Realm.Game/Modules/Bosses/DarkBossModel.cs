namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class DarkBossModel : BaseMode<DarkBossModel>
{
    public uint GetCostGoodId() => 0;
    public void UpdateCostItemNum(bool changed) { }
    public void TryCreateHeadStone() { }
    public bool IsNotMyGroup(ActionDisplay display) => true;
    public void OnMonsterDieEvent(uint monsterId) { }
    public uint CostItemNum;
    /// <summary>How often one can still help others today.</summary>
    public int GetAssistCount() => 0;
}
