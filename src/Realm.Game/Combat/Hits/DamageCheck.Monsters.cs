/*
 * Works out what a monster's blow or bullet does to the displays it is given.
 * CheckMonsterInjured2D sorts out the targets, and ResolveHitOfMonster takes each one that is left
 * through damage, absorption, loss of HP, reports and after-effects. Resolving runs between Begin
 * and End, because the records it puts into damageList are lent for that time. Shielded hits,
 * pets' shares and reflected hurt go into damageList, while the hurt itself is reported through
 * SkillMode's cache.
 */
namespace Realm.Game.Combat.Hits;

// Hits of monsters.
public sealed partial class DamageCheck
{
    /// <summary>
    /// A target in this ActState takes no hurt, though CountIn and CheckHitFly have already run for
    /// it.
    /// </summary>
    const int StateThatHitsPass = 2;
    const float ProtectedShare = 0.3f;

    public bool CheckMonsterInjured2D(ActionDisplay meDisplay, Damage damage, MonsterVo monsterVo, List<ActionDisplay> enemyDisplays, bool isBullet, bool needSyn)
    {
        if (damage.skillVo is not { } skill) return false;
        bool hit = false, send = false;
        Begin();
        try
        {
            for (int i = 0; i < enemyDisplays.Count; i++)
            {
                var target = enemyDisplays[i];
                if (target.BaseRoleVo is not { } enemyVo) continue;
                // Other players work out for themselves what monsters do to them.
                if (needSyn && target is RoleDisplay role && role != AppMap.Instance.me && !role.IsMyRobot) continue;
                // Nor does a blow that was on its way when a scene began: nobody could step aside.
                if (target == AppMap.Instance.me && StoryMode.HoldsPlayer) continue;
                if (!CanBeHit(damage, target, enemyVo)) continue;
                // A dead monster lands no more blows, but its bullets still do. Leaving here keeps
                // send false, and the finally block still calls End.
                if (!isBullet && monsterVo.CurHp == 0) return false;
                if (!IsSkillCovered(damage, meDisplay, target))
                {
                    RestoreResistance(monsterVo);
                    continue;
                }
                if (!CountIn(damage, target)) continue;
                CheckHitFly(damage, target);
                if (enemyVo.IsUnbeatable || target.ActState == StateThatHitsPass) continue;
                hit = true;
                var action = GetSkillActionVo(damage, meDisplay, target, needSyn, 1);
                if (CheckDamageByServer)
                {
                    // With the server computing damage nothing is resolved here: the check stops
                    // with false, and send is still false when End runs.
                    SkillControl.Instance.ComputeDamageByServer(monsterVo, enemyVo, (uint)skill.id, action);
                    return false;
                }
                ResolveHitOfMonster(meDisplay, damage, skill, monsterVo, target, enemyVo, action, needSyn);
            }
            send = needSyn;
            return hit;
        }
        finally
        {
            End(damage, send);
        }
    }

    /// <summary>
    /// A missing table row or a negative value gives 0, which also keeps the cast to uint from
    /// wrapping.
    /// </summary>
    static void RestoreResistance(MonsterVo monster) => monster.HurtResist = (uint)Math.Max(0, monster.SysMonsterVO?.hurt_resist ?? 0);

