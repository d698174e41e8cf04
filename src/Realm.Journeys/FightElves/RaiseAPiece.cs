/*
 * Takes a piece of elf gear through its stages: a star by food, a star with the automatic toggle
 * on, polishing, and the exchange of a spare for dust and dust for another piece. Each stage
 * relies on goods given beforehand and is proved by the worn id or by a count.
 */
namespace Realm.Journeys.FightElves;

/// <summary>A piece gains a star by food, and one by purchase; at its fifth it is polished. Spares become dust, and dust another piece.</summary>
public sealed class RaiseAPiece : FightElfJourney
{
    const uint StarStone = 100101, Polish = 100210, Diamonds = 900001, Ember = 126020111;

    protected override void Play()
    {
        Begin(Job.Mage, level: OpensAt);
        Wear(Star1);
        Give(Star1, 5);
        Give(StarStone, 1);
        Give(Diamonds, 5000);
        var elf = OpenElf();
        elf.Tap("btn_combine");
        elf.Tap("go_combine/btn_oneKey");
        Picture("the bar is full");
        elf.Tap("go_combine/btn_combine");
        See("A New Star!", Opened<FightElfCombineTipsView>());
        Picture("the second star");
        Close<FightElfCombineTipsView>();
        // A star raises the id by one: 126010111 becomes 126010112, and 126010113 after the next.
        Expect(() => WornIds, $"{Star1 + 1}");

        elf.Tap("go_combine/autoTog");
        See("For", elf);
        elf.Tap("go_combine/btn_combine");
        Opened<FightElfCombineTipsView>();
        Close<FightElfCombineTipsView>();
        Expect(() => WornIds, $"{Star1 + 2}");

        Close<FightElfView>();
        // This better piece replaces the worn one, which goes to the bag and is turned into dust
        // further down.
        Wear(Star1 + 4);
        Give(Polish, 4);
        elf = OpenElf();
        elf.Tap("btn_polish");
        elf.Tap("go_polish/btn_polish");
        // Four were given, so two left means that polishing took two.
        Until(() => Owned(Polish) == 2);
        Picture("a line is polished");

        elf.Tap("btn_exchange");
        elf["go_exchange/bag"].Goods(Star1 + 2).Tap();
        elf.Tap("go_exchange/btn_destroy");
        Expect(() => FightElfMode.Instance.EquipStone, 130u);
        elf.Tap("go_exchange/exchangeEquip/jobTogs/2");
        elf.Tap("go_exchange/exchangeEquip/btn_exchange");
        Until(() => Owned(Ember) == 1);
        Picture("dust has become another piece");
    }
}
