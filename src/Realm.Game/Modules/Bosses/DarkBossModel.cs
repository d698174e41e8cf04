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
}
