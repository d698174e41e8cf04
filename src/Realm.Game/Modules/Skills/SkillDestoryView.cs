/*
 * Declares a view without behaviour; setParent ignores its argument.
 */
namespace Realm.Game.Modules.Skills;

[Unbuilt]
public class SkillDestoryView : BaseView<SkillDestoryView>
{
    public void setParent(SceneObject? parent) { }
}
