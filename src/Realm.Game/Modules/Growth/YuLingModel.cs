/*
 * Keeps none of the goods it is handed and answers false for the red point.
 */
namespace Realm.Game.Modules.Growth;

[Unbuilt]
public class YuLingModel : BaseMode<YuLingModel>
{
    public void UpdateBagItems(List<PGoods> goods) { }
    public bool CheckDZTogRedPoint() => false;
}
