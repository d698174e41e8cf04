namespace Realm.Game.Modules.Skills;

/// <summary>The skill book; empty until skills can be learned.</summary>
[Unbuilt]
public class RoleSkillModel : BaseMode<RoleSkillModel>
{
    public List<uint> MySkills => MeVo.instance.skills;
    public bool CanUpdateRoleSkillByCostGoodsId(uint goodsid) => false;
}
