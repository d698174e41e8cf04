namespace Realm.Game.Modules.Pets;

/// <summary>Where a piece of a pet lies; in the inventory it is worn.</summary>
public enum petEquiptLocation { none, Inventory, bag }

/// <summary>Explains a piece of a pet. The detail window shows it for now.</summary>
[Unbuilt]
public class PetEquiptTipsView : BaseView<PetEquiptTipsView>
{
    public void OpenView(SysEquipVo equipVo, Vector3 v, byte pos, PGoods? pGoods, petEquiptType type, petEquiptLocation location) =>
        TipsManager.Instance.ShowDetail(pGoods ?? TipsManager.Pictured((uint)equipVo.id), v);
}
