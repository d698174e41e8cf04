/*
 * Answers a request to open the team selection with a notice alone.
 */
namespace Realm.Game.Modules.Teams;

[Unbuilt]
public class TeamSelectView : BaseView<TeamSelectView>
{
    public void OpenView(bool isChat, uint mapId) => MessageManager.Show(Word("UIGuideConst.NotYet"));
}
