/*
 * Works out which red dots the pets earn, from the pets, the bag, gold, VIP level and server time.
 * InitMode marks the four pet answers stale and listens to the bag, whose notices mark them again
 * through FlagAllPets. A getter with its flag up computes its answer and keeps it; ShowTips keeps
 * a total of its own. Awakening, star and level judge one pet, picked by Last, while the line-up,
 * lottery and skill checks are computed at each call.
 */
namespace Realm.Game.Modules.Pets;

// Red dots. What changes an answer only marks it stale; the next reader works it out.
public sealed partial class PetMode
{
    const int ManyToDevour = 9;
    const uint FoodBelowGrade = 3;

    bool _isShowTips, _showAwakeTips, _showStarTips, _showLVlTips, _showDevourTips;

    /// <summary>
    /// FlagAllPets leaves this one alone: the total kept by ShowTips stands until this is set,
    /// whatever happens to the four flags below.
    /// </summary>
    public bool NeedReCheckTips { get; set; } = true;
    public bool NeedUpdateAwakeTip { get; set; }
    public bool NeedUpdateStarTip { get; set; }
    public bool NeedUpdateLvlTip { get; set; }
    public bool NeedUpdateDevourTip { get; set; }

    bool IsOpen => OpenLevelLimitManager.CheckOpenState(Function.Pets) && _allPets.Count > 0;

    public override void InitMode()
    {
        FlagAllPets();
        GoodsMode.Instance.AddListener(GoodsModeListner);
    }

    public void GoodsModeListner(object sender, int code) => FlagAllPets();

    void FlagAllPets() => NeedUpdateAwakeTip = NeedUpdateStarTip = NeedUpdateLvlTip = NeedUpdateDevourTip = true;

    // ---- all together

    public override bool ShowTips
    {
        get
        {
            if (NeedReCheckTips)
            {
                NeedReCheckTips = false;
                // The chain ends at the first yes, so getters behind it may stay stale until
                // someone reads them.
                _isShowTips = CheckAdvanceRedPoint() || CheckEmbattleTips() || CheckLottoRedPoint() || CheckMLBD();
            }
            return _isShowTips && IsOpen;
        }
    }

    public bool CheckAdvanceRedPoint() => ShowAwakeTips || ShowStarTips || ShowLvlTips || ShowDevourTips;

    // ---- of the line-up, whoever is furthest behind

    public bool ShowAwakeTips
    {
        get
        {
            if (!NeedUpdateAwakeTip) return _showAwakeTips;
            NeedUpdateAwakeTip = false;
            return _showAwakeTips = Last(static pet => pet.awakeLevel, static row => row.awaken_max) is { } pet && CanAwake(pet);
        }
    }

    public bool ShowStarTips
    {
        get
        {
            if (!NeedUpdateStarTip) return _showStarTips;
            NeedUpdateStarTip = false;
            return _showStarTips = Last(static pet => pet.star, static row => row.star_max) is { } pet && PetCanUpStar(pet);
        }
    }

    public bool ShowLvlTips
    {
        get
        {
            if (NeedUpdateLvlTip)
            {
                // Gold comes and goes: a yes is asked for again.
                NeedUpdateLvlTip = _showLVlTips = Last(static pet => pet.level, static row => row.lvl_max) is { } pet && PetCanUpgrade(pet);
            }
            return _showLVlTips && IsOpen;
        }
    }

    /// <summary>
    /// Finds the pet of the line-up with the lowest value among those not at their top, or null if
    /// there is none. With levels 60, 20 and 20 and a top of 60 it returns the second: the first is
    /// done, and the strict comparison keeps the earlier of equals. Callers test this pet alone.
    /// </summary>
    PetVo? Last(Func<PPet, uint> value, Func<SysPetBase, uint> top)
    {
        PetVo? last = null;
        foreach (var pet in _embattlePets)
            if (pet is { pPet: { } record, SysPet: { } row } && value(record) != top(row) && (last == null || value(last.pPet!) > value(record))) last = pet;
        return last;
    }

    /// <summary>Many small pets wait to be fed to others. It is counted anew whenever it is asked.</summary>
    public bool ShowDevourTips
    {
        get
        {
            if (!NeedUpdateDevourTip) return _showDevourTips;
            int food = 0;
            // A pet without a table row compares as false and is not counted. The tenth small pet
            // is the first to raise the dot.
            foreach (var pet in _allPets)
                if (pet.SysPet?.type < FoodBelowGrade) food++;
            return _showDevourTips = food > ManyToDevour;
        }
    }

