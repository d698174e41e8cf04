namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodMode : BaseMode<BloodMode>
{
    public uint bloodClipNum;
    /// <summary>The power of the player's own blood equipment.</summary>
    public ulong GetAllEquipScore() => 0;
    public void UpdateTalentTips(bool changed) { }
    public bool CanUpdateTalentSkill(int type) => false;
    public bool CanUpdateTalentSkillByCostGoodsId(uint goodsId) => false;
    public void UpdateGoodsChanged() { }
    public bool IsBetter(PGoods goods, bool checkLevel) => false;
    public const int AnyTalent = -1;
    public bool CanUpgradeBlood() => false;
    public bool CanUpgradeTalent(int type) => false;
    public bool CanStren, CompoundHHHD, showTalentTip, showTalentSkillTip;
    public bool HasePosHHHD;
    public readonly List<PGoods> equipList = [];
    public bool IsEquiped(uint id) => equipList.Exists(worn => worn.id == id);
    public bool HasEquip(uint slot, uint grade) =>
        equipList.Exists(worn => worn.EquipRow is { } row && row.pos == slot && row.grade == grade);
    public int GetSuitNum(uint grade, List<uint> posList) => posList.Count(slot => HasEquip(slot, grade));
    public bool IsEquipPosOpened(int slot) => false;
    public bool IsBloodPos(int slot) => false;
    public bool HasDressedEquip() => false;
    public ushort GetBloodEquipStrenLv(int slot) => 0;
}
