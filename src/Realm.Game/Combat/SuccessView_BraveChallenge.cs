/*
 * Opens the view; the list and cd are not read.
 */
namespace Realm.Game.Combat;

[Unbuilt]
public class SuccessView_BraveChallenge : BaseView<SuccessView_BraveChallenge>
{
    public void OpenView(List<PGoodsSimple> list, int cd) => OpenView();
}
