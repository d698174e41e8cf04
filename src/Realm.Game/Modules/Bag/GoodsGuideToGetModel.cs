/*
 * Holds no state of its own, and ClearStack does nothing.
 */
namespace Realm.Game.Modules.Bag;

[Unbuilt]
public class GoodsGuideToGetModel : BaseMode<GoodsGuideToGetModel>
{
    public void ClearStack() { }
}
