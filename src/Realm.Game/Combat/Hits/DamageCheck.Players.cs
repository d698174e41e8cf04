/*
 * Checks and resolves hits in two parallel paths, one for players and one for pets. Each check
 * filters the targets, lets an actor that belongs to another client cause no hurt, and hands the
 * rest to its Resolve method between Begin and End. Both Resolve methods go through shield,
 * absorbing buff, pets' shares, report, loss of HP and after-effects, but they differ in order and
 * in what a kill skips, so a change to one does not simply carry over. Records gather in
 * damageList, and the send flag given to End is set only when the loop runs to its end.
 */
namespace Realm.Game.Combat.Hits;

// Hits of other players, of the local player's followers and robots, and of pets. Where the server follows the fight, each
// client works out the hits of its own actors only.
public sealed partial class DamageCheck
{
    public bool CheckPlayerInjured2D(ActionDisplay meDisplay, Damage damage, PlayerVo playerVo, List<ActionDisplay> enemyDisplays, int index, bool needSyn)
    {
        // A dead attacker, a missing map, a city map or a damage without a skill means no check at
        // all, so Begin and End are not run either.
        if (playerVo.CurHp == 0 || MapParser.Instance.MapVo is null or { type: MapTypeConst.CITY_MAP } || damage.skillVo is not { } skill) return false;
        ulong me = MeVo.instance.Id;
        // True for the local player's follower, for whoever has the local player as MasterId, and
        // for robots on the Is2_42 map. A MasterId of 0 does not count as ownership.
        bool local = meDisplay.Type == DisplayType.FOLLOW && playerVo.followMasterId == me || playerVo.MasterId != 0 && playerVo.MasterId == me
            || meDisplay.Type == DisplayType.ROBOT && MapParser.Instance.Is2_42;
        bool hit = false, send = false;
        Begin();
        try
        {
            for (int i = 0; i < enemyDisplays.Count; i++)
            {
                var target = enemyDisplays[i];
                if (target.BaseRoleVo is not { } enemyVo) continue;
                // CountIn stands last so that it runs only for targets that can be hit and are
                // covered by the skill.
                if (!CanBeHit(damage, target, enemyVo) || !IsSkillCovered(damage, meDisplay, target) || !CountIn(damage, target)) continue;
                hit = true;
                if (target.Type != DisplayType.ROLE) CheckHitFly(damage, target);
                var action = GetSkillActionVo(damage, meDisplay, target, needSyn, enemyVo.MoveRatio);
                action.HurtEffectIndex = index;
                action.isFollow = meDisplay.Type == DisplayType.FOLLOW;
                DefendSelf(target, meDisplay);
                // For another client's actor the target only plays its reaction. The hit still
                // counts in the returned value, but no hurt is worked out and nothing is sent.
                if (needSyn && !local)
                {
                    target.BeAttacked(action);
                    continue;
                }
                if (CheckDamageByServer)
                {
                    // The server takes over the computation here; the check ends with false and
                    // without sending.
                    SkillControl.Instance.ComputeDamageByServer(playerVo, enemyVo, (uint)skill.id, action);
                    return false;
                }
                ResolveHitOfPlayer(meDisplay, damage, skill, playerVo, target, enemyVo, action, needSyn);
            }
            send = needSyn && local;
            return hit;
        }
        finally
        {
            End(damage, send);
        }
    }

