namespace Realm.Game.Modules.Mounts;

public class WingMode : BaseMode<WingMode>
{
    public bool NeedReCheckTips { get; set; }
    public void UpdataWingEquip(List<PGoods> goods) { }
    public void RemoveEquipInfo(List<uint> ids) { }
}