    // ---- one pet

    public bool CanAwake(PetVo vo)
    {
        if (vo.pPet == null || BaseDataMgr.instance.GetDataById<SysPetAwaken>(vo.PetId, vo.pPet.awakeLevel + 1u) is not { } next) return false;
        foreach (uint[] cost in next.cost)
            if (cost is [var item, var count, ..] && !GoodsMode.Instance.IsEnough(item, (int)count)) return false;
        return true;
    }

    public bool PetCanUpStar(PetVo petVo)
    {
        if (petVo.pPet == null || BaseDataMgr.instance.GetDataById<SysPetStar>(petVo.PetId, petVo.pPet.star + 1u) is not { coin: var need }) return false;
        // Each fitting pet gives the num of its own star row, or 0 without one: two worth 10 meet
        // a need of 20.
        uint worth = 0;
        foreach (var pet in _allPets)
            if (CheckMaterial(pet, petVo)) worth += pet.sysPetStar?.num ?? 0;
        return worth >= need;
    }

    /// <summary>
    /// Material has the same quality, stands outside the line-up and is not the pet itself. Only
    /// Locked is refused, so LockNeverSet and a missing record both pass.
    /// </summary>
    public bool CheckMaterial(PetVo o, PetVo curVo) =>
        o.SysPet?.quality == curVo.SysPet?.quality && PetLogic.GetEmbattlePos(o.Id) == 0 && o.Id != curVo.Id && o.pPet is not { isLock: Locked };

    public bool PetCanUpgrade(PetVo petVo) =>
        petVo.pPet != null && BaseDataMgr.instance.GetDataById<SysPetLevelValue>(petVo.PetId, petVo.pPet.level + 1) is { } next
        && MeVo.instance.gold >= next.gold && petVo.pPet.star >= next.star;

    public bool CheckStarRedPoint() => _allPets.Exists(PetCanUpStar);
    public bool CheckRedPointByPetVo(PetVo vo) => PetCanUpgrade(vo) || PetCanUpStar(vo);

    // ---- the line-up, the lottery and the magic skill

    /// <summary>The VIP level that a place in the line-up needs, counted from 1.</summary>
    public static uint VipFor(int place) => place > 1 && PetLogic.OtherVo?.vip_lock_cost.ElementAtOrDefault(place - 2) is [_, var vip, ..] ? vip : 0;

    public bool CheckEmbattleTips()
    {
        // Place 1 needs no VIP, so the count begins at 1. If places 2 to 4 need VIP 0, 2 and 5,
        // VIP 3 opens three; with two placed, the dot shows only if a third pet is owned.
        int placed = _embattlePets.Count, open = 1;
        for (int place = 2; place <= PetEmbattleView.PetPosNum; place++)
            if (MeVo.instance.vip >= VipFor(place)) open++;
        return placed < open && placed < _allPets.Count;
    }

    public bool CheckLottoRedPoint() => OpenLevelLimitManager.CheckOpenState(Function.PetLotto)
        && (GoodsMode.Instance.getGoodsCountInBag(GoodsConst.Goods_100012) > 0 || lottoInfo.freeTime < ServerTime.Instance.Timestamp);

    public bool Is301001EnoughToUpdate301002()
    {
        if (MagicSkillInfo.level == 0 || BaseDataMgr.instance.GetDataById<SysPetMagicSkill>(MagicSkillInfo.level + 1u) is not { } next) return false;
        _ = uint.TryParse(BaseDataMgr.instance.getGoodsVo(GoodsConst.Goods_301001)?.value, out uint worth);
        // The cast makes the product 64 bits wide. Three items worth 50 and 120 gained give 270,
        // enough for 250; a value that did not parse counts as 0.
        return (ulong)GoodsMode.Instance.getGoodsCountInBag(GoodsConst.Goods_301001) * worth + MagicSkillInfo.exp >= next.exp;
    }

    public bool CheckMLBD() => Is301001EnoughToUpdate301002()
        || MagicSkillInfo.level == 0 && GoodsMode.Instance.getGoodsCountInBag(GoodsConst.Goods_301002) > 0;
}
