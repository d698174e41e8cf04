namespace Realm.Game.Combat.Hits;

// What changes a hurt on its way to the target's HP, and what the loss does there.
public sealed partial class DamageCheck
{
    const uint FixedDamageBuff = 400001;
    const ulong YearMonsterHurt = 999;
    const int MonsterThatStaysWhole = 6;

    readonly List<PHurt> petShares = [];

    /// <summary>On the map of the year monster every hit does the same, but for the attacker's buffs.</summary>
    public void CorrectMapHurt(ref ulong hurt, ActionDisplay me)
    {
        if (!MapParser.Instance.IsYearMonsterMap || me.BaseRoleVo is not { } vo) return;
        hurt = YearMonsterHurt;
        for (int i = 0; i < vo.BufferCount; i++)
            if (vo.GetBuff(i) is { buffVo.valueArray: [[(int)PropertyConst.att, var rate, var value, ..], ..] })
                hurt = rate != 0 ? (ulong)((float)hurt * (value / 10000f + 1)) : (ulong)Math.Max(0, (long)hurt + value);
    }

    /// <summary>Whether a crystal shield took the whole hit. A player's shield covers the player's pets.</summary>
    public bool CheckShieldAbsorb(ulong hurt, BaseRoleVo enemyVo, Vector3 position) => enemyVo switch
    {
        { Type: DisplayType.PET } => enemyVo is PetVo { MasterVo: { } master } && CrystalShieldMgr.instance.CheckAbsorb(master.Id, position, hurt),
        { Type: DisplayType.ROLE } => CrystalShieldMgr.instance.CheckAbsorb(enemyVo.Id, position, hurt),
        _ => false,
    };

    /// <summary>A buff that takes hits: nothing comes through while it holds; the hit that breaks it comes through whole.</summary>
    public ulong CheckBuffAbsorb(ulong hurt, BaseRoleVo enemyVo, ActionDisplay enemyDisplay, ActionDisplay atter)
    {
        if (enemyVo.BuffAbsorbEndTime < Platform.Clocks.Real || enemyVo.BuffAbsorbValue <= 0)
        {
            if (enemyVo.buffAbsortId != 0) enemyVo.removeBuff(enemyVo.buffAbsortId, 1);
            enemyVo.buffAbsortId = 0;
            return hurt;
        }
        int absorbed = (int)Math.Min(hurt, (ulong)enemyVo.BuffAbsorbValue);
        enemyVo.BuffAbsorbValue -= absorbed;
        bool broken = enemyVo.BuffAbsorbValue == 0;
        if (broken && enemyVo.buffAbsortId != 0)
        {
            if (atter.IsCheckObject()) BuffMode.Instance.RemoveBuff(enemyVo.buffAbsortId, enemyDisplay, true, 1);
            else enemyVo.removeBuff(enemyVo.buffAbsortId, 1);
            enemyVo.buffAbsortId = 0;
        }
        HeadInfoItemManager.Instance.ShowHeadInfoByTarget(enemyDisplay, HeadInfoItemType.Shield, $"-{absorbed}", -1, 4, 1, 1, 32, false, false, 0, false, -8);
        return broken ? hurt : 0;
    }

    /// <summary>The attacker's buff against monsters.</summary>
    public ulong CheckBuffHurtMon(ulong hurt, ActionDisplay attDisplay, ActionDisplay enemyDisplay)
    {
        if (enemyDisplay.Type != DisplayType.MONSTER || attDisplay.BaseRoleVo is not { } vo) return hurt;
        if (vo.buffHurtMonEndTime >= Platform.Clocks.Real) return (ulong)((float)hurt * (vo.buffHurtMon + 1));
        if (vo.buffHurtMonId != 0) vo.removeBuff(vo.buffHurtMonId, 1);
        vo.buffHurtMonId = 0;
        return hurt;
    }

    /// <summary>Pets take a share of what their master suffers. The list is used again at the next hit.</summary>
    public List<PHurt> CheckPetDef(ActionDisplay enemy, ActionDisplay medisplay, bool needSyn, ref ulong hp)
    {
        petShares.Clear();
        if (enemy is not RoleDisplay master) return petShares;
        foreach (var pet in master.PetList)
        {
            if (pet.BaseRoleVo is not { } petVo || petVo.GetAttrValueById(PropertyConst.sharing) is not (not 0 and var sharing)) continue;
            ulong share = (ulong)(sharing / 10000f * hp);
            if (share == 0) break;
            if (share > hp) continue;
            hp -= share;
            if (!needSyn) continue;
            petShares.Add(GetSkillPDamage(petVo, medisplay, share, OrdinaryHit, 0, null));
            AddHubView(pet, petVo, share, false, false, false, HeadInfoItemType.HP, false, null);
        }
        return petShares;
    }

