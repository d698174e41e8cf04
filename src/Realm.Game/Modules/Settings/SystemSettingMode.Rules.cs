/*
 * Turns stored settings into decisions. Picking up is decided by SysAutoPickCheck from the kind of
 * goods and the pick switches. The recycling setters change a property, save it and then announce
 * it, and OnHeroLvChanged uses one of them to raise the colour. Skill choices lie in AllSeting
 * under the skill group and count as on until stored otherwise.
 */
namespace Realm.Game.Modules.Settings;

// What follows from the settings: what is picked up, what is recycled, and which skills the automatic fight uses.
public sealed partial class SystemSettingMode
{
    const uint ColorLevelSetting = 1094;
    const int BookType = 22, NeverAutomaticPosition = 10;

    static readonly (SettingType Key, uint Value)[] UsualCollecting =
        [(SettingType.collectEquipColor, (uint)ItemColorType.BLUE), (SettingType.collectEquipGrade, 0), (SettingType.autoCollectEquip, 1)];

    /// <summary>
    /// Zero means not read yet; the first use of the property fills it.
    /// </summary>
    int equipCollectColorChangeLv;

    /// <summary>Equipment up to this colour is recycled.</summary>
    public uint CollectEquipColor { get; set; }
    public uint CollectEquipGrade { get; set; }
    public bool AutoCollectEquip { get; set; }

    /// <summary>At this level purple equipment begins to be recycled.</summary>
    public int EquipCollectColorChangeLv =>
        equipCollectColorChangeLv != 0 ? equipCollectColorChangeLv : equipCollectColorChangeLv = (int)Misc.Num(ColorLevelSetting);

    /// <summary>Whether goods on the ground are picked up without being asked for.</summary>
    public bool SysAutoPickCheck(uint goodsId)
    {
        if (GoodsConst.IsEquip(goodsId))
        {
            // A piece without data falls under the switch for other goods. With data, colours up
            // to green follow the white switch and higher ones the blue.
            if (BaseDataMgr.instance.getEquipVo(goodsId) is not { } piece) return sysAutoPickOther;
            return GoodsConst.GetColorType(piece.color) <= ItemColorType.GREEN ? sysAutoPickWhite : sysAutoPickBlue;
        }
        if (BaseDataMgr.instance.getGoodsVo(goodsId) is not { } item) return GoodsConst.IsYuLing(goodsId) || sysAutoPickOther;
        // Tested before the switches, so none of them can stop experience or gold.
        if (goodsId is GoodsConst.EXP_GOODS_ID or GoodsConst.GOLD_GOODS_ID) return true;
        return item.type == BookType ? sysAutoBookPick : GoodsConst.IsDrug(goodsId) ? sysAutoPickEat : sysAutoPickOther;
    }

    public void SetEquipCollectColor(uint c)
    {
        // The property is assigned within the argument, so it already holds the new colour when
        // the listeners are told.
        SaveSystemSetting(SettingType.collectEquipColor, CollectEquipColor = c);
        DataUpdate(UPDATE_EQUIPCOLLECTCOLOR);
    }

    public void SetEquipCollectGrade(uint g)
    {
        SaveSystemSetting(SettingType.collectEquipGrade, CollectEquipGrade = g);
        DataUpdate(UPDATE_EQUIPCOLLECTGRADE);
    }

    public void SetAutoCollectEquip(bool state)
    {
        AutoCollectEquip = state;
        SaveSystemSetting(SettingType.autoCollectEquip, state ? 1u : 0);
        DataUpdate(UPDATE_AUTOCOLLECTEQUIP);
    }

    public void OnHeroLvChanged(int oldLv, int newLv)
    {
        // Acts only on the step across the level: if it were 50, going from 49 to 50 or 52 would
        // count, from 50 to 51 not. A colour above blue is left alone.
        if (oldLv < EquipCollectColorChangeLv && newLv >= EquipCollectColorChangeLv && CollectEquipColor <= (uint)ItemColorType.BLUE)
            SetEquipCollectColor((uint)ItemColorType.PURPLE);
    }

    /// <summary>Whether the automatic fight may use a skill.</summary>
    public bool GetSkillSettingById(uint skillId) =>
        BaseDataMgr.instance.GetSysSkillBaseVo(skillId) is { position: not NeverAutomaticPosition } skill
        && (skill.is_normal_attack || ChoiceFor(skill) == 1);

    public void SetSkillSetting(uint skillId, bool state)
    {
        // Skills of one group share this entry, so switching one switches them all. It stays in
        // memory until SaveSkillSetting runs.
        if (Switchable(skillId) is { } skill) AllSeting[(uint)skill.skill_group] = state ? 1u : 0;
    }

    public void SaveSkillSetting()
    {
        foreach (uint id in RoleSkillModel.Instance.MySkills)
            if (Switchable(id) is { } skill) SaveSystemSetting((uint)skill.skill_group, ChoiceFor(skill));
    }

    /// <summary>
    /// A group with no entry gives 1, so a newly learned skill is on.
    /// </summary>
    uint ChoiceFor(SysSkillBaseVo skill) => AllSeting.GetValueOrDefault((uint)skill.skill_group, 1u);

    /// <summary>
    /// Null for normal attacks as well as unknown skills, so neither gets an entry.
    /// </summary>
    static SysSkillBaseVo? Switchable(uint skillId) =>
        BaseDataMgr.instance.GetSysSkillBaseVo(skillId) is { is_normal_attack: false } skill ? skill : null;
}
