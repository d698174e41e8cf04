/*
 * Loads the passive skills of a display and passes the events of a fight to them. InitControler
 * sorts skills by spcID into one list per event and registers them in skillDic, which Update steps
 * so that cooldowns run. An event method walks its own list, and each action decides for itself
 * whether it fires. Actions call back through IsCommonCD and StartCommonCD, by which skills of one
 * type hold each other back. CheckReflect stands apart: it reads the row kept in skillDic and
 * answers with an amount.
 */
using static Realm.Game.Common.Consts.SkillConst;

namespace Realm.Game.Scene.Control;

/// <summary>The passive skills of a player or a pet: an event of the fight is offered to all that wait for it, in their order.</summary>
public class PassiveSkillController(ActionDisplay display) : BaseControler(display)
{
    /// <summary>The one kind that a pet does not cast when it dies, whatever its subtype says.</summary>
    const int NoFarewell = 46;

    static readonly Color32 Yellow = new(255, 235, 4, 255);

    readonly List<PassiveSkillBaseAction> attackSkillList = [], beAttackSkillList = [], useMpSkillList = [], deathSkillList = [],
        useSkillList = [], debuffSkillList = [];
    /// <summary>Only these are stepped: a second skill of one group fires once, and never cools down.</summary>
    readonly OrderedDictionary<int, PassiveSkillBaseAction> skillDic = [];
    /// <summary>By the type of skill. It has no length, so it holds back the others of a type for the rest of one frame.</summary>
    readonly OrderedDictionary<int, CDAction> commonDic = [];

    // ---- loading

    public override void InitControler()
    {
        foreach (var list in (ReadOnlySpan<List<PassiveSkillBaseAction>>)
                 [attackSkillList, beAttackSkillList, useMpSkillList, deathSkillList, useSkillList, debuffSkillList]) list.Clear();
        // Has to happen before skillDic is emptied, as the actions are reached through it.
        foreach (var action in skillDic.Values) action.Clear();
        skillDic.Clear();
        if (display is { Type: DisplayType.ROLE or DisplayType.ROBOT, PlayerVo: { } player }) Load(player);
        else if (display is { Type: DisplayType.PET, petVo: { } pet }) Load(pet);
    }

    void Load(PlayerVo player)
    {
        // The order of loading matters, since skillDic keeps the first action of a group: an
        // equipped skill takes the place before a mount skill of the same group.
        foreach (uint id in player.equipSkillList) SetSkillList(id);
        foreach (var entry in player.cultivateSkill)
            foreach (uint id in entry.list) SetSkillList(id);
        foreach (var entry in player.petSkillList) SetSkillList(entry.val);
        foreach (uint id in player.mountSkillList) SetSkillList(id);
        foreach (uint id in player.refineSkills) SetSkillList(id);
        foreach (uint id in player.guarderSkillList) SetSkillList(id);
    }

    void Load(PetVo pet)
    {
        // Both tests need a row in skillInfo, so SetAction can rely on one; a skill without it
        // goes to SetSkillList, which looks the row up by id. MPChange is tested first and so
        // waits for hits whatever its subtype.
        foreach (var skill in pet.privateSkillList)
            if (skill.skillInfo is { spcID: PassiveSkill_MPChange }) attackSkillList.Add(SetAction(skill));
            else if (skill.skillInfo is { subtype: SubTypePassive_OutFight, spcID: not NoFarewell }) deathSkillList.Add(SetAction(skill));
            else SetSkillList(skill.id);
    }

    void SetSkillList(uint id)
    {
        if (BaseDataMgr.instance.GetSysSkillBaseVo(id) is not { spcID: not 0 } row) return;
        var list = row.spcID switch
        {
            PassiveSkill_Def or PassiveSkill_PetDef => beAttackSkillList,
            PassiveSkill_Attack or PassiveSkill_PetAttack => attackSkillList,
            PassiveSkill_Skill or PassiveSkill_PetSkill => useSkillList,
            PassiveSkill_Debuff or PassiveSkill_PetDebuff => debuffSkillList,
            PassiveSkill_UseMp => useMpSkillList,
            _ => null,
        };
        // The kinds named here stand in no event list but still need their row: reflecting is done
        // by CheckReflect, and the others are reached through Loop.
        bool acts = list != null || row.spcID is PassiveSkill_HPChangeAddBuff or PassiveSkill_PetHPChangeAddBuff or PassiveSkill_Reflect;
        var action = acts ? Bound(PassiveSkillFactory.instance.GetSkill(row), row) : new();
        list?.Add(action);
        // Reflecting skills share one fixed key by which CheckReflect finds them, so the first one
        // loaded counts. An action whose key is taken still stands in its event list.
        skillDic.TryAdd(row.spcID == PassiveSkill_Reflect ? PassiveSkill_Reflect : (int)row.skill_group, action);
    }

    PassiveSkillBaseAction SetAction(PetSkillVo petSkill)
    {
        var action = Bound(new PassiveSkillUseSkillAction(), petSkill.skillInfo!);
        // The key is spcID here, not skill_group as in SetSkillList, so of two such pet skills
        // with one spcID only the first is stepped.
        skillDic.TryAdd(action.skillVO.spcID, action);
        return action;
    }

