namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class DarkBossBattleModel : BaseMode<DarkBossBattleModel>
{
    const int SecondsToLeave = 10;

    /// <summary>Whose prey the boss is; 0 = nobody's.</summary>
    public ulong BelongerId;
    /// <summary>The last who owned it.</summary>
    public DarkBossOwnerInfoMsg_157_5? BossOwnerInfo;

    public void UpdateBattleFinish(GoodsRewardPopUpMsg_5_21 msg)
    {
        var owner = BossOwnerInfo ?? new();
        string caption = BelongerId == MeVo.instance.Id ? Word("DarkBossBattleModel_300") : Word("DarkBossBattleModel_400");
        SuccessView.Instance.OpenView(msg.reward, owner.name ?? "", owner.sex, owner.roleId, owner.customIcon ?? "", owner.job,
            owner.turnLvl, guideId: 0, SecondsToLeave, caption, ShowItem: false);
    }

    /// <summary>Nobody fights for a boss yet.</summary>
    public void UpdateBattlePlayers(ulong id, bool isRemove) { }
    /// <summary>Whose the boss of the current map is, whatever kind it is of; 0 for nobody's.</summary>
    public ulong GetBelongerID() => MapParser.Instance.IsWildBossMap ? WorldLeaderMode.Instance.ownerInfo?.roleId ?? 0
        : MapParser.Instance.IsSYMK ? BloodBossModel.Instance.GetBelongerID() : BelongerId;
    public void SetFalseOwner(PlayerVo player) { }
    public void UpdateBelongerBuff(List<PBuff> list) { }
    public void UpdateBelongerBuff(ulong roleID, List<ulong> buffList) { }
    public void UpdateOtherBattleMode(ulong roleId) { }
}
