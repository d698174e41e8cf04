/*
 * Gives callers a long argument list for a victory, but OpenView only opens the view.
 */
namespace Realm.Game.Combat;

[Unbuilt]
public class SuccessView : BaseView<SuccessView>
{
    public void OpenView(List<PGoodsSimple> rewards, string name, byte sex, ulong roleId, string customIcon, byte job, byte turnLvl,
        int guideId, int exitTime, string caption, bool showItems) => OpenView();
}
