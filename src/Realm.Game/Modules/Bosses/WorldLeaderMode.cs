/*
 * Keeps world leader data in open fields; its queries give fixed answers, and its update methods
 * change nothing.
 */
namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class WorldLeaderMode : BaseMode<WorldLeaderMode>
{
    /// <summary>
    /// Can be read at once, whereas ownerInfo is null until it is set.
    /// </summary>
    public WildLeaderInfoMsg_135_1 bossInfo = new();
    public uint GetGoodsId() => 0;
    public void UpdateCostItemNum(bool changed) { }
    /// <summary>Whoever fights on the target's side.</summary>
    public List<ActionDisplay>? GetAttackTeamList(ActionDisplay? target) => null;
    public bool HasRemainTimes { get; set; }
    public WildLeaderOwnerInfoMsg_135_10? ownerInfo;
    public void SetFalseOwner(PlayerVo player) { }
    public uint CostItemNum;
}
