namespace Realm.Game.Modules.Mounts;

[Unbuilt]
public class WingMode : BaseMode<WingMode>
{
    public bool NeedReCheckTips { get; set; }
    public void UpdataWingEquip(List<PGoods> goods) { }
    public void RemoveEquipInfo(List<uint> ids) { }
    /// <summary>Whether a wing glows. No wing has awakened.</summary>
    public bool getWingAwakenEffectId(uint wingId, byte star) => false;
}
