namespace Realm.Game.Modules.Bosses.Dark;

/// <summary>The fight for a boss while the player stands before it: above all, whose it is.</summary>
public sealed class DarkBossBattleModel : BaseMode<DarkBossBattleModel>
{
    public const int Update_BattleFinish = 1, Update_MyBattleMode = 2, Update_OtherBattleMode = 3, Update_Belonger = 4, Update_BattlePlayers = 5, Update_BelongerBuff = 6;

    /// <summary>Whoever owns the boss carries it.</summary>
    public const uint OwnersBuff = 30001;

    const int SecondsToLeave = 10, Guide = 329;
    const float UntilGuide = 5;
    const ulong FirstOwner = 1;
    const byte FirstVisit = 1;

    /// <summary>Whose prey the boss is; 0 = nobody's.</summary>
    public ulong BelongerId;
    /// <summary>The last who owned it, also when they have left.</summary>
    public DarkBossOwnerInfoMsg_157_5? BossOwnerInfo;

    // ---- whose it is

    /// <summary>Whose the boss of the current map is, whatever kind it is of; 0 for nobody's.</summary>
    public ulong GetBelongerID() => MapParser.Instance.IsWildBossMap ? WorldLeaderMode.Instance.ownerInfo?.roleId ?? 0
        : MapParser.Instance.IsSYMK ? BloodBossModel.Instance.GetBelongerID() : BelongerId;

    /// <summary>Somebody owns it, and is here.</summary>
    public bool CheckHasBelonger() => GetBelongerID() is not 0 and var owner && AppMap.Instance.GetRoleDisplay(owner) != null;

    public void UpdateBelonger(DarkBossOwnerInfoMsg_157_5 msg)
    {
        (BossOwnerInfo, BelongerId) = (msg, msg.roleId);
        DataUpdate(Update_Belonger);
        DataUpdate(Update_BattlePlayers);
    }

    /// <summary>Where the player is alone with copies, the client says whose the boss is.</summary>
    public void SetFalseOwner(PlayerVo player) => UpdateBelonger(new()
    {
        customIcon = player.customIcon ?? player.custom_icon ?? "", roleId = player.Id, name = player.Name ?? "", sex = player.sex, job = player.job,
    });

    // ---- who is there

    public void UpdateBattlePlayers(ulong roleid, bool isRemove)
    {
        if (isRemove && roleid == BelongerId) BelongerId = 0;
        DataUpdate(Update_BattlePlayers);
        DataUpdate(Update_Belonger);
    }

    public void UpdateOtherBattleMode(ulong roleId) => DataUpdateWithParam(Update_OtherBattleMode, roleId);

    public void UpdateBelongerBuff(ulong roleID, List<ulong> buffList)
    {
        if (roleID == BelongerId && buffList.Contains(OwnersBuff)) DataUpdate(Update_BelongerBuff);
    }

    public void UpdateBelongerBuff(List<PBuff> list)
    {
        if (AppMap.Instance.me != null && MeVo.instance.Id == BelongerId && list.Exists(static buff => buff.id == OwnersBuff)) DataUpdate(Update_BelongerBuff);
    }

    /// <summary>On the first visit one of them owns the boss, and a guide says how to change that.</summary>
    public void CreateRobot(DarkBossMirrorMsg_157_15 msg)
    {
        foreach (var record in msg.list)
        {
            var robot = VoUtils.ToPlayerVo(record)!;
            PlayerMgr.instance.addPlayer(robot);
            bool owns = msg.enterCount == FirstVisit && robot.Id == FirstOwner;
            robot.FightMode = owns ? FightMode.DarkBoss : FightMode.PVP;
            if (!owns) continue;
            SetFalseOwner(robot);
            Main.Session.After(UntilGuide, static () =>
            {
                if (MapParser.Instance.IsDarkBoss) GuideScriptManager.Instance.BeginScript(Guide);
            });
        }
    }

    // ---- its end

    public void UpdateBattleFinish(GoodsRewardPopUpMsg_5_21 msg)
    {
        var owner = BossOwnerInfo ?? new();
        string caption = BelongerId == MeVo.instance.Id ? Word("DarkBossBattleModel_300") : Word("DarkBossBattleModel_400");
        SuccessView.Instance.OpenView(msg.reward, owner.name ?? "", owner.sex, owner.roleId, owner.customIcon ?? "", owner.job,
            owner.turnLvl, guideId: 0, SecondsToLeave, caption, ShowItem: false);
    }
}
