namespace Realm.Game.Modules.Bag;

// The pages beside the bag itself.
public sealed partial class GoodsView
{
    public enum BagSubPageType { None = 0, Destroy = 1, Synthesis = 2, SkillDestroy = 4 }

    [Unbuilt]
    public void OpenViewWithParam(BagSubPageType type, int subType, int subType2, uint goodsId) => OpenView();

    [Unbuilt]
    public void SkipCompound(int subType, uint goodsId) => OpenViewWithParam(BagSubPageType.Synthesis, subType, 0, goodsId);
}
