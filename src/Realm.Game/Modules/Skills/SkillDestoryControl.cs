namespace Realm.Game.Modules.Skills;

/// <summary>Dismantling skill books; not offered yet.</summary>
[Unbuilt]
public class SkillDestoryControl : BaseControl<SkillDestoryControl>
{
    public void Sen_164_1() { }
    public void Sen_164_2(List<PKeyValue> goodsList) => Send(Module_164.write_164_2(goodsList));
}
