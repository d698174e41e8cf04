namespace Realm.Game.Scene.Control;

/// <summary>The skills of a player: presses of the attack button become a chain of strokes, and what came too early is tried again.</summary>
public partial class RoleSkillControler(ActionDisplay owner) : BaseSkillControler(owner)
{
    // What a try of the automatic fight answers
    public const int USED = 1;
    public const int CLIMBING = 2;
    public const int OUT_OF_REACH = 3;
    public const int NONE_USABLE = 4;

    /// <summary>Skills that reach no farther belong to those who fight hand to hand.</summary>
    const int Afar = 15;
    const int FirstChapterSkill = 52001, LastChapterSkill = 52005;
    /// <summary>Skills that move the hero on by more thousandths than this carry her out of one fight and into the next.</summary>
    const int FarAway = 500;

    /// <summary>Strokes of the basic attack that wait; never more than one comes by pressing.</summary>
    public int combAttack;
    /// <summary>Real time of the last press; 0 after it was taken back.</summary>
    protected double lastCommonAttackTime;

    public override void InitControler()
    {
        if (display.BaseRoleVo is { } vo) InitCd(SkillConst.AddNomalSkillList(vo));
    }

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        // What the dead asked for is not carried out when they rise.
        if (display.IsDie) (CacheSkillGroup, combAttack) = (0, 0);
        if (CacheSkillGroup != 0)
        {
            // What mana or learning is missing for will not begin by itself; trying on would say so in every frame.
            if (UseSkill(CacheSkillGroup, 0) is OK or PRE_STATE or NOSKILL or NOMP) CacheSkillGroup = 0;
            combAttack = 0;
            return;
        }
        if (combAttack <= 0) return;
        bool accepted = false;
        switch (display.ActState)
        {
            case ActionState.ATTACK1 when !display.IsJumping: accepted = CommonAttack(1); break;
            case ActionState.ATTACK2 when !display.IsJumping: accepted = CommonAttack(2); break;
            case ActionState.ATTACK3 when !display.IsJumping:
                accepted = CommonAttack(3);
                combAttack = 0;
                break;
            case ActionState.ATTACK12 when !display.IsJumping: combAttack = 0; break;
            default: accepted = CommonAttack(0); break;
        }
        if (accepted && combAttack > 0) combAttack--;
    }

    /// <summary>The attack button was pressed.</summary>
    public void AddCommonAttack()
    {
        lastCommonAttackTime = Platform.Clocks.Real;
        if (combAttack > 0) return;
        if (display.IsJumping)
        {
            if (display.CanJumpNormalAttack()) display.DoJumpNormalAttack(ref combAttack);
        }
        else if (display.ActState is ActionState.IDLE or ActionState.RUN
                 or ActionState.ATTACK1 or ActionState.ATTACK2 or ActionState.ATTACK3 or ActionState.ATTACK12) combAttack++;
    }

    /// <summary>The automatic fight's basic attack.</summary>
    public bool TryCommonAttack(ActionDisplay enemy)
    {
        if (display.ActState == ActionState.CLIMB) return false;
        FaceAtRest(enemy);
        if (normalAttack.Count == 0 || normalAttack[0].id is not (not 0 and var id)) return false;
        if (!DamageCheck.Instance.IsSkillCovered((uint)id, display, enemy, true)) return false;
        AddCommonAttack();
        return true;
    }

    /// <summary>
    /// Tiles from which all blows of the actor's own reach, when it strikes from afar; 0 for those who fight hand to hand.
    /// </summary>
    public int FiringDistance
    {
        get
        {
            int shortest = int.MaxValue, job = display.BaseRoleVo?.job ?? 0;
            foreach (uint id in learnedSkills ?? [])
                if (BaseDataMgr.instance.GetSysSkillBaseVo(id) is { mon_spacing: >= 1 } skill && skill.job == job)
                    shortest = Math.Min(shortest, skill.mon_spacing);
            return shortest is >= Afar and < int.MaxValue ? shortest : 0;
        }
    }

    void FaceAtRest(ActionDisplay enemy)
    {
        if (display.ActState == ActionState.IDLE) display.LookAt(enemy.Position);
    }

    public static bool CheckIsChapterSkill(int skill) => skill is >= FirstChapterSkill and <= LastChapterSkill;

    /// <summary>The automatic fight's skills, the last one first. One that does not reach the enemy ends the search: the actor goes nearer.</summary>
    public int TryToUseSkill1(ActionDisplay enemy)
    {
        if (display.ActState == ActionState.CLIMB) return CLIMBING;
        FaceAtRest(enemy);
        if (learnedSkills == null) return NONE_USABLE;
        bool asSet = IsMe && display.IsHalfAI, stays = display is MeDisplay { Defends: true };
        for (int i = learnedSkills.Count - 1; i >= normalAttack.Count; i--)
        {
            uint id = learnedSkills[i];
            if (id == 0 || CheckIsChapterSkill((int)id) || asSet && !SystemSettingMode.Instance.GetSkillSettingById(id)) continue;
            // Whoever only defends herself stays where her player has left her.
            if (stays && CarriesOff(id)) continue;
            if (!DamageCheck.Instance.IsSkillCovered(id, display, enemy, true)) return OUT_OF_REACH;
            if (UseSkillById(id, false) == OK) return USED;
        }
        return NONE_USABLE;
    }

    static bool CarriesOff(uint skill) => BaseDataMgr.instance.GetSysSkillBaseVo(skill) is { } row
        && BaseDataMgr.instance.GetSysSkillActionVo(row.skill_group) is { movement: [_, > FarAway, ..] };

    public override bool CheckDmage(Damage damage, SysSkillBaseVo skillVo, bool isBullet, int index, bool noBeAttackSound)
    {
        if (display.PlayerVo is not { } player) return false;
        bool synchronised = MapParser.Instance.NeedSyn;
        bool hit = DamageCheck.Instance.CheckPlayerInjured2D(display, damage, player, GetEnemyDisplay(skillVo, false), index, synchronised);
        if (hit && !synchronised && player.CurMp < player.Mp && !player.isNouseMp) player.CurMp++;
        return hit;
    }
}
