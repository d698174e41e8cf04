namespace Realm.Game.Modules.Skills;

/// <summary>The ways into the skill window.</summary>
public sealed class SkillJumps : Jumps
{
    [Jump(Function.Skills, Function.Talents)]
    void Skills() => SkillMainView.Instance.OpenView(Id);
}
