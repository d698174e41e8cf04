/*
 * Opens the same way whatever opponent and result are passed.
 */
namespace Realm.Game.Combat;

[Unbuilt]
public class DamageinfoView : BaseView<DamageinfoView>
{
    public void OpenView(DisplayVo? vsPlayerAttr, bool isWin) => OpenView();
}
