namespace Realm.Game.Ui;

public class ReviveView : BaseView<ReviveView>
{
    public void OpenView(int reviveNum, bool IsShowBtnSafe, bool limitTime, string? killer) { } // TODO
}
