/*
 * Carries out the strikes of the local player. CheckMeInjured2D sifts the targets, prepares an
 * ActionVo for each one hit and hands it to ResolveHitOfMe, unless the server computes the damage.
 * ResolveHitOfMe turns the formula's result into the final hurt, kills or wounds the target, shows
 * the number and then runs the after-effects. Records for the server gather in damageList between
 * Begin and End, which must enclose the whole loop.
 */
namespace Realm.Game.Combat.Hits;

// Hits of the local player.
public sealed partial class DamageCheck
{
    const int FirstHitOnBoss = 10130;
    const double ElfMessageEvery = 5;

    public bool CheckMeInjured2D(ActionDisplay meDisplay, Damage damage, List<ActionDisplay> enemyDisplays, int index, bool needSyn)
    {
        if (MeVo.instance.CurHp == 0 || MapParser.Instance.MapVo is null or { type: MapTypeConst.CITY_MAP } || damage.skillVo is not { } skill) return false;
        // send turns true only after the full loop, so an early return or an exception makes End
        // run with false.
        bool hit = false, send = false;
        Begin();
        try
        {
            // From the last one: the target search puts the nearest there.
            for (int i = enemyDisplays.Count - 1; i >= 0; i--)
            {
                // Resolving a hit can shorten the list, for instance when a target dies; an index
                // that is now past the end is skipped.
                if (i >= enemyDisplays.Count) continue;
                var target = enemyDisplays[i];
                if (target.BaseRoleVo is not { } enemyVo) continue;
                if (target is RoleDisplay player)
                {
                    ShowOtherHead = true;
                    if (!PlayerConst.CheckCanDamage(player)) continue;
                    if (!MapParser.Instance.IsSiege && enemyVo is PlayerVo shown
                        && (MapMode.Instance.isShowHead != 0 || MainTopLeftView.Instance.btn_othershead is { IsActiveAndEnabled: true })) MainTopLeftView.Instance.GetPlayerInfo(shown);
                }
                if (target is PetDisplay && !PlayerConst.CheckPetCanDamage(target)) continue;
                // The order matters: CountIn sees only targets that can be hit and lie in the
                // area. IsSkillCovered also writes the DamageCoefficient for this target, so it
                // must run just before the same damage is resolved.
                if (!CanBeHit(damage, target, enemyVo) || !IsSkillCovered(damage, meDisplay, target) || !CountIn(damage, target)) continue;
                hit = true;
                if (target.Type != DisplayType.ROLE) CheckHitFly(damage, target);
                var action = GetSkillActionVo(damage, meDisplay, target, needSyn, enemyVo.MoveRatio);
                action.HurtEffectIndex = index;
                action.isMe = true;
                if (target.Type == DisplayType.BOSS) StatisLog.SendNewbieStep(FirstHitOnBoss);
                // The first target that gets here goes to the server and ends the search; the
                // answer is false, and isFirstMeAttack stays as it was.
                if (CheckDamageByServer)
                {
                    SkillControl.Instance.ComputeDamageByServer(MeVo.instance, enemyVo, (uint)skill.id, action);
                    return false;
                }
                ResolveHitOfMe(meDisplay, damage, skill, target, enemyVo, action, needSyn);
            }
            send = needSyn;
            // Cleared after the loop, so the first strike counts as first for all its targets;
            // ResolveHitOfMe inflicts no attribute buffs during it.
            isFirstMeAttack = false;
            return hit;
        }
        finally
        {
            End(damage, send);
        }
    }

