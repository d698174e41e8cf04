/*
 * Opens through the inherited OpenView, whichever page is passed.
 */
namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class ChallengeTheLordsView : BaseView<ChallengeTheLordsView>
{
    public void OpenView(SubType page) => OpenView();
}
