namespace Realm.Game.Scene.Control;

/// <summary>The skills of the local player.</summary>
public class MeSkillControler(ActionDisplay display) : RoleSkillControler(display)
{
    public Dictionary<uint, SysSkillBaseVo> SkillGroupDic => []; // TODO
    public void CancelCommonAttack() { } // TODO
    public float GetCDRateByGroup(uint grouId, ref int leftTime) => 1; // TODO
}
