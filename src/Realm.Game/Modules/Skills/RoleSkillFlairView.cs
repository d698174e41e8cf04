namespace Realm.Game.Modules.Skills;

/// <summary>The talent page; its tab stays hidden.</summary>
[Unbuilt]
public sealed class RoleSkillFlairView : BaseView<RoleSkillFlairView>;

[Unbuilt]
public sealed class RoleSkillFlairMode : BaseMode<RoleSkillFlairMode>
{
    public bool CheckHhhd() => false;
}
