namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodMode : BaseMode<BloodMode>
{
    public uint bloodClipNum;
    public void UpdateTalentTips(bool changed) { }
    public bool CanUpdateTalentSkill(int type) => false;
    public void UpdateGoodsChanged() { }
    public bool IsBetter(PGoods goods, bool checkLevel) => false;
    public const int AnyTalent = -1;
    public bool CanUpgradeBlood() => false;
    public bool CanUpgradeTalent(int type) => false;
    public bool CanStren, CompoundHHHD, showTalentTip, showTalentSkillTip;
}
