namespace Realm.Game.Modules.Skills;

/// <summary>Learning and placing skills; not offered yet.</summary>
[Unbuilt]
public class RoleSkillViewControl : BaseControl<RoleSkillViewControl>
{
    /// <summary>Asks for the skill book, for one of its purposes.</summary>
    public void GetMySkillInfo(int type) { }
    public void LearnSkill(uint skillId, byte turnlvl) { }
    public void MoveSkillPos(uint skillId, byte pos) => Send(Module_13.write_13_6(skillId, pos));
}
