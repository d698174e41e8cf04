namespace Realm.Game.Modules.Skills;

/// <summary>Talents; not offered yet.</summary>
[Unbuilt]
public class RoleSkillFlairControl : BaseControl<RoleSkillFlairControl>
{
    public void Send_176_1() { }
}
