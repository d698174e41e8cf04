/*
 * Shows a message that the feature is not available yet, whatever the level.
 */
namespace Realm.Game.Modules.Skills;

[Unbuilt]
public class StarSkillShowView : BaseView<StarSkillShowView>
{
    public void OpenTheView(int lvl) => MessageManager.Show(Word("UIGuideConst.NotYet"));
}
