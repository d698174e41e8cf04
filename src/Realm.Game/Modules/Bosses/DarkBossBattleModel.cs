namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class DarkBossBattleModel : BaseMode<DarkBossBattleModel>
{
    public void UpdateBattleFinish(GoodsRewardPopUpMsg_5_21 msg) { }
    /// <summary>Nobody fights for a boss yet.</summary>
    public void UpdateBattlePlayers(ulong id, bool isRemove) { }
    public ulong GetBelongerID() => 0;
    public void SetFalseOwner(PlayerVo player) { }
    public void UpdateBelongerBuff(List<PBuff> list) { }
    public void UpdateBelongerBuff(ulong roleID, List<ulong> buffList) { }
    public void UpdateOtherBattleMode(ulong roleId) { }
}
