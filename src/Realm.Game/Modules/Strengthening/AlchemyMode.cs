namespace Realm.Game.Modules.Strengthening;

[Unbuilt]
public class AlchemyMode : BaseMode<AlchemyMode>
{
    public void ChangeCheckState() { }
    public bool StrengthShowTip, RefineShowTip, UpEquipTips, UpQualityTips, AwakenTips;
    public bool CheckPolishShowTip(bool skip) => false;
    public bool CheckForgeShowTip(bool skip) => ForgeMode.Instance.ShowTips;
    public bool CheckStrengthShowTip(bool skip) => false;
    public const int UPDATE_TIPS = 1;
}
