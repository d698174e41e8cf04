namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class WorldLeaderMode : BaseMode<WorldLeaderMode>
{
    public WildLeaderInfoMsg_135_1 bossInfo = new();
    public uint GetGoodsId() => 0;
    public void UpdateCostItemNum(bool changed) { }
    public void ShowResult(List<PGoodsSimple> reward) { }
    /// <summary>Whoever fights on the target's side.</summary>
    public List<ActionDisplay>? GetAttackTeamList(ActionDisplay? target) => null;
    public bool HasRemainTimes { get; set; }
}