    void ResolveHitOfPlayer(ActionDisplay meDisplay, Damage damage, SysSkillBaseVo skill, PlayerVo att, ActionDisplay target, BaseRoleVo enemyVo, ActionVo action, bool needSyn)
    {
        var map = MapParser.Instance;
        uint skillId = (uint)skill.id;
        // The reaction comes before the damage is known, so it plays even when a shield takes the
        // hit.
        if (target.Type != DisplayType.ROLE) target.BeAttacked(action);
        var parms = parmsPool.Take();
        GameFormula.CalcDamage(att, enemyVo, skill, parms);
        bool miss = parms.damageType == GameConst.DAMAGE_TYPE_MISS, crit = parms.damageType == GameConst.DAMAGE_TYPE_CRIT;
        ulong hurt = CheckBuffAddHurt(Lessened(parms, damage), enemyVo);
        if (CheckShieldAbsorb(hurt, enemyVo, target.Position))
        {
            if (needSyn) damageList.Add(GetSkillPDamage(enemyVo, meDisplay, hurt, ShieldedHit, skillId, parms));
            return;
        }
        hurt = CheckBuffAbsorb(hurt, enemyVo, target, meDisplay);
        damageList.AddRange(CheckPetDef(target, meDisplay, needSyn, ref hurt));
        // Unlike a pet's hit, one that is wholly absorbed or shared away ends without showing a
        // number.
        if (hurt == 0) return;
        // The pets' shares were taken from the hurt before this step; for a pet's hit the two
        // steps come the other way round.
        hurt = FixedInjury(hurt, enemyVo, target, parms);

        bool exempt = map.IsNotCutHpMonsterMap(enemyVo);
        if (needSyn)
        {
            damageList.Add(GetSkillPDamage(enemyVo, meDisplay, hurt, OrdinaryHit, skillId, parms));
            if (!exempt && hurt >= enemyVo.CurHp)
            {
                // Keeps the victim alive until the server reports the death: with 80 HP and a hurt
                // of 100, HP becomes 101 and the loss below leaves 1. The test for death must come
                // after this.
                if (enemyVo is MonsterVo monster) monster.ServerSetMonsterHp(hurt + 1);
                else enemyVo.CurHp = hurt + 1;
            }
        }
        ulong before = enemyVo.CurHp;
        if (!exempt && hurt >= before)
        {
            action.isDead = true;
            OnObjectDead(meDisplay, target);
            OtherDead(enemyVo, target, before, action, true);
        }
        else
        {
            enemyVo.lastHp = before;
            // An exempt monster is passed a loss of 0, so its HP stays while the hatred and HP
            // display steps still run. needCut is true so that HP also falls when needSyn is set.
            OtherReduceHp(enemyVo, target, meDisplay, exempt ? 0 : hurt, before, skill, needSyn, true, false);
            PetBeAttacked(target as PetDisplay, enemyVo as PetVo, meDisplay, hurt);
        }

        CountDamage(att, enemyVo, hurt);
        AddHubView(target, enemyVo, hurt, miss, crit, false, HeadInfoItemType.HP, false, parms);
        // Pets of the attacker join in against a survivor, but one that already has a target keeps
        // it.
        if (enemyVo.CurHp != 0 && meDisplay is RoleDisplay role)
            foreach (var pet in role.PetList) pet.MasterAttackDisplay ??= target;
        DefendMaster(target, meDisplay);
        CheckBuffSpread(enemyVo, meDisplay, target, needSyn);
        ulong reflected = CheckBuffReflect(hurt, enemyVo, att, meDisplay);
        if (reflected != 0 && needSyn) damageList.Add(GetSkillPDamage(att, target, reflected, ReflectedHit, skillId, parms));
        // From here on the steps run for dead targets too, and they get the full hurt even if an
        // exempt monster lost no HP.
        meDisplay.OnAttackOver(meDisplay, target, hurt, damage, parms);
        target.BeAttackOver(meDisplay, target, hurt, damage, parms);
        BuffEffect.Instance.OnAttackOver(att, enemyVo, hurt);
        CheckSuckHP(att, enemyVo, hurt);
        CheckSuckMP(att, enemyVo, hurt);
        CheckElementShieldResume(att);
        CheckSpecialSkill(hurt, meDisplay, target, enemyVo, att, damage);
    }

    public bool CheckPetInjured2D(ActionDisplay meDisplay, Damage damage, List<ActionDisplay> enemyDisplays, int index, bool needSyn)
    {
        if (meDisplay.BaseRoleVo is not PetVo petVo || damage.skillVo is not { } skill) return false;
        // Only the client of the pet's master works out its hits, unless the fight is not
        // synchronised.
        bool local = petVo.MasterVo == MeVo.instance || !needSyn;
        bool hit = false, send = false;
        Begin();
        try
        {
            for (int i = 0; i < enemyDisplays.Count; i++)
            {
                var target = enemyDisplays[i];
                if (target.BaseRoleVo is not { } enemyVo) continue;
                if (!CanBeHit(damage, target, enemyVo) || !IsSkillCovered(damage, meDisplay, target) || !CountIn(damage, target)) continue;
                hit = true;
                if (target.Type != DisplayType.ROLE) CheckHitFly(damage, target);
                if (!local) continue;
                var action = GetSkillActionVo(damage, meDisplay, target, needSyn, 1);
                action.HurtEffectIndex = index;
                // A pet fights with the power of its master.
                ulong own = petVo.FightPoint;
                // The borrowed value must be in place only while CalcDamage runs: a pet with 300
                // under a master with 5000 strikes with 5000. The finally block puts 300 back,
                // also when the server path returns early.
                petVo.FightPoint = petVo.MasterVo?.FightPoint ?? own;
                var parms = parmsPool.Take();
                try
                {
                    if (CheckDamageByServer)
                    {
                        SkillControl.Instance.ComputeDamageByServer(petVo, enemyVo, (uint)skill.id, action);
                        return false;
                    }
                    GameFormula.CalcDamage(petVo, enemyVo, skill, parms);
                }
                finally
                {
                    petVo.FightPoint = own;
                }
                ResolveHitOfPet(meDisplay, damage, skill, petVo, target, enemyVo, action, parms, needSyn);
            }
            send = needSyn;
            return hit;
        }
        finally
        {
            End(damage, send);
        }
    }

