namespace Realm.Game.Combat.Hits;

/// <summary>
/// Resolves the hits of skills on this client: whom they reach, what they do, what is shown and what the server hears. One
/// instance for the whole run; its lists serve one check at a time. The kinds of attackers have a flow each, made of the same
/// steps in an order of its own: the order is part of the rules.
/// </summary>
public sealed partial class DamageCheck
{
    public static readonly DamageCheck Instance = new();

    /// <summary>Hands the first target of each check to the server instead of working out its damage.</summary>
    public static bool CheckDamageByServer;
    /// <summary>True until the first check of the local player on a map has ended.</summary>
    public static bool isFirstMeAttack = true;

    // Kinds of hurt records; an ordinary hit names the kind of its victim.
    const byte OrdinaryHit = 0, ReflectedHit = 2, ShieldedHit = 4;
    const int BossQuality = 3, OrdinaryQuality = 1;

    // Lent until the outermost check has ended.
    static readonly Lent<DamageParms> parmsPool = new(static parms => parms.Clear());
    static readonly Lent<ActionVo> actionPool = new(static action => action.Reset());
    static readonly Lent<PHurt> hurtPool = new(static hurt => Clean(hurt));
    static readonly Lent<PKeyValue> pairPool = new(static _ => { });
    int running;

    /// <summary>The local player fights another player, whose head the main screen shows.</summary>
    public bool ShowOtherHead { get; set; }

    /// <summary>What the server hears at the end of the check.</summary>
    public readonly List<PHurt> damageList = [];
    public readonly List<PPullObject> pullList = [];

    /// <summary>A hit may set off another one, such as a skill that a buff casts as it arrives. The inner check adds to the lists of the outer one.</summary>
    void Begin()
    {
        if (running++ > 0) return;
        damageList.Clear();
        pullList.Clear();
    }

    void End(Damage damage, bool send)
    {
        if (--running > 0) return;
        try
        {
            if (!send) return;
            if (damageList.Count > 0) SkillMode.Instance.SendHeroSkillDamageList(damageList);
            if (pullList.Count > 0 && damage.skillVo is { } skill) SkillMode.Instance.SendPullOther((uint)skill.id, pullList);
        }
        finally
        {
            parmsPool.TakeBack();
            actionPool.TakeBack();
            hurtPool.TakeBack();
            pairPool.TakeBack();
        }
    }

    // ---- steps that the flows share

    /// <summary>Whether the target can be hit by this use of the skill at all; one that nobody may attack says so.</summary>
    static bool CanBeHit(Damage damage, ActionDisplay target, BaseRoleVo enemyVo)
    {
        if (enemyVo.CurHp == 0 || damage.enemyList?.Contains(target.ID) == true) return false;
        if (!enemyVo.isNoBeAttack) return true;
        HeadInfoItemManager.Instance.ShowHeadInfoByTarget(target, HeadInfoItemType.MY, "", 1, 4, 1, 1, 32, false, false, 0, false, -8);
        damage.enemyList?.Add(target.ID);
        return false;
    }

    /// <summary>Counts the target as hit, unless the skill has hit as many as it may.</summary>
    bool CountIn(Damage damage, ActionDisplay target)
    {
        if (damage.enemyList == null) return true;
        if (IsMaxNum(damage.skillVo, damage.enemyList.Count)) return false;
        damage.enemyList.Add(target.ID);
        return true;
    }

    /// <summary>What the formula gave, lessened by the distance.</summary>
    static ulong Lessened(DamageParms parms, Damage damage) => (ulong)((float)parms.damageVal * damage.DamageCoefficient);

    /// <summary>Monsters that take the same from every hit, or hardly anything.</summary>
    ulong FixedInjury(ulong hurt, BaseRoleVo enemyVo, ActionDisplay target, DamageParms parms)
    {
        if (target is not MonsterDisplay) return hurt;
        if (enemyVo is MonsterVo { SysMonsterVO.fixed_injury: not 0 and var injury })
        {
            parms.elementDamageVal = 0;
            return enemyVo.CurHp < 2 ? 0 : injury;
        }
        return CheckSpecialBuff(enemyVo) ? 1 : hurt;
    }

    static bool IsClientMonster(BaseRoleVo vo) => vo is MonsterVo { callType.isClient: true };

    /// <summary>Fights whose result windows tell who dealt and took how much.</summary>
    static void CountDamage(BaseRoleVo attVo, BaseRoleVo enemyVo, ulong hurt)
    {
        TeamCopyMode.Instance.CountDamage(attVo.Id, hurt);
        var map = MapParser.Instance;
        if (!map.IsSoloMap && !map.isChallengeBoss && !map.IsKingWarMap && !map.IsFalseWildLeaderMap) return;
        attVo.CacheDamageVo.AddValue(CacheType.Att, hurt);
        enemyVo.CacheDamageVo.AddValue(CacheType.Def, hurt);
    }

