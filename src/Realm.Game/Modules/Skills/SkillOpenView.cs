namespace Realm.Game.Modules.Skills;

[Unbuilt]
public sealed class SkillOpenView : BaseView<SkillOpenView>
{
    public void OpenTheView(int slot, bool isNew, bool fly, int skill, Action? callback) { }
}
