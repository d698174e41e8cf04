namespace Realm.Game.Scene.Display;

// Whom a player attacks, and the way to its skills.
public partial class RoleDisplay
{
    public const int ATTACK_NONE = 0, ATTACK_VALID = 1, ATTACK_DEAD = 2, ATTACK_NOT_OCCUPIER = 3;

    /// <summary>Players whom the boss battles show as fighting the local player.</summary>
    public readonly List<ActionDisplay> AttackRoleList = [];
    /// <summary>Catching a monster's blood was asked for and not stopped.</summary>
    public bool isReadyCatchBlood;

    RoleDisplay? attackRoleDis;
    ActionDisplay? attackRoleActDis;

    /// <summary>Setting it leaves the actor that is read until the next check.</summary>
    public ActionDisplay? AttackRoleDis { get => attackRoleActDis; set => attackRoleDis = value as RoleDisplay; }
    public RoleDisplay? AttackMeRole { get; set; }
    public bool IsCatchingBlood { get; set; }

    RoleControlerMgr? RoleMgr => controlerMgr as RoleControlerMgr;
    // Where teams fight each other for a boss.
    static bool IsTeamBossMap => MapParser.Instance is { IsDarkBoss: true } or { IsFalseWildLeaderMap: true } or { IsWorldLeader: true };

    public void SetAttackRole(ActionDisplay? attDisplay, bool fourceNull)
    {
        if (attDisplay == null && attackRoleDis == null)
        {
            attackRoleActDis = null;
            return;
        }
        if (attDisplay != null) SetTarget(attDisplay);
        SetHalfAi(true);
        if (attDisplay != null) return;
        var next = fourceNull || !IsTeamBossMap ? null : WorldLeaderMode.Instance.GetAttackTeamList(attackRoleDis!)?.Find(mate => mate != attackRoleDis && !mate.IsDie);
        SetTarget(next as RoleDisplay);
        if (attackRoleDis != null) SetHalfAi(true);
    }

    void SetTarget(ActionDisplay? target)
    {
        AttackRoleDis = target;
        attackRoleActDis = target;
    }

    /// <summary>Each frame while there is a target: whether it still is one.</summary>
    public int GetAttackRoleState()
    {
        var present = AppMap.Instance.playerList;
        for (int i = 0; i < AttackRoleList.Count; i++)
        {
            if (AttackRoleList[i] is RoleDisplay { CurHp: > 0 } fighter && present.Contains(fighter)) continue;
            AttackRoleList.RemoveAt(i);
            return ATTACK_NONE;
        }
        if (attackRoleDis == null || !present.Contains(attackRoleDis))
        {
            SetTarget(null);
            return ATTACK_NONE;
        }
        if (attackRoleDis.CurHp > 0)
            return !MapParser.Instance.IsZazeDoorBoss || attackRoleDis.PlayerVo is { FightMode: FightMode.PVP } || ZazeDoorBossMode.Instance.IsOcuppier(attackRoleDis.ID)
                ? ATTACK_VALID : ATTACK_NOT_OCCUPIER;
        if (ChangeAttTarget()) return ATTACK_VALID;
        SetTarget(null);
        return ATTACK_DEAD;
    }

    /// <summary>Turns to a living member of the target's team.</summary>
    public bool ChangeAttTarget()
    {
        if (!IsTeamBossMap || attackRoleDis == null) return false;
        if (WorldLeaderMode.Instance.GetAttackTeamList(attackRoleDis)?.Find(mate => mate != attackRoleDis && mate.CurHp > 0) is not { } next) return false;
        SetTarget(next);
        return true;
    }

    /// <summary>The local player's target leaves: the battle of a boss map looks for the next.</summary>
    public void MoveAttTarget()
    {
        if (AppMap.Instance.me?.AttackRoleDis != this || !IsTeamBossMap) return;
        if (WorldLeaderMode.Instance.GetAttackTeamList(attackRoleDis)?.Exists(mate => mate != attackRoleDis && mate.CurHp > 0) != true) return;
        if (WildBossBattleView.Instance.IsOpened) WildBossBattleView.Instance.ChangeAttTarget(this);
        if (DarkBossBattleView.Instance.IsOpened) DarkBossBattleView.Instance.ChangeAttTarget(this);
    }

    public void OnResetPKMode()
    {
        if (attackRoleDis?.PlayerVo is { } target && PlayerVo is { } player && !SkillMode.Instance.CheckEmenyByFightMode(player, target)) AttackRoleDis = null;
        foreach (var pet in PetList) pet.ClearPetTarget();
    }

    public virtual void SetHalfAi(bool value)
    {
        RoleMgr?.SetHalfAi(value);
        MainBottomView.Instance.UpdateAutoSystem();
    }

    public void InitPassiveSkill() => RoleMgr?.InitPassiveSkillControler();
    public void AddCommonAttack() => RoleMgr?.AddCommonAttack();
    public int TryToUseSkill(ActionDisplay enemy) => RoleMgr?.TryToUseSkill(enemy) ?? 4;
    /// <summary>Tiles from which a fighter with spells or arrows strikes; 0 for one who fights hand to hand.</summary>
    public int FiringDistance => RoleMgr?.FiringDistance ?? 0;
    public bool TryCommonAttack(ActionDisplay enemy) => RoleMgr?.TryCommonAttack(enemy) ?? false;
    public bool HasChooseSkill() => RoleMgr?.HasChooseSkill() ?? false;

    public void CatchBlood(MonsterDisplay monster)
    {
        RoleMgr?.CatchBlood(monster);
        isReadyCatchBlood = true;
    }

    public void StopCatchBlood()
    {
        isReadyCatchBlood = false;
        RoleMgr?.StopCatchBlood();
    }
}
