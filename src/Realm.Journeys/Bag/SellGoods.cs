namespace Realm.Journeys.Bag;

/// <summary>A part of a stack is sold; the rest and the gold are still there after a restart.</summary>
public sealed class SellGoods : Journey
{
    const uint IronOre = 2001;

    protected override void Play()
    {
        Begin();
        Give(IronOre, 5);
        var gold = Me.gold;

        var bag = Open<GoodsView>("btn_beibao");
        bag.Goods(IronOre).Tap();
        Opened<GoodsDetailView>().Button("Sell").Tap();
        var sale = Opened<GoodsSellView>();
        sale.Named("btn_add").DoubleTap();
        See("12", sale);
        Picture("three of five are to be sold");
        sale.Button("Sell").Tap();
        Expect(() => bag.Goods(IronOre).Text("num"), "2");

        Restart();
        bag = Open<GoodsView>("btn_beibao");
        Expect(() => bag.Goods(IronOre).Text("num"), "2");
        Expect(() => Me.gold, gold + 12);
        Picture("the rest is there after a restart");
    }
}
