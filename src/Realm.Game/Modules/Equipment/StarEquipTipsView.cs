namespace Realm.Game.Modules.Equipment;

/// <summary>Explains a piece of star equipment. The detail window shows it for now.</summary>
[Unbuilt]
public class StarEquipTipsView : BaseView<StarEquipTipsView>
{
    public void OpenView(PGoods pgoods, bool showBtns, bool showUnuse) => TipsManager.Instance.ShowDetail(pgoods);
}
