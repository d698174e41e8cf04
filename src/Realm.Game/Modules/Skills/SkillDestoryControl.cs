namespace Realm.Game.Modules.Skills;

/// <summary>Dismantling skill books; not offered yet.</summary>
[Unbuilt]
public class SkillDestoryControl : BaseControl<SkillDestoryControl>
{
    public void Sen_164_1() { }
}
