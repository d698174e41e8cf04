namespace Realm.Game.Modules.Skills;

/// <summary>The ways into the skill window.</summary>
public sealed class SkillJumps : Jumps
{
    [Jump(Function.Skills, Function.SkillsPage2), Unbuilt]
    void Skills() => NotYet();
}
