/*
 * Answers questions about wings, mostly with fixed values such as no red dots, no growth row and a
 * growth cap of 0. What it stores is winginfo and NeedReCheckTips, and of its answers only
 * IsEquiped depends on them.
 */
namespace Realm.Game.Modules.Mounts;

[Unbuilt]
public class WingMode : BaseMode<WingMode>
{
    public bool NeedReCheckTips { get; set; }
    public void UpdataWingEquip(List<PGoods> goods) { }
    public void RemoveEquipInfo(List<uint> ids) { }
    /// <summary>Whether a wing glows. No wing has awakened.</summary>
    public bool getWingAwakenEffectId(uint wingId, byte star) => false;

    public WingInfoMsg_51_1? winginfo { get; set; }
    /// <summary>
    /// Answers false while winginfo is null.
    /// </summary>
    public bool IsEquiped(uint uid) => winginfo?.wingEquips.Exists(worn => worn.id == uid) == true;
    public SysWingGrowVo? CurSysGrow => null;
    /// <summary>How many growth items may be fed.</summary>
    public int GetMaxCZ() => 0;
    public Dictionary<uint, ItemSAttr> GetItemSAttr() => [];
    public bool CheckEquipTips(PGoods goods) => false;
    public bool ShowQiPao => false;
    public bool checkAdvancedRedTips() => false;
    public bool checkUseItem() => false;
    public bool checkEquipRedTips() => false;
    public bool CheckEquipCanOnPut(uint goodsId, bool showTips) => false;
}
