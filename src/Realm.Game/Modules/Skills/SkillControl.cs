namespace Realm.Game.Modules.Skills;

/// <summary>Server traffic of skills in the scene.</summary>
public partial class SkillControl : BaseControl<SkillControl>
{
    /// <summary>Another actor uses a skill; called as soon as the message is read.</summary>
    public void GetSkillSynInfo13_11(INetData data) { } // TODO
    public void ComputeDamageByServer(BaseRoleVo att, BaseRoleVo def, uint skillId, ActionVo attackVo) { } // TODO
    public void RequestRefineSkill() { } // TODO
    public void UpgradeRefineSkill(uint refindId, bool autoBuyPoint) { } // TODO
    public void ReqBuyRefinePoint(uint num) { } // TODO
    public void ReqUseMpBottle(int num) { } // TODO
    public void ReqBuyMpBottle(int num) { } // TODO
}
