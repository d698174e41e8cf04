/*
 * Feeding a card burns pets and lesser cards for progress, and each full goal of progress becomes
 * a card. Counts and progress live in Pets.Of(hero), while the album remembers which kinds were
 * ever added. AddAttributes reads the album and not the counts, so spending the last card of a
 * kind keeps its bonus. Both Give and Feed add cards through Add, which keeps the two in step.
 */
namespace Realm.Practice.Features;

/// <summary>Cards, which are made of spare pets and of lesser cards. Whoever has made a kind once gains by it for good.</summary>
public sealed class PetCards : PracticeFeature
{
    const uint Function = 568;
    const int CardKind = 2, Feedable = 1;
    /// <summary>Pets have ids above this; a card is named by its kind.</summary>
    const ulong LastKind = 1_000_000_000;

    sealed class Album { public SortedSet<uint> Kinds { get; set; } = []; }

    protected override void Register()
    {
        On<Request_21_24>((hero, _) => SendAll(hero));
        On<Request_21_25>(Function, Feed);
        When<Entered>(entered => SendAll(entered.Hero));
    }

    static void SendAll(Hero hero)
    {
        var own = Pets.Of(hero);
        hero.Send(Reply_21.write_21_24(Pairs(own.CardProgress), Pairs(own.Cards)));
    }

    static List<PKeyValue> Pairs(IEnumerable<KeyValuePair<uint, uint>> all) => [.. all.Select(pair => new PKeyValue { key = pair.Key, val = pair.Value })];

    /// <summary>Adds cards of a kind, and tells the client.</summary>
    public void Give(Hero hero, uint kind, uint count = 1)
    {
        Add(hero, kind, count);
        SendCounts(hero, [kind]);
        hero.Remeasure();
    }

    static void Add(Hero hero, uint kind, uint count)
    {
        var cards = Pets.Of(hero).Cards;
        cards[kind] = cards.GetValueOrDefault(kind) + count;
        hero.State<Album>().Kinds.Add(kind);
    }

    static void SendCounts(Hero hero, IEnumerable<uint> kinds) =>
        hero.Send(Reply_21.write_21_26(Pairs(kinds.Distinct().Select(kind => KeyValuePair.Create(kind, Pets.Of(hero).Cards.GetValueOrDefault(kind))))));

    void Feed(Hero hero, Request_21_25 wish)
    {
        var own = Pets.Of(hero);
        var card = Rules.Row<SysPetBase>(wish.cardId) is { kind: CardKind } row ? row : null;
        List<ulong> pets = [.. wish.materialList.Where(id => id > LastKind)];
        // Counting repeats makes a card listed three times need three held copies.
        var cards = wish.materialList.Where(id => id <= LastKind).CountBy(id => (uint)id).ToList();
        ushort code = card == null || wish.materialList.Count == 0 ? ResultCodes.NotOffered : Pets.ForbidsGiving(hero, pets);
        // Runs after ForbidsGiving has passed the pets, since IsFood needs each to be found.
        // Lesser cards must have a lower id than the card being made.
        if (code == ResultCodes.Done && !(pets.TrueForAll(id => IsFood(own.Find(id)!, card!))
            && cards.TrueForAll(used => used.Key < card!.id && own.Cards.GetValueOrDefault(used.Key) >= used.Value))) code = ResultCodes.NotOffered;
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_21.write_21_25(code, wish.cardId, own.CardProgress.GetValueOrDefault(wish.cardId), []));
            return;
        }
        // At least 1, so that the remainder and division below cannot divide by zero.
        uint goal = (uint)Math.Max(1, Value(card!.id, card.star_max)?.progress ?? 1);
        // Must be summed before Pets.Take: a pet that is no longer found counts as 0.
        uint sum = own.CardProgress.GetValueOrDefault(card.id)
            + (uint)pets.Sum(id => own.Find(id) is { } pet ? Value(pet.Kind, pet.Star)?.recycle ?? 0 : 0)
            + (uint)cards.Sum(used => (Value(used.Key, Rules.Row<SysPetBase>(used.Key)!.star[0][0])?.recycle ?? 0) * used.Value);
        Pets.Take(hero, pets);
        foreach (var used in cards) own.Cards[used.Key] -= (uint)used.Value;
        // With a goal of 100, a sum of 250 makes 2 cards and keeps 50 as progress.
        own.CardProgress[card.id] = sum % goal;
        if (sum >= goal) Add(hero, card.id, sum / goal);
        hero.Send(Reply_21.write_21_25(code, card.id, sum % goal, pets));
        if (sum >= goal || cards.Count > 0) SendCounts(hero, [.. cards.Select(used => used.Key), card.id]);
        hero.Remeasure();
    }

    bool IsFood(Pet pet, SysPetBase card) => Rules.Row<SysPetBase>(pet.Kind)!.recycle == Feedable && pet.Star < card.star_max;
    /// <summary>
    /// The key joins kind and star: kind 12 with star 3 is row 1203.
    /// </summary>
    SysPetStarCard? Value(uint kind, uint star) => Rules.Row<SysPetStarCard>(kind * 100 + star);

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        foreach (uint kind in hero.State<Album>().Kinds) sum.Add(Rules.Row<SysPetBase>(kind)?.attribute ?? []);
    }
}
