/*
 * Works out one figure for each source of power from the state that the game's modes hold at the
 * moment of the call. Sources described by attributes gather them in a dictionary by attribute id
 * and turn the sum into power once, at the end. The others take a ready score from their mode or
 * add up the scores of single pieces, skills or pets. Nothing is stored between calls, and a
 * source that the player has not begun adds nothing to its sum.
 */
namespace Realm.Game.Modules.Growth;

// The power of each source, worked out from what the game knows. The page itself shows what the server says.
public sealed partial class strongerViewType1Item
{
    /// <summary>Later stages of the stars do not count here.</summary>
    const int StarStages = 15;

    static uint Power(Dictionary<uint, uint> sum) => GoodsConst.CalcFightPoint(VoUtils.RevertFormatAttr(sum), true);

    /// <summary>
    /// Goes through the pieces of all sets; one without an equip record counts 0.
    /// </summary>
    public static uint GetEquipPower() =>
        (uint)RoleMode.Instance.dicEquipt.Values.SelectMany(set => set)
            .Sum(piece => piece.equip is [var facts, ..] ? (long)facts.fightPoint : 0);

    public static uint GetstarEquipPower()
    {
        var stages = BaseDataMgr.instance.GetDataListByType<SysEquipStarVo>();
        uint stage = EquipStarMode.Instance.GetStar;
        int stars = EquipStarMode.Instance.GetAllEquipStar(EquipSetMode.AllSets);
        // TakeWhile ends at the first row whose id or stars are not reached, so a later row cannot
        // count across a gap. If rows 1 to 4 are met and row 5 is not, row 4 is the result.
        if (stages.Take(StarStages).TakeWhile(row => row.id <= stage && row.star <= stars).LastOrDefault() is not { } reached) return 0;
        Dictionary<uint, uint> sum = [];
        // Stages add up: reaching row 4 gives the attributes of all rows with an id up to 4, not
        // those of row 4 alone.
        foreach (var row in stages)
            if (row.id <= reached.id) PlayerConst.AddAttr(sum, row.attribute);
        return PlayerConst.GetFightPointByKeyValue(PlayerConst.GetPKeyValueByDic(sum));
    }

    public static uint GetSkillPower() =>
        (uint)RoleSkillModel.Instance.MySkills
            .Sum(id => (long)(BaseDataMgr.instance.GetDataById<SysSkillBaseVo>(id)?.extra_fight_point ?? 0));

    public static uint GetStrengPower() => StrengthenMode.Instance.GetZhanLi();

    public static uint GetZhuLingPower()
    {
        Dictionary<uint, uint> sum = [];
        // The refine row depends on place, refine level and set together; a slot without such a
        // row adds nothing.
        foreach (var (set, slots) in RoleMode.Instance.dicEquipPos)
            foreach (var slot in slots) PlayerConst.AddAttr(sum, RefineMode.GetSysRefine(slot.pos, slot.refine, set)?.attribute ?? []);
        return Power(sum);
    }

    /// <summary>
    /// Several rows can belong to one suit, so without Distinct its power would be counted once for
    /// each of them.
    /// </summary>
    public static uint GetSuitPower() =>
        (uint)BaseDataMgr.instance.GetDataListByType<SysSuit>().Select(row => row.suit).Distinct()
            .Sum(suit => (long)ForgeMode.Instance.GetFight(suit));

    public static uint GetArtifactPower()
    {
        Dictionary<uint, uint> sum = [];
        // A talent needs both a level and an unlocked type before its attributes count.
        foreach (var talent in BloodMode.Instance.posseseedTalentList)
            if (talent.lvl != 0 && BloodMode.Instance.IsUnlockTalent(talent.type))
                PlayerConst.AddAttr(sum, BaseDataMgr.instance.GetBloodTalent(talent.type, talent.lvl)?.attribute ?? []);
        return Power(sum);
    }

    public static uint GetBloodPower() => BloodMode.Instance.GetAllEquipScore();

    public static uint GetMountPower() => MountMode.Instance.GetZhanli();
    public static uint GetWingPower() => WingMode.Instance.GetZhanli();
    /// <summary>
    /// A place in the line-up may be empty, and then counts 0.
    /// </summary>
    public static uint GetPetPower() => (uint)PetMode.Instance.EmbattlePets.Sum(pet => (long)(pet?.pPet?.fightPoint ?? 0));

    public static uint GetTitlePower()
    {
        var titles = RoleTitleMode.Instance;
        // The worn title is found by order and rank together. If none matches, the sum stays
        // empty.
        var worn = titles.TitleList.Find(title => title.level == titles.currentOrder && title.grade == titles.currentRank);
        return Power(PlayerConst.AddAttr([], worn?.attribute ?? []));
    }

    /// <summary>Each dose counts.</summary>
    public static uint GetMedicinePower()
    {
        Dictionary<uint, uint> sum = [];
        foreach (var medicine in BaseDataMgr.instance.GetDataListByType<SysMagicMedicine>())
        {
            // A medicine that was never taken has no record, and counts as 0 doses.
            uint doses = RoleTitleMode.Instance.MedicineList.Find(taken => taken.key == medicine.id)?.val ?? 0;
            // The value is that of one dose: 3 doses of 20 add 60 to what other medicines gave the
            // same attribute.
            foreach (var row in medicine.attribute)
                if (row is [var attribute, var value, ..]) sum[attribute] = sum.GetValueOrDefault(attribute) + doses * value;
        }
        return Power(sum);
    }
}
