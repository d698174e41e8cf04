namespace Realm.Game.Modules.Bag;

/// <summary>The ways into the bag and its pages.</summary>
public sealed class BagJumps : Jumps
{
    [Jump(Function.Bag)]
    void Bag() => GoodsView.Instance.OpenView();

    [Jump(Function.BagEquipment)]
    void Equipment() => GoodsView.Instance.OpenViewByBagCategory(GoodsMode.BagCategory.Equip, 0);

    [Jump(Function.EquipStar), Unbuilt]
    void EquipStar() => NotYet();

    [Jump(Function.Dismantle, Function.DismantlePage1, Function.DismantlePage2, Function.DismantlePage3, Function.DismantlePage4,
        Function.DismantlePage5), Unbuilt]
    void Dismantle() => NotYet();

    [Jump(Function.BagSubPage), Unbuilt]
    void SubPage() => NotYet();

    [Jump(Function.DismantleSkills), Unbuilt]
    void DismantleSkills() => NotYet();

    [Jump(Function.BagSynthesis4, Function.BagSynthesis5, Function.BagSynthesis6, Function.BagSynthesis7,
        Function.BagSynthesisTarget), Unbuilt]
    void Synthesis() => NotYet();

    [Jump(Function.Warehouse), Unbuilt]
    void Warehouse()
    {
        if (Gate(Function.EightDayLogin)) NotYet();
    }

    [Jump(Function.WhereToGetGold)]
    void WhereToGetGold() => GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.GOLD_GOODS_ID);
}
