/*
 * Counts the medicines that a hero has eaten and turns the counts into lasting attributes. Eat
 * checks a whole wish, takes the goods and only then adds to the counts, from which AddAttributes
 * works out the gain.
 */
namespace Realm.Practice.Features;

/// <summary>Medicines make a hero stronger for good; its title of strength says how many of each it may eat.</summary>
sealed class Medicines : PracticeFeature
{
    public const uint Function = 527;

    static class Refused
    {
        public const ushort AtLimit = 53211;
    }

    sealed class Eaten
    {
        public SortedDictionary<uint, uint> Times { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_132_10>((hero, _) => hero.Send(Reply_132.write_132_10(
            [.. hero.State<Eaten>().Times.Select(times => new PKeyValue { key = times.Key, val = times.Value })])));
        On<Request_132_11>((hero, wish) => hero.Send(Reply_132.write_132_11(Eat(hero, wish.list))));
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        // Each gain is multiplied by the count: 50 of an attribute, eaten 3 times, adds 150.
        foreach (var medicine in Rules.Rows<SysMagicMedicine>())
            if (hero.State<Eaten>().Times.TryGetValue(medicine.id, out uint times))
                foreach (var gain in medicine.attribute) sum.Add(gain[0], (ulong)gain[1] * times);
    }

    ushort Eat(Hero hero, List<PKeyValue> wish)
    {
        // One that is named twice counts against the same limit.
        var doses = wish.GroupBy(dose => dose.key, (id, alike) => new Goods(id, (ulong)alike.Sum(dose => dose.val))).ToList();
        // A hero without a title step has no limits listed, so each dose is over its limit.
        var (times, limits) = (hero.State<Eaten>().Times, Other<PowerTitles>().StepOf(hero)?.medicine ?? []);
        // One bad dose refuses the whole wish. With 8 eaten and a limit of 10, a wish for 3 makes
        // 11 and is refused before any goods are taken.
        ushort code = doses.Count == 0 || doses.Exists(dose => dose.Count == 0) ? ResultCodes.NotOffered
            : doses.Exists(dose => times.GetValueOrDefault(dose.Id) + dose.Count > Limit(dose.Id)) ? Refused.AtLimit
            : hero.Goods.Take(doses);
        if (code != ResultCodes.Done) return code;
        foreach (var dose in doses) times[dose.Id] = times.GetValueOrDefault(dose.Id) + (uint)dose.Count;
        hero.Remeasure();
        return code;

        // A medicine that the title does not list has the limit 0.
        uint Limit(uint id) => Array.Find(limits, limit => limit[0] == id)?[1] ?? 0;
    }
}