    /// <summary>The pets of a player who is struck turn against the attacker, unless they are busy with one.</summary>
    static void DefendMaster(ActionDisplay target, ActionDisplay attacker)
    {
        if (target is not RoleDisplay player) return;
        foreach (var pet in player.PetList) pet.AttackMasterDisplay ??= attacker;
    }

    static void DefendSelf(ActionDisplay target, ActionDisplay attacker)
    {
        if (target is PetDisplay pet) pet.AttackPetDisplay ??= attacker;
    }

    // ---- rules of a hit

    /// <summary>The skill has hit as many targets as it may.</summary>
    public bool IsMaxNum(SysSkillBaseVo? skillVo, int num) => skillVo != null && skillVo.target_num <= num;

    /// <summary>How the hit moves its target: pushed away from where the blow comes from, as far as there is ground.</summary>
    public ActionVo GetSkillActionVo(Damage damage, ActionDisplay meDisplay, ActionDisplay enemyDisplay, bool needSyn, float moveRatio)
    {
        var (skill, action) = (damage.skillVo!, damage.actionVo);
        Vector3 me = meDisplay.Position, enemy = enemyDisplay.Position;
        bool fromCaster = action == null || action.impact_style == 2 || action.IsBullet && action.impact_style != 3;
        var origin = fromCaster || !damage.transform.Alive() ? me : damage.transform.Position;
        var push = enemy.X - origin.X > 0 ? Vector3.UnitX : -Vector3.UnitX;

        // One that waits for the server's result outlives the check.
        var vo = running > 0 && !CheckDamageByServer ? actionPool.Take() : new ActionVo();
        vo.SkillUsePoint = origin;
        vo.ActionType = ActionVo.INJURED;
        vo.AttNormalized = push;
        vo.SkillId = skill.unikey;
        vo.FloatingValue = skill.Floating_Value;
        vo.HurtDestination = skill.back_dis == 0 ? enemy : Destination(me, enemy, push * skill.back_dis * 0.001f * moveRatio, action);
        return vo;
    }

    Vector3 Destination(Vector3 me, Vector3 enemy, Vector3 push, SysSkillActionVo? action)
    {
        var destination = enemy;
        // Ten tries, each a tenth shorter.
        float part = 1;
        for (int i = 0; i < 10 && part >= 0; i++, part -= 0.1f)
        {
            var candidate = enemy + push * part;
            // Nobody is thrown out of the fight: no path would lead back.
            if (!MapParser.Instance.isCanMove(candidate.X, candidate.Y) || MapParser.Instance.IsBarred(enemy.X, candidate.X)) continue;
            destination = candidate;
            break;
        }
        if (action?.unikey is not (201 or 202 or 203)) return destination;
        // These pull their targets towards the caster.
        float near = GetMinYaoHuAttackDis(), distance = Vector3.Distance(me, destination);
        if (distance <= near) return destination;
        var pulled = me + (destination - me) * (near / distance);
        return MapParser.Instance.isCanMove(pulled.X, pulled.Y) ? pulled : destination;
    }

    /// <summary>Reach of a skill that pulls, by its action.</summary>
    public float GetYaoHuAttackDistance(uint groupId) => BaseDataMgr.instance.GetSysSkillActionVo(groupId) switch
    {
        null => 0,
        { bullet_last: > 0 } => 6,
        var action => action.BulletTravelDistance / 1000f,
    };

    public float GetMinYaoHuAttackDis() => Math.Min(GetYaoHuAttackDistance(201), Math.Min(GetYaoHuAttackDistance(202), GetYaoHuAttackDistance(203)));

    /// <summary>Bullets throw each actor into the air once.</summary>
    public void CheckHitFly(Damage damage, ActionDisplay enemy)
    {
        if (damage.actionVo is not { IsBullet: true } || damage.skillVo is not { Floating_Time: >= 1 } skill) return;
        damage.floatList ??= [];
        if (damage.floatList.Contains(enemy.ID)) return;
        damage.floatList.Add(enemy.ID);
        enemy.HitFly(skill.Floating_Time);
    }

    // ---- codes

    /// <summary>What hurt records call a kind of actor.</summary>
    public byte GetSynType(int type, PlayerVo? vo) => type switch
    {
        DisplayType.ROLE => 2,
        DisplayType.MONSTER => 1,
        DisplayType.PET => 3,
        DisplayType.FOLLOW => vo?.FightSpirit != null ? (byte)10 : (byte)7,
        DisplayType.Trap => 10,
        DisplayType.ELF => 9,
        _ => 0,
    };

    public int GetDisplayType(byte synType) => synType == 2 ? DisplayType.MONSTER : DisplayType.ROLE;
    public uint GetDamageType(bool isDodge, bool isCrit) => isDodge ? GameConst.DAMAGE_TYPE_MISS : isCrit ? GameConst.DAMAGE_TYPE_CRIT : GameConst.DAMAGE_TYPE_NORMAL;
}
