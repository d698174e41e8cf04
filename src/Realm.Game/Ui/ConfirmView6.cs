namespace Realm.Game.Ui;

/// <summary>Offers one item of the shop and says what it is good for.</summary>
[Unbuilt]
public class ConfirmView6 : BaseView<ConfirmView6>
{
    public void InitOpenView(uint goodsId, string desc, uint panelId, int formId) => OpenView();
}