    /// <summary>Monsters of some maps that a buff protects take 1 from every hit.</summary>
    public bool CheckSpecialBuff(BaseRoleVo vo)
    {
        var map = MapParser.Instance;
        return (map.IsFalseWildLeaderMap || map.IsFalseDarkBoss || map.IsNotCutHpMonsterMap(vo)) && Carries(vo, FixedDamageBuff);
    }

    static bool Carries(BaseRoleVo vo, uint buff)
    {
        for (int i = 0; i < vo.BufferCount; i++)
            if (vo.GetBuff(i)!.id == buff) return true;
        return false;
    }

    /// <summary>Buffs that make their bearer easy to hurt; each works on what the one before it gave.</summary>
    public ulong CheckBuffAddHurt(ulong hurt, BaseRoleVo enemyVo)
    {
        for (int i = 0; i < enemyVo.BufferCount; i++)
            foreach (int[] row in enemyVo.GetBuff(i)!.buffVo?.valueArray ?? [])
                if (row is [(int)PropertyConst.easily_hurt, _, var value, ..]) hurt = (ulong)((float)hurt * (1 + value / 10000f));
        return hurt;
    }

    /// <summary>A loss of HP that does not kill.</summary>
    public void OtherReduceHp(BaseRoleVo roleVo, ActionDisplay? actionDisplay, ActionDisplay? attackDisplay, ulong cutHp, ulong previousHp, SysSkillBaseVo? skillVo,
        bool needSyn, bool needCut, bool isServer)
    {
        var monster = roleVo as MonsterVo;
        if (isServer) monster?.ServerSetMonsterHp(previousHp - Math.Min(previousHp, cutHp));
        else if (!needSyn || needCut) roleVo.CurHp -= Math.Min(roleVo.CurHp, cutHp);
        if (monster == null) return;
        if (actionDisplay?.Type == DisplayType.MONSTER && monster.isHaveHatred) monster.AddHatred(attackDisplay, cutHp, false);
        if (!isFirstMeAttack) BattleMode.Instance.SetCurrentHp(previousHp, monster);
    }

    public void OtherDead(BaseRoleVo roleVo, ActionDisplay? actionDisplay, ulong previousHp, ActionVo? attackVo, bool killer)
    {
        var monster = roleVo as MonsterVo;
        if (killer || monster?.SysMonsterVO?.type != MonsterThatStaysWhole) roleVo.CurHp = 0;
        if (monster != null && roleVo.Type == DisplayType.MONSTER) actionDisplay?.CheckHurtDrop();
        actionDisplay?.DoDeath();
        if (monster == null) return;
        if (monster.SysMonsterVO is { must_kill: true })
            CopyClearManager.Instance.addCopyClearData(CopyClearDataType.TYPE_KILL_MONSTER, monster.monsterId, 0);
        // Only monsters count: waves wait for exactly none.
        MonsterMgr.Instance.LiveMonsterNumber--;
        if (actionDisplay is MonsterDisplay) BattleMode.Instance.SetCurrentHp(previousHp, monster);
    }

    /// <summary>Robots that die on the imitations of boss maps: the tip of the kill, and whose the boss is now.</summary>
    public void OnObjectDead(ActionDisplay killer, ActionDisplay target)
    {
        if (target is not RoleDisplay || target.BaseRoleVo is not PlayerVo dead) return;
        var map = MapParser.Instance;
        bool tip = killer == AppMap.Instance.me && dead.isMachine && (map.IsFalseWildLeaderMap || map.IsFalseDarkBoss);
        if (map.IsFalseDarkBoss && DarkBossBattleModel.Instance.GetBelongerID() == dead.Id)
        {
            DarkBossBattleModel.Instance.SetFalseOwner(MeVo.instance);
            tip = true;
        }
        if (tip) MainView.Instance.ShowKillTip(dead.Name ?? "", dead.job, dead.sex, dead.ChangeJobLevel);
    }

    /// <summary>For scripts.</summary>
    public void PetBeAttacked(PetDisplay? pet, PetVo? petVo, ActionDisplay attacker, ulong hp) { }
}
