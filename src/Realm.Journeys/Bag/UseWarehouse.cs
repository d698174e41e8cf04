namespace Realm.Journeys.Bag;

/// <summary>Goods go into the warehouse and come back, and keys open cells on both sides.</summary>
public sealed class UseWarehouse : BagJourney
{
    const uint Tusk = 2004, Feather = 2006;

    static string Stored => string.Join(" ", WarehouseMode.Instance.AllGoods.Values.Select(goods => goods.goodsId).Order());

    protected override void Play()
    {
        Begin();
        foreach (uint goods in new[] { Ore, Tusk, Feather }) Give(goods, 5);
        Give(CellKey, 3);
        var (left, right) = OpenWarehouse();

        right.Goods(Ore).Tap();
        Opened<WarehouseTipeView>();
        Press(Key.Escape);
        Never(() => Owned(Ore) == 0, 1);
        right.Goods(Ore).Tap();
        var tip = Opened<WarehouseTipeView>();
        Picture("the move tip");
        tip.Button("Store").Tap();
        Expect(() => Stored, $"{Ore}");
        DoubleClick(right.Goods(Tusk));
        Expect(() => Stored, $"{Ore} {Tusk}");

        left.Named("btn_add").Tap();
        See("0/20", left);
        See("2/2", left);
        left.Named("btn_sub").Tap();
        left.Goods(Ore).Tap();
        Expect(() => (Owned(Ore), Stored), (5, $"{Tusk}"));

        left.Tap("content/grid/22");
        Asked("Cell Key").Ok();
        See("1/22", left);
        right.Scroll("content", -12);
        Wait(1);
        right.Tap("content/grid/57");
        Asked("You have only 1").Ok();
        Until(() => !right.Node("content/grid/56").Get<BagItemView>()!.isLock && right.Shows("content/grid/57/extend"));
        Picture("more cells on both sides");

        SignInAnew();
        (left, right) = OpenWarehouse();
        See("1/22", left);
        See("/56", right);
        Expect(() => Stored, $"{Tusk}");

        // The world stores the feathers, but the line is cut before it can say so.
        right.Goods(Feather).Tap();
        Opened<WarehouseTipeView>().Button("Store").Tap();
        CutLink();
        Reconnected();
        Until(() => WarehouseMode.Instance.canMove && (Owned(Feather) == 5) != Stored.Contains($"{Feather}"));
    }

    (UIHand Left, UIHand Right) OpenWarehouse()
    {
        var bag = OpenBag();
        bag.Tap("menu/tog_warehouse");
        Wait(0.3);
        return (bag["WaremovehouseView/left"], bag["WaremovehouseView/right"]);
    }

    /// <summary>The second click lands on whatever lies there by then.</summary>
    void DoubleClick(UIHand cell)
    {
        var (place, layer, rests) = (cell.Window.Position, cell.Window.Layer, UIHand.Rests);
        // On a slow line a hand waits for the answer to each click: that would make two of them.
        UIHand.Rests = 0;
        Click(place, layer);
        Wait(0.1);
        UIHand.Rests = rests;
        Click(place, layer);
    }
}
