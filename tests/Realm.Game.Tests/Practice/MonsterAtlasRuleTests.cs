/*
 * Checks the monster atlas: cards that are activated, broken into essence and raised, and books
 * that take cards and ink. Each test gives Mira goods, sends requests with their stack ids and
 * reads the code or values out of the last matching reply. The steps build on each other, since
 * every answer depends on the level, essence and cards left by the ones before.
 */
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

public sealed class MonsterAtlasRuleTests : PracticeTest
{
    const uint SlimeCard = 159101, Slime = 101, BatSketch = 1291011, BatEtching = 1291013, Ink = 129901;
    const byte Books = 21;
    const int Closed = 55901, Active = 55902, Poor = 55905, NoBook = 52902, NotBetter = 52903, NeedsStar = 52906;

    readonly Player mira;

    public MonsterAtlasRuleTests() => mira = Enter("Mira");

    uint Give(uint goodsId, byte store = 1, ulong count = 1)
    {
        Assert.Equal(0, mira.Hero.Goods.Give(new Goods(goodsId, count)));
        // Takes the last item of the store, so the caller must name the store where these goods
        // land; books and ink need 21 in place of the default 1.
        return mira.Hero.Goods[store].Items[^1].Id;
    }

    /// <summary>
    /// The number is that of the reply, which may differ from that of the request: a card used
    /// through 5/3 is answered by 159/4 when it is activated and by 5/3 when it is refused.
    /// </summary>
    string Answer(string message, ByteStream request) => mira.Ask(request).Last(line => line.StartsWith($"reply {message} "));

    [Fact]
    public void A_card_is_activated_once_and_spare_ones_raise_it()
    {
        uint cards = Give(SlimeCard, count: 5);
        Assert.Contains($"code:{Closed}", Answer("5/3", Module_5.write_5_3(cards, "")));
        World.Console.Run("level 33");
        Assert.Contains("lvl:1", Answer("159/4", Module_5.write_5_3(cards, "")));
        Assert.Contains($"code:{Active}", Answer("5/3", Module_5.write_5_3(cards, "")));
        Assert.Contains($"code:{Poor}", Answer("159/2", Module_159.write_159_2(Slime)));

        // Named twice, it is taken once.
        Assert.Contains("essence:40", Answer("159/3", Module_159.write_159_3([cards, cards])));
        // The stack is already used up, so naming it again must not succeed.
        Assert.DoesNotContain("code:0 ", Answer("159/3", Module_159.write_159_3([cards])));
        // Raising the slime to level 2 takes 20 of the 40 essence; the same state must be there
        // after the restart.
        Assert.Contains("essence:20 list:[{id:101 color:20 type:100 lvl:2", Answer("159/2", Module_159.write_159_2(Slime)));

        Restart();
        Assert.Contains("essence:20 list:[{id:101 color:20 type:100 lvl:2", Enter("Mira").Ask(Module_159.write_159_1()).Single());
    }

    [Fact]
    public void Monsters_leave_their_cards_also_where_fights_are_paid_in_other_ways()
    {
        const uint camp = 24001, bogSlime = 13001;
        World.Console.Run("level 33");
        World.Console.Run("training 60");
        mira.GoTo(camp);
        var slime = mira.Hero.Place!.Beasts.Values.First(beast => beast.Kind.id == bogSlime);
        // The kill is only announced, 300 times for one slime, so no blow is struck and no new
        // monster has to be awaited.
        for (int kill = 0; kill < 300; kill++) World.Step("A kill", () => World.Tell(new Killed(mira.Hero, slime, mira.Hero.Place!)));
        string heard = string.Join('\n', mira.Received());
        Assert.Contains("item:{id:159301", heard);
        Assert.Contains("item:{id:129402", heard);
    }

    [Fact]
    public void A_book_takes_the_better_card_gives_the_old_one_back_and_waits_for_its_star()
    {
        World.Console.Run("level 33");
        Assert.Contains($"code:{NoBook}", Answer("129/2", Module_129.write_129_2([Give(Ink, Books)], 101)));
        Assert.Contains("code:0 ", Answer("129/4", Module_129.write_129_4(Give(BatSketch, Books))));
        Assert.Contains("code:0 ", Answer("129/4", Module_129.write_129_4(Give(BatEtching, Books))));
        // The better card took the place of the first, which came back as goods; the next request
        // offers that same card and must be turned down.
        Assert.Equal(1u, mira.Hero.Goods.Count(BatSketch));
        uint sketch = mira.Hero.Goods[Books].Items.Find(item => item.GoodsId == BatSketch)!.Id;
        Assert.Contains($"code:{NotBetter}", Answer("129/4", Module_129.write_129_4(sketch)));

        mira.Hero.Goods.Give(new Goods(Money.Gold, 100_000));
        uint[] ink = [.. Enumerable.Range(0, 5).Select(_ => Give(Ink, Books))];
        // It is enough for the sixth level, which waits for a star.
        Assert.Contains("level:5 exp:500 dailyExp:0", Answer("129/2", Module_129.write_129_2([.. ink], 101)));
        Assert.Contains($"code:{NeedsStar}", Answer("129/2", Module_129.write_129_2([sketch], 101)));
    }
}
