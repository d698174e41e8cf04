namespace Realm.Game.Modules.Roles;

/// <summary>Explains a piece for wings or bloodline. The detail window shows it for now.</summary>
[Unbuilt]
public class OtherEquipTipsView : BaseView<OtherEquipTipsView>
{
    public void OpenView(PGoods pgoods, Vector3 pos, EquiptTipsState state, bool isSource) =>
        TipsManager.Instance.ShowDetail(pgoods, pos, isSource);
}