    void ResolveHitOfMe(ActionDisplay meDisplay, Damage damage, SysSkillBaseVo skill, ActionDisplay target, BaseRoleVo enemyVo, ActionVo action, bool needSyn)
    {
        var map = MapParser.Instance;
        var att = MeVo.instance;
        uint skillId = (uint)skill.id;
        var parms = parmsPool.Take();
        GameFormula.CalcDamage(att, enemyVo, skill, parms);
        uint kind = parms.damageType;
        bool miss = kind == GameConst.DAMAGE_TYPE_MISS, crit = kind == GameConst.DAMAGE_TYPE_CRIT;

        ulong hurt = Lessened(parms, damage);
        CorrectMapHurt(ref hurt, meDisplay);
        if (hurt != 0 && enemyVo is MonsterVo { SysMonsterVO.quality: BossQuality } && meDisplay is MeDisplay me) me.Target = target;
        // The bonus applies only when the striking display is the player's own, and before shields
        // and absorption see the hurt.
        if (meDisplay.ID == att.Id) hurt = Inspired(hurt);

        // A shield that takes the hit ends it here: it is reported, but no HP is lost and no
        // after-effect runs.
        if (CheckShieldAbsorb(hurt, enemyVo, target.Position))
        {
            if (needSyn) damageList.Add(GetSkillPDamage(enemyVo, meDisplay, hurt, ShieldedHit, skillId, parms));
            return;
        }
        // No hurt means either a robbed elf, which gets a message and no record, or a hit shown as
        // a miss and reported with 0.
        if (hurt == 0)
        {
            if (kind is GameConst.DAMAGE_TYPE_ELF_ROBBED or GameConst.DAMAGE_TYPE_ELF_ROBBED_TIME)
            {
                TellElfRobbed(target);
                return;
            }
            AddHubView(target, enemyVo, 0, true, crit, false, HeadInfoItemType.HP, true, parms);
            if (needSyn) damageList.Add(GetSkillPDamage(enemyVo, meDisplay, 0, OrdinaryHit, skillId, parms));
            return;
        }
        hurt = CheckBuffAbsorb(hurt, enemyVo, target, meDisplay);
        // Absorbed completely: nothing more is shown or recorded here.
        if (hurt == 0) return;
        hurt = CheckBuffHurtMon(hurt, meDisplay, target);
        // Pets that defend the target may change hurt through the reference; their own records go
        // out with the player's.
        damageList.AddRange(CheckPetDef(target, meDisplay, needSyn, ref hurt));
        (target as MonsterDisplay)?.ShowInfo();
        hurt = FixedInjury(hurt, enemyVo, target, parms);

        bool exempt = map.IsNotCutHpMonsterMap(enemyVo), byServer = map.IsNeesServerReduseHpMap;
        // Raising CurHp just above the hurt keeps the next test from taking the branch of death:
        // with 300 HP and a hurt of 500 it becomes 501.
        if (!exempt && !byServer && needSyn && hurt >= enemyVo.CurHp && !IsClientMonster(enemyVo))
            enemyVo.CurHp = hurt + 1;           // the server reports the kill
        if (!exempt && !byServer && hurt >= enemyVo.CurHp)
        {
            // Set before the action is handed to the effect and to OtherDead, which both receive
            // it.
            action.isDead = true;
            OnObjectDead(meDisplay, target);
            // Kept because OtherDead gets the HP from before the blow; CurHp is set to 0 only
            // afterwards.
            ulong before = enemyVo.CurHp;
            if (!miss) target.ShowBeAttackedEffect(action);
            OtherDead(enemyVo, target, before, action, true);
            enemyVo.CurHp = 0;
        }
        else
        {
            if (meDisplay is RoleDisplay role)
                foreach (var pet in role.PetList) pet.MasterAttackDisplay = target;
            DefendMaster(target, meDisplay);
            DefendSelf(target, meDisplay);
            if (!miss)
            {
                if (target.Type != DisplayType.ROLE) target.BeAttacked(action);
                if (!isFirstMeAttack) DoAttrBuff(att, enemyVo, needSyn, target, skillId, meDisplay);
            }
            if (needSyn)
            {
                var record = GetSkillPDamage(enemyVo, meDisplay, hurt, OrdinaryHit, skillId, parms);
                if (att.IsStarSkill) AddEffect(record, StarSkillEffect, 1);
                AddPlaces(record, meDisplay, target);
                SetPHutrList(crit, record, parms);
            }
            ulong before = enemyVo.CurHp;
            enemyVo.lastHp = before;
            // On an exempt map 0 is passed as the hurt, yet the number shown and the after-effects
            // below still use the full hurt.
            OtherReduceHp(enemyVo, target, meDisplay, exempt ? 0 : hurt, before, skill, needSyn, !byServer, false);
        }

        CountDamage(att, enemyVo, hurt);
        // The star part has a number of its own, so it is taken out of the main one: 500 with 120
        // shows 380. hurt itself stays whole for the after-effects.
        ulong shown = hurt;
        if (parms.starHurt != 0)
        {
            HeadInfoItemManager.Instance.ShowHeadInfoByTarget2(target, HeadInfoItemType.HP, 100, 38, "xh_", $"xh_q{parms.starHurt}", 0.4f, 1.2f, -8);
            shown = Less(hurt, parms.starHurt);
        }
        AddHubView(target, enemyVo, shown, miss, crit, false, HeadInfoItemType.HP, true, parms);

        // Comes after the number is shown, so the steals, special skills and reflection count this
        // addition but the shown number does not.
        hurt = CheckBuffAddHurt(hurt, enemyVo);
        CheckSuckHP(att, enemyVo, hurt);
        CheckSuckMP(att, enemyVo, hurt);
        CheckElementShieldResume(att);
        CheckSpecialSkill(hurt, meDisplay, target, enemyVo, att, damage);
        CheckBuffSpread(enemyVo, meDisplay, target, needSyn);
        // Both sources of reflection are summed into one record, in which the player is the
        // victim.
        ulong reflected = CheckBuffReflect(hurt, enemyVo, att, meDisplay) + target.CheckReflect(hurt, meDisplay);
        if (reflected != 0 && needSyn) damageList.Add(GetSkillPDamage(att, target, reflected, ReflectedHit, skillId, parms));
        meDisplay.OnAttackOver(meDisplay, target, hurt, damage, parms);
        target.BeAttackOver(meDisplay, target, hurt, damage, parms);
        BuffEffect.Instance.OnAttackOver(att, enemyVo, hurt);
        MonsterHurtView.UpdateDamage(hurt);
    }

