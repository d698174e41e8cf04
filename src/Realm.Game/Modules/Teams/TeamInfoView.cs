/*
 * Answers a plain opening with a notice instead of showing a window.
 */
namespace Realm.Game.Modules.Teams;

[Unbuilt]
public class TeamInfoView : BaseView<TeamInfoView>
{
    public override void OpenView() => MessageManager.Show(Word("UIGuideConst.NotYet"));
}
