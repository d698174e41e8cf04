namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetEquiptMode : BaseMode<PetEquiptMode>
{
    public void UpdataPetEquipBag(List<PGoods> goods, ushort page) { }
    public void RemoveEquipInfo(List<uint> ids) { }
    /// <summary>Whether a free draw of equipment is due.</summary>
    public void UpdateTreasureEquip(bool isFree) { }
}
