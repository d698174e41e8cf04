namespace Realm.Game.Combat;

public class DamageinfoView : BaseView<DamageinfoView>
{
    public void OpenView(DisplayVo? vsPlayerAttr, bool isWin) => OpenView();
}
