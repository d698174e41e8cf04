/*
 * Turns jump ids into calls that open the bag, one of its pages or a window near it. The Jump
 * attribute ties ids to a method; where several share one, the method reads Id, and Synthesis also
 * reads the data that came along, to choose the arguments.
 */
using Page = Realm.Game.Modules.Bag.GoodsView.BagSubPageType;

namespace Realm.Game.Modules.Bag;

/// <summary>The ways into the bag and its pages.</summary>
public sealed class BagJumps : Jumps
{
    [Jump(Function.Bag)]
    void Bag() => GoodsView.Instance.OpenView();

    [Jump(Function.BagEquipment)]
    void Equipment() => GoodsView.Instance.OpenViewByBagCategory(GoodsMode.BagCategory.Equip, 0);

    [Jump(Function.EquipStar)]
    void EquipStar() => GoodsView.Instance.OpenEquipStar();

    /// <summary>
    /// The general id passes 0 for the page, while each numbered id passes itself.
    /// </summary>
    [Jump(Function.Dismantle, Function.DismantlePage1, Function.DismantlePage2, Function.DismantlePage3, Function.DismantlePage4,
        Function.DismantlePage5)]
    void Dismantle() => GoodsView.Instance.OpenViewWithParam(Page.Destroy, Id == Function.Dismantle ? 0 : Id, 0, 0);

    [Jump(Function.BagSubPage)]
    void SubPage()
    {
        const int BloodSet = 10;
        GoodsView.Instance.OpenViewWithParam(Page.None, BloodSet, 0, 0);
    }

    [Jump(Function.DismantleSkills)]
    void DismantleSkills() => GoodsView.Instance.OpenViewWithParam(Page.SkillDestroy, 0, 0, 0);

    /// <summary>An array names the goods to be made, a number the goods to make something of.</summary>
    [Jump(Function.BagSynthesis4, Function.BagSynthesis5, Function.BagSynthesis6, Function.BagSynthesis7, Function.BagSynthesisTarget)]
    void Synthesis()
    {
        // This number is used only without a target array: BagSynthesis4 gives 4, and
        // BagSynthesisTarget gives its own id.
        int page = Id switch
        {
            Function.BagSynthesis4 => 4, Function.BagSynthesis5 => 5, Function.BagSynthesis6 => 6, Function.BagSynthesis7 => 7, _ => Id,
        };
        // Only the first entry of the array counts. An empty array does not match and goes the
        // other way, where missing data becomes 0.
        if (OtherData is uint[] and [var target, ..])
            GoodsView.Instance.OpenViewWithTargetParam(Page.Synthesis, Id == Function.BagSynthesisTarget ? Id : 0, 0, target);
        else GoodsView.Instance.OpenViewWithParam(Page.Synthesis, page, 0, TryNumber<uint>() ?? 0);
    }

    [Jump(Function.Warehouse)]
    void Warehouse()
    {
        // The gate asked is that of EightDayLogin, not of Warehouse itself.
        if (Gate(Function.EightDayLogin)) WarehouseView.Instance.OpenView();
    }

    [Jump(Function.WhereToGetGold)]
    void WhereToGetGold() => GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.GOLD_GOODS_ID);
}
