namespace Realm.Game.Modules.Skills;

// Where a skill stands in the book, and whether it can be raised.
public sealed partial class RoleSkillModel
{
    /// <summary>The money for which a missing book may be bought on the spot.</summary>
    public const byte BookMoney = 3;
    /// <summary>The last two digits of a skill's id are its level.</summary>
    public const int LevelsOfFamily = 100;
    const uint Directions = 2;

    SysSkillBaseVo? Learned(uint group)
    {
        foreach (uint id in m_mySkill)
            if (Row(id) is { } skill && skill.skill_group == group) return skill;
        return null;
    }

    /// <summary>The learned level of the skill at a place, or else its first.</summary>
    public SysSkillBaseVo? GetSkillVoByPos(uint turnLvl, uint pos, uint dir)
    {
        bool Stands(SysSkillBaseVo skill) => skill.transfer == turnLvl && skill.other2 is [var d, var p, ..] && d == dir && p == pos;
        foreach (uint id in m_mySkill)
            if (Row(id) is { } skill && Stands(skill)) return skill;
        foreach (var (_, skill) in SkillDic)
            if (skill.skill_lvl == 1 && Stands(skill)) return skill;
        return null;
    }

    public uint PlacesOf(uint stage, uint dir) => dir <= SkillCount[stage].Length ? SkillCount[stage][dir.Less(1)] : 0;

    /// <summary>Asks about each skill of the book, until one answers yes. An answer of no ends its direction; none goes on.</summary>
    bool AnyPlace(Func<SysSkillBaseVo, bool?> ask)
    {
        for (uint stage = 0; stage < SkillCount.Length; stage++)
            for (uint dir = 1; dir <= Directions; dir++)
                for (uint pos = 1; pos <= PlacesOf(stage, dir); pos++)
                {
                    if (GetSkillVoByPos(stage, pos, dir) is not { } skill || ask(skill) is not { } answer) continue;
                    if (answer) return true;
                    break;
                }
        return false;
    }

    public SysSkillBaseVo? GetNextSkillVo(SysSkillBaseVo skill) => Row(skill.next != 0 ? skill.next : skill.evolve);

    public SysSkillBaseVo GetMaxLevelSkillVo(SysSkillBaseVo vo)
    {
        while (GetNextSkillVo(vo) is { } next) vo = next;
        return vo;
    }

    public bool CheckGroupIsOwn(SysSkillBaseVo skill) => Learned(skill.skill_group) != null;
    public bool CheckSkillIsOwner(SysSkillBaseVo skill) => m_mySkill.Contains((uint)skill.id);
    public bool SkillIsUsing(uint id) => m_usingSkills.Exists(entry => PlayerConst.GetSkillId(entry) == PlayerConst.GetSkillId(id));

    /// <summary>What learning would bring: the skill itself, or its next level.</summary>
    public SysSkillBaseVo? TargetOf(SysSkillBaseVo skill) => CheckGroupIsOwn(skill) ? GetNextSkillVo(skill) : skill;

    public static bool IsInReach(SysSkillBaseVo skill) =>
        MeVo.instance.Level >= skill.lvl && MeVo.instance.ChangeJobLevel >= skill.transfer;

    bool HasStars(SysSkillBaseVo skill) => skill.star == 0 || Star >= skill.star;

    public bool CheckSkillUpgrade(uint skillId, bool CheckConsume)
    {
        if (Row(skillId) is not { } skill || TargetOf(skill) is not { } target) return false;
        if (target.pre != 0 && !MeVo.instance.refineSkills.Contains((uint)target.pre)) return false;
        if (!IsInReach(target) || CheckConsume && !CheckConsumeIsEnough(target) || !HasStars(target)) return false;
        if (Row(skill.pre) is not { } before) return true;
        foreach (uint id in m_mySkill)
            if (id / LevelsOfFamily == before.id / LevelsOfFamily) return Row(id)?.lvl >= before.lvl;
        return false;
    }

    public static uint Owned(uint goodsId) => GoodsMode.Instance.getGoodsCountInBag(goodsId);

    public bool CheckConsumeIsEnough(SysSkillBaseVo skillVo) =>
        Array.TrueForAll(skillVo.consume, static row => row is not [var goods, var count, ..] || Owned(goods) >= count);

    /// <summary>Whether a purchase would cover the cost.</summary>
    public bool CheckConsumeIsCanBuy(SysSkillBaseVo skillVo)
    {
        if (TargetOf(skillVo) is not { } target || !HasStars(target) || !IsInReach(target)) return false;
        bool buys = false;
        foreach (var row in target.consume)
        {
            if (row is not [var goods, var count, ..]) continue;
            if (MallMode.Instance.GetLimitGoodsFromAll(goods, true) is { moneyType: BookMoney } offer)
            {
                if (Owned(VoUtils.GetMoneyId(BookMoney)) < offer.price) return false;
                buys = true;
            }
            else if (Owned(goods) < count) return false;
        }
        return buys;
    }

    public bool GetRedPointState() =>
        AnyPlace(skill => CheckSkillUpgrade((uint)skill.id, true) || CheckConsumeIsCanBuy(skill) ? true : null);

    public List<SysSkillBaseVo> GetCanLearnSkillSys(uint trans) =>
        [.. SkillDic.Values.Where(skill => skill.transfer == trans).Select(skill => Learned(skill.skill_group) ?? skill)];

    public bool CheckTogRedPoint(uint trans) => GetCanLearnSkillSys(trans).Exists(skill => CheckSkillUpgrade((uint)skill.id, true));

    public bool CanUpdateRoleSkillByCostGoodsId(uint goodsid) => AnyPlace(skill =>
        TargetOf(skill) is { } target && Array.Exists(target.consume, row => row is [var goods, ..] && goods == goodsid)
            ? CheckSkillUpgrade((uint)skill.id, false)
            : null);

    /// <summary>How many of a book it takes until every skill stands at its last level.</summary>
    public ulong StillNeeded(uint goodsid)
    {
        ulong sum = 0;
        AnyPlace(skill =>
        {
            for (var step = TargetOf(skill); step != null; step = GetNextSkillVo(step))
                foreach (var row in step.consume)
                    if (row is [var goods, var count, ..] && goods == goodsid) sum += count;
            return null;
        });
        return sum;
    }

    /// <summary>Whether no skill that is learned from this book has a next level; an evolution does not count.</summary>
    public bool CheckSkillIsMax(uint goodsid) =>
        !AnyPlace(skill => skill.other is [not 0 and var book, ..] && book == goodsid && Row(skill.next) != null ? true : null);
}
