namespace Realm.Game.Modules.Skills;

public sealed class SkillOpenView : BaseView<SkillOpenView>
{
    public void OpenTheView(int slot, bool isNew, bool fly, int skill, Action? callback) { }
}
