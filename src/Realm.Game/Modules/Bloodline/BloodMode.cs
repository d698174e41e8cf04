namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodMode : BaseMode<BloodMode>
{
    public uint bloodClipNum;
    public void UpdateTalentTips(bool changed) { }
    public void CanUpdateTalentSkill(int id) { }
    public void UpdateGoodsChanged() { }
    public bool IsBetter(PGoods goods, bool checkLevel) => false;
}
