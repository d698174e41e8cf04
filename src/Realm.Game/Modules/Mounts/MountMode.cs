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

    public MountInfoMsg_68_1? m_CurMountInfo { get; set; }
    public List<SysMountGrow> mountDic => BaseDataMgr.instance.GetDataListByType<SysMountGrow>();
    /// <summary>How many growth items may be fed.</summary>
    public int GetMaxCZ() => 0;
    public Dictionary<uint, ItemSAttr> GetItemSAttr() => [];
    public bool CheckUseItem() => false;
    public bool CheckGrowup() => false;
    public bool IsCanAwake() => false;
    public bool checkAdvancedQiPqoTips() => false;
}
