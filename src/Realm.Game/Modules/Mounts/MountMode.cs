namespace Realm.Game.Modules.Mounts;

[Unbuilt]
public class MountMode : BaseMode<MountMode>
{
    public bool NeedReCheckTips { get; set; }
    public void OnFightVChanged() { }
    public void OnGoodsChanged() { }
    public void UpdataMountEquip(List<PGoods> goods) { }
    public void RemoveEquipInfo(List<uint> ids) { }
    public void MountRide(bool force) { }
    public void MountDown() { }
}