    void ResolveHitOfMonster(ActionDisplay meDisplay, Damage damage, SysSkillBaseVo skill, MonsterVo monsterVo, ActionDisplay target, BaseRoleVo enemyVo, ActionVo action, bool needSyn)
    {
        var map = MapParser.Instance;
        uint skillId = (uint)skill.id;
        var parms = parmsPool.Take();
        GameFormula.CalcDamage(monsterVo, enemyVo, skill, parms);
        uint kind = parms.damageType;
        bool miss = kind == GameConst.DAMAGE_TYPE_MISS, dodge = miss;

        // The rule's att counts in ten-thousandths: with 5000, a damage of 200 against a pet
        // becomes 100.
        if (monsterVo.SysMonsterVO?.quality == OrdinaryQuality && target is PetDisplay && GameFormula.PetRules is { } pets)
            parms.damageVal = (long)((float)(pets.att * parms.damageVal) / 10000);
        if (map.IsHangUp && enemyVo.Def >= HangUpMode.Instance.curdefend) parms.damageVal = 1;
        ulong hurt = Lessened(parms, damage);
        // The copy of a player strikes hard only at that player's own.
        if (map.isLoveCopy && (monsterVo.robot?.userid ?? 0) is var user && user != target.ID && enemyVo is PetVo { MasterVo: var master } && master?.Id != user) hurt = 1;
        hurt = CheckBuffAddHurt(hurt, enemyVo);

        // The order matters: a shield that takes the hit ends it before the absorbing buff is used
        // up, and pets share only what both let through.
        if (CheckShieldAbsorb(hurt, enemyVo, target.Position))
        {
            if (needSyn) damageList.Add(GetSkillPDamage(enemyVo, meDisplay, hurt, ShieldedHit, skillId, parms));
            return;
        }
        hurt = CheckBuffAbsorb(hurt, enemyVo, target, meDisplay);
        damageList.AddRange(CheckPetDef(target, meDisplay, needSyn, ref hurt));
        CheckSpecialSkill(hurt, meDisplay, target, enemyVo, monsterVo, damage);
        // A hit that came to nothing skips the target's reaction, the report and the reflection; a
        // number view appears only if it was a miss.
        if (hurt == 0)
        {
            if (miss) AddHubView(target, enemyVo, 0, true, false, false, HeadInfoItemType.HP, false, parms);
            return;
        }
        if (!miss)
        {
            (target as MeDisplay)?.Assailant = meDisplay;
            target.BeAttacked(action);
        }

        // Nobody dies on the first map.
        if (map.IsFirstMap && (enemyVo.CurHp < ProtectedShare * enemyVo.Hp || hurt >= enemyVo.CurHp))
        {
            // With Hp 1000 and CurHp 290, even a hurt of 50 becomes 0 and is shown as a dodge. At
            // CurHp 400 a hurt of 150 still passes and leaves 250.
            hurt = 0;
            dodge = true;
        }
        else
        {
            // The server decides about the death.
            if (needSyn && hurt >= enemyVo.CurHp) enemyVo.CurHp = hurt + 1;
            // When synchronised, a deadly hurt has just had CurHp raised above it: 80 HP against
            // 100 becomes 101, and 1 is left. The death below is thus for fights without needSyn.
            if (hurt < enemyVo.CurHp)
            {
                enemyVo.CurHp -= hurt;
                PetBeAttacked(target as PetDisplay, enemyVo as PetVo, meDisplay, hurt);
            }
            else
            {
                enemyVo.CurHp = 0;
                target.DoDeath();
                OnObjectDead(meDisplay, target);
            }
        }

        // Without needSyn only hurt to a pet is reported, and it is sent at once.
        if (needSyn) SkillMode.Instance.CacheSyncMonHurt(enemyVo, hurt, parms);
        else if (enemyVo is PetVo)
        {
            SkillMode.Instance.CacheSyncMonHurt(enemyVo, hurt, parms);
            SkillMode.Instance.SendMonHurt();
        }
        if (map.isChallengeBoss)
        {
            monsterVo.CacheDamageVo.AddValue(CacheType.Att, hurt);
            enemyVo.CacheDamageVo.AddValue(CacheType.Def, hurt);
        }
        AddHubView(target, enemyVo, hurt, dodge, kind == GameConst.DAMAGE_TYPE_CRIT, false, HeadInfoItemType.HP, false, parms);
        RestoreResistance(monsterVo);
        var monster = meDisplay as MonsterDisplay;
        // Only a monster that can be seen provokes the target and its master's defenders.
        if (monster is { isTransparent: false })
        {
            DefendMaster(target, meDisplay);
            DefendSelf(target, meDisplay);
        }
        CheckBuffSpread(enemyVo, meDisplay, target, needSyn);
        // Two sources of reflection are summed into one record, in which the monster is the victim
        // and the target the attacker.
        ulong reflected = CheckBuffReflect(hurt, enemyVo, monsterVo, meDisplay) + target.CheckReflect(hurt, meDisplay);
        if (reflected != 0 && needSyn) damageList.Add(GetSkillPDamage(monsterVo, target, reflected, OrdinaryHit, skillId, parms));
        target.BeAttackOver(monster!, target, hurt, damage, parms);
        RestoreResistance(monsterVo);
    }
}