    PassiveSkillBaseAction Bound(PassiveSkillBaseAction action, SysSkillBaseVo row)
    {
        (action.controller, action.skillVO) = (this, row);
        return action;
    }

    // ---- time

    public override void Update(float deltaTime)
    {
        for (int i = 0; i < commonDic.Count; i++) commonDic.GetAt(i).Value.Loop();
        for (int i = 0; i < skillDic.Count; i++) skillDic.GetAt(i).Value.Loop();
    }

    public bool IsCommonCD(int type) => commonDic.TryGetValue(type, out var common) && common.IsCD;

    public void StartCommonCD(int type)
    {
        if (!commonDic.TryGetValue(type, out var common)) commonDic[type] = common = new();
        common.Start();
    }

    // ---- events; counted loops, because what an action does may end in a new loading

    public void OnAttackOver(ActionDisplay attacker, ActionDisplay? enemy, ulong cutHp, Damage? damage, DamageParms? parms)
    {
        for (int i = 0; i < attackSkillList.Count; i++) attackSkillList[i].OnAttackOver(attacker, enemy, cutHp, damage, parms);
    }

    public void OnAttackDamageCheck(PassiveSkillDamageCheckVO checkVO)
    {
        // One object goes through the whole list, so a change to damageVal by one action is seen
        // by the next.
        for (int i = 0; i < attackSkillList.Count; i++) attackSkillList[i].OnAttackDamageCheck(checkVO);
    }

    public void OnBeAttack(ActionDisplay? attacker, ActionDisplay me, ulong cutHp, Damage? damage, DamageParms? parms)
    {
        for (int i = 0; i < beAttackSkillList.Count; i++) beAttackSkillList[i].OnBeAttack(attacker, me, cutHp, damage, parms);
    }

    public void UseMapOver(ActionDisplay me, ulong cutMp)
    {
        for (int i = 0; i < useMpSkillList.Count; i++) useMpSkillList[i].OnUseMp(me, cutMp);
    }

    public void OnSkillOver(ActionDisplay? attacker, Damage damage)
    {
        for (int i = 0; attacker != null && i < useSkillList.Count; i++) useSkillList[i].OnSkillOver(attacker, damage);
    }

    public void OnDeath(ActionDisplay? attacker)
    {
        for (int i = 0; attacker != null && i < deathSkillList.Count; i++) deathSkillList[i].OnDeath(attacker);
    }

    public void OnBeDebuff(ActionDisplay attacker)
    {
        for (int i = 0; i < debuffSkillList.Count; i++) debuffSkillList[i].OnBeDebuff(attacker);
    }

    /// <summary>Throws part of a hurt back. Answers how much; the attacker has lost it already.</summary>
    public ulong CheckReflect(ulong hurt, ActionDisplay enemyDisplay)
    {
        // The pattern also turns away an action without a row, and a row of another kind whose
        // group number equals this key. The draw stands last, so it is made only when the rest
        // fits.
        if (!skillDic.TryGetValue(PassiveSkill_Reflect, out var action) || enemyDisplay.BaseRoleVo is not { } enemy
            || action.skillVO is not { spcID: PassiveSkill_Reflect, spcArg: [var chance, > 0 and var ratio, ..] arguments }
            || chance < MathUtils.Random(PassiveSkillBaseAction.Whole)) return 0;
        // Rounds up, so that a small hurt still throws something back: 7 at a ratio of 1000 is 0.7
        // and becomes 1. A hurt of 0 stays 0 and ends below.
        ulong amount = (ulong)MathF.Ceiling((float)(hurt * (ulong)ratio) / PassiveSkillBaseAction.Whole);
        if (amount == 0) return 0;
        // Without a third argument above zero there is no upper limit.
        if (arguments is [_, _, > 0 and var cap, ..]) amount = Math.Min(amount, (ulong)cap);
        // Goes before the display, which is given enemy.CurHp as it stands after the loss.
        DamageCheck.TakeReflected(amount, enemy, enemyDisplay);
        enemyDisplay.AddHudView(false, false, false, (long)amount, (long)enemy.CurHp, Yellow, HeadInfoItemType.HP, false, false);
        enemyDisplay.StartShowModelBeAttackedEffect();
        return amount;
    }
}

/// <summary>A hit before its damage stands.</summary>
public sealed class PassiveSkillDamageCheckVO
{
    public BaseRoleVo? aer, der;
    public int damageVal;
}

public sealed class PassiveSkillFactory
{
    public static PassiveSkillFactory instance { get; } = new();

    /// <summary>
    /// Tested from the top: a row with a skillpro becomes a casting action whatever its spcID. For
    /// Reflect the plain base action is enough, because CheckReflect needs its row and no override.
    /// </summary>
    public PassiveSkillBaseAction GetSkill(SysSkillBaseVo row) => row switch
    {
        { skillpro: not 0 } => new PassiveSkillUseSkillAction(),
        { spcID: PassiveSkill_Suck or PassiveSkill_reDef or PassiveSkill_hurtRatio or PassiveSkill_Reflect } => new(),
        { spcID: PassiveSkill_HPChangeAddBuff or PassiveSkill_PetHPChangeAddBuff } => new PassiveSkillHPChangAddBuff(),
        _ => new PassiveSkillAddBuffAction(),
    };
}
