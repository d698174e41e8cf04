namespace Realm.Game.Modules.Skills;

[Unbuilt]
public class SkillMainView : BaseView<SkillMainView>
{
    public void OpenView(int function) => OpenView();
}
