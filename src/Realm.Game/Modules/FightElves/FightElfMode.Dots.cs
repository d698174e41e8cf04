using EquipType = Realm.Game.Common.Goods.GoodsConst.EquipType;

namespace Realm.Game.Modules.FightElves;

// Where something can be done. The main screen asks all the time, so answers are kept until the bag or the elf changes.
public sealed partial class FightElfMode
{
    const int ForOneStone = 3;

    public bool needCheckStrengthen = true, needChecnCombine = true, needCheckStone = true, needCheckSkillUp = true;
    bool canStone, canSkillUp;
    readonly List<int> canCombinePos = [];

    /// <summary>Spare pieces are always to be had: a dot for them would never go out.</summary>
    public bool CanStrengthen => false;

    /// <summary>The places whose pieces could have their next star, but for the experience that the player chooses.</summary>
    public List<int> CanCombinePos
    {
        get
        {
            if (!needChecnCombine) return canCombinePos;
            needChecnCombine = false;
            canCombinePos.Clear();
            foreach (var piece in Worn)
                if (piece.EquipRow is { combine: not 0 } row && RecipeOf(row) is { } recipe && EquipFacts.Pairs(recipe.formula2).All(Has))
                    canCombinePos.Add(row.pos);
            return canCombinePos;

            static bool Has(uint[] need) => GoodsMode.Instance.getGoodsCountInBag(need[0]) >= need[1];
        }
    }

    public static SysSoulCombine? RecipeOf(SysEquipVo piece) =>
        piece.combine == 0 ? null : BaseDataMgr.instance.GetDataById<SysSoulCombine>(piece.combine);

    // ---- stones

    public bool CanStone
    {
        get
        {
            if (!needCheckStone) return canStone;
            needCheckStone = false;
            return canStone = GetStoneTypeTips(1) || GetStoneTypeTips(2) || GetStoneTypeTips(3);
        }
    }

    /// <summary>A stone of the bag would fill a slot of its type, or beats one of its suit.</summary>
    public bool GetStoneTypeTips(byte type)
    {
        if (stoneDic.Count == 0) return false;
        var worn = stoneDic.GetValueOrDefault(type) ?? [];
        foreach (var stone in GoodsMode.Instance.GetEquipListByType((uint)EquipType.ElfStone, type))
            if (worn.Count < OpenSlots(type) || stone.EquipRow is { } row && worn.Exists(old => Beats(row, old))) return true;
        return false;
    }

    public static bool Beats(SysEquipVo stone, PGoods worn) =>
        worn.EquipRow is { } old && old.suit_id == stone.suit_id && LevelOf(stone) > LevelOf(old);

    /// <summary>For scripts: the same without regard to suits, over all types. It only ever lights the dot.</summary>
    public void GetStoneSuitAttr()
    {
        if (stoneDic.Count == 0) return;
        foreach (var stone in GoodsMode.Instance.GetEquipListByType((uint)EquipType.ElfStone))
        {
            if (stone.EquipRow is not { } row) continue;
            var worn = stoneDic.GetValueOrDefault((byte)row.pos) ?? [];
            canStone |= worn.Count < OpenSlots((uint)row.pos) || worn.Exists(old => old.EquipRow is { } other && LevelOf(other) < LevelOf(row));
            if (worn.Count < OpenSlots((uint)row.pos)) return;
        }
    }

    /// <summary>Type and kind of all stones of which the bag holds enough for a better one.</summary>
    public List<PKeyValue> GetStoneCombineTips()
    {
        List<PKeyValue> found = [];
        foreach (var stone in GoodsMode.Instance.GetEquipListByType((uint)EquipType.ElfStone))
        {
            if (stone.EquipRow is not { combine: not 0 } row || BaseDataMgr.instance.GetDataById<SysSoulGemCombine>(row.combine) is not { } recipe
                || found.Exists(one => one.key == row.pos && one.val == recipe.type)) continue;
            if (GoodsMode.Instance.getGoodsCountInBag(stone.goodsId) >= ForOneStone) found.Add(new() { key = (uint)row.pos, val = recipe.type });
        }
        return found;
    }

    // ---- skills

    public bool CanSkillUp
    {
        get
        {
            if (!needCheckSkillUp) return canSkillUp;
            needCheckSkillUp = false;
            return canSkillUp = elfSkillList.Exists(id => BaseDataMgr.instance.GetDataById<SysSkillBaseVo>(id) is { next: not 0 } skill
                && StepTo(skill.next) is { } step && IsMet(step));
        }
    }

    /// <summary>What a level of a skill asks for.</summary>
    public static SysSoulSkillUp? StepTo(int skill) => BaseDataMgr.instance.GetDataById<SysSoulSkillUp>(skill);

    public bool IsMet(SysSoulSkillUp step) => CountFor(step) >= CountNeeded(step) && fightpoint >= step.power;

    public static uint CountNeeded(SysSoulSkillUp step) => step.eqip is [var count, ..] ? count : 0;

    /// <summary>How many worn pieces are good enough for it.</summary>
    public static int CountFor(SysSoulSkillUp step)
    {
        var (color, star) = step.eqip is [_, var first, var second, ..] ? (first, second) : default;
        return Worn.Count(piece => piece.EquipRow is { } row && row.job == step.type
            && (row.color > color || row.color == color && row.StarCount >= star));
    }

    // ---- pieces

    /// <summary>The bag holds something better for a place than what is worn there.</summary>
    public bool CheckElfPosHhhd(int pos, PGoods? pgoods)
    {
        var worn = pgoods?.EquipRow;
        foreach (var piece in GoodsMode.Instance.GetElfEquipListInBag(false))
            if (piece.EquipRow is { } row && row.pos == pos && (worn == null
                || row.job == worn.job && (row.color > worn.color || row.color == worn.color && row.StarCount > worn.StarCount))) return true;
        return false;
    }

    public bool CheckElfHhhd(PGoods pGoods)
    {
        if (pGoods.EquipRow is not { } row || !MayWear(row)) return false;
        return Worn.Find(piece => piece.EquipPlace == row.pos) is not { } worn
            || worn.EquipRow?.job == row.job && worn.EquipPower < pGoods.EquipPower;
    }

    public bool CheckElfAuctionHhhd(uint goodsid)
    {
        if (BaseDataMgr.instance.getEquipVo(goodsid) is not { } row || !MayWear(row)) return false;
        return Worn.Find(piece => piece.EquipPlace == row.pos) is not { } worn
            || worn.EquipRow is { } old && old.job == row.job && old.color < row.color;
    }

    bool MayWear(SysEquipVo row) => OpenLevelLimitManager.CheckOpenState(Function.FightElves) && IsOpen(row.pos);

    public bool CheckEquipIsBatter(PGoods goods) =>
        goods.EquipRow is { } row && Worn.Find(piece => piece.EquipRow?.pos == row.pos) is { } worn && worn.EquipPower < goods.EquipPower;
}
