namespace Realm.Game.Modules.Bloodline;

// Blood gear.
public sealed partial class BloodMode
{
    [Unbuilt] public uint bloodClipNum;
    [Unbuilt] public bool CanStren, CompoundHHHD, HasePosHHHD;
    [Unbuilt] public readonly List<PGoods> equipList = [];

    /// <summary>The power of the player's own blood equipment.</summary>
    [Unbuilt] public ulong GetAllEquipScore() => 0;
    [Unbuilt] public void UpdateGoodsChanged() { }
    [Unbuilt] public bool IsBetter(PGoods goods, bool checkLevel) => false;
    [Unbuilt] public bool IsEquiped(uint id) => equipList.Exists(worn => worn.id == id);
    [Unbuilt] public bool HasEquip(uint slot, uint grade) =>
        equipList.Exists(worn => worn.EquipRow is { } row && row.pos == slot && row.grade == grade);
    [Unbuilt] public int GetSuitNum(uint grade, List<uint> posList) => posList.Count(slot => HasEquip(slot, grade));
    [Unbuilt] public bool IsEquipPosOpened(int slot) => false;
    [Unbuilt] public bool IsBloodPos(int slot) => false;
    [Unbuilt] public bool HasDressedEquip() => false;
    [Unbuilt] public ushort GetBloodEquipStrenLv(int slot) => 0;
}