    void ResolveHitOfPet(ActionDisplay pet, Damage damage, SysSkillBaseVo skill, PetVo petVo, ActionDisplay target, BaseRoleVo enemyVo, ActionVo action, DamageParms parms, bool needSyn)
    {
        uint skillId = (uint)skill.id;
        bool miss = parms.damageType == GameConst.DAMAGE_TYPE_MISS, crit = parms.damageType == GameConst.DAMAGE_TYPE_CRIT;
        ulong hurt = Lessened(parms, damage);
        // Must come before the buffs that add hurt, since on the year monster's map it replaces
        // the value. From 999, an att row with a non-zero rate and a value of 1000 gives 1098.
        CorrectMapHurt(ref hurt, pet);
        hurt = CheckBuffAddHurt(hurt, enemyVo);
        if (CheckShieldAbsorb(hurt, enemyVo, target.Position))
        {
            if (needSyn) damageList.Add(GetSkillPDamage(enemyVo, pet, hurt, ShieldedHit, skillId, parms));
            return;
        }
        hurt = CheckBuffAbsorb(hurt, enemyVo, target, pet);
        if (hurt == 0)
        {
            // A hit swallowed by the buff still shows its zero, so that the player sees the pet
            // strike.
            AddHubView(target, enemyVo, 0, miss, crit, false, HeadInfoItemType.Pet, false, parms);
            return;
        }
        hurt = FixedInjury(hurt, enemyVo, target, parms);
        damageList.AddRange(CheckPetDef(target, pet, needSyn, ref hurt));

        bool exempt = MapParser.Instance.IsNotCutHpMonsterMap(enemyVo);
        if (needSyn || enemyVo is PetVo)
        {
            var record = GetSkillPDamage(enemyVo, pet, hurt, OrdinaryHit, skillId, parms);
            AddPlaces(record, pet, target);
            // This also adds the record to damageList; adding it again would report the hit twice.
            SetPHutrList(crit, record, parms);
            // Nobody else would report the death of a monster that this client summoned.
            if (!exempt && !IsClientMonster(enemyVo) && hurt >= enemyVo.CurHp) enemyVo.CurHp = hurt + 1;
        }
        ulong before = enemyVo.CurHp;
        // Death is settled here only without needSyn or for a monster this client summoned. Other
        // victims of a synchronised hit had their HP raised above the hurt just before.
        if (!exempt && (!needSyn || IsClientMonster(enemyVo)) && hurt >= before)
        {
            action.isDead = true;
            OnObjectDead(pet, target);
            action.HurtType = ActionVo.HURT_FLY;
            OtherDead(enemyVo, target, before, action, true);
        }
        else
        {
            if (target.Type != DisplayType.ROLE) target.BeAttacked(action);
            enemyVo.lastHp = before;
            // HP is unsigned, so this relies on hurt being below before. The raised HP or the
            // failed test for death ensures that for whoever is not exempt.
            if (!exempt) enemyVo.CurHp = before - hurt;
            if (target.Type == DisplayType.MONSTER && enemyVo is MonsterVo monster)
            {
                BattleMode.Instance.SetCurrentHp(before, monster);
                if (monster.isHaveHatred) monster.AddHatred(pet, hurt, false);
            }
            // Both callbacks are for survivors only, whereas a player's hit calls them after a
            // kill as well.
            pet.OnAttackOver(pet, target, hurt, damage, parms);
            target.BeAttackOver(pet, target, hurt, damage, parms);
        }

        CountDamage(petVo, enemyVo, hurt);
        // The number shown is reduced by poisonHurt, while HP lost the full hurt.
        AddHubView(target, enemyVo, Less(hurt, petVo.poisonHurt), miss, crit, false, HeadInfoItemType.Pet, false, parms);
        CheckSuckHP(petVo, enemyVo, hurt);
        CheckSuckMP(petVo, enemyVo, hurt);
        CheckBuffSpread(enemyVo, pet, target, needSyn);
        ulong reflected = CheckBuffReflect(hurt, enemyVo, petVo, pet);
        CheckSpecialSkill(hurt, pet, target, enemyVo, petVo, damage);
        // Recorded as an ordinary hit, where a player's hit uses ReflectedHit.
        if (reflected != 0 && needSyn) damageList.Add(GetSkillPDamage(petVo, target, reflected, OrdinaryHit, skillId, parms));
        DefendSelf(target, pet);
    }
}