    /// <summary>A number that is shown without one of its parts; never below 0.</summary>
    static ulong Less(ulong hurt, long part) => part <= 0 ? hurt + (ulong)-part : hurt - Math.Min(hurt, (ulong)part);

    static ulong Inspired(ulong hurt)
    {
        var map = MapParser.Instance;
        uint inspire = map.MapId == MapTypeConst.KINGWAR_MAP ? KingWarMode.Instance.inspire : 0u;
        // The guild boss bonus is looked up only if the first source gave 0, so the two never add
        // up.
        if (inspire == 0 && map.IsGuildBoss) inspire = GuildBossMode.Instance.sumInspire;
        // In ten-thousandths: 2500 raises a hurt of 2000 to 2500.
        return inspire == 0 ? hurt : (ulong)((float)hurt * (inspire / 10000f + 1));
    }

    /// <summary>An elf gives something only once in a while.</summary>
    static void TellElfRobbed(ActionDisplay target)
    {
        var me = MeVo.instance;
        double now = Platform.Clocks.Game;
        string text = "DamageCheck_400";
        if (target.ID == me.RobElfId)
        {
            // Silent for the same elf within the interval. The time is not renewed on this way
            // out, so steady hits do not put off the next message; another elf is announced at
            // once.
            if (now - me.RobElfTime <= ElfMessageEvery) return;
            text = "DamageCheck_200";
        }
        me.RobElfTime = now;
        me.RobElfId = target.ID;
        MessageManager.Show(LanguageManager.GetWord(text));
    }
}
