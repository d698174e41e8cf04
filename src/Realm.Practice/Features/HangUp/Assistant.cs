/*
 * Keeps for each hero until when the assistant is hired and which SysHelper entries are switched
 * on, and acts on both. Runs tells other features, such as Camps, how many attempts to count at
 * once. Work looks at every playing hero each second, runs the errands that are due and notices
 * when a contract has run out. When a leader boss awakes, Offer proposes the trip and remembers
 * the boss under a number, which the client's answer must bring back.
 */
namespace Realm.Practice.Features;

/// <summary>
/// Hired by the week, it makes several attempts at once and runs errands. Activities ask it for their <see cref="Runs"/>.
/// </summary>
public sealed class Assistant : PracticeFeature
{
    static class Refused
    {
        public const ushort NotHired = 57101;
    }

    const uint Function = 559, Fee = 4883, Hour = 3600, Week = 7 * 24 * Hour, Longest = 366 * 24 * Hour;
    /// <summary>
    /// The type decides what an entry's numbers mean. A Counted entry holds numbers of attempts:
    /// with a time of 7, num1 applies through server day 7 and num2 from day 8. For an Errand num1
    /// is the drop it brings and num2 its price, where 0 means free.
    /// </summary>
    const int Counted = 1, Errand = 2;
    const byte SecondsToAnswer = 15;

    sealed class Contract
    {
        /// <summary>In the past when it is not hired.</summary>
        public uint Ends { get; set; }
        /// <summary>
        /// Nothing here clears the switches when a contract ends, so they work again with the next
        /// one.
        /// </summary>
        public SortedSet<uint> On { get; set; } = [];
    }

    /// <summary>
    /// What Work saw a second ago. It lets the end of a contract be told once instead of every
    /// second.
    /// </summary>
    sealed class Watch
    {
        public bool WasHired { get; set; }
    }

    sealed class Errands
    {
        public SortedSet<int> Done { get; set; } = [];
    }

    const uint Leaders = 117;
    const int Country = 4, Field = 1;

    /// <summary>The bosses to which it has offered to lead, by the number of the offer.</summary>
    sealed class Offers : Dictionary<uint, SysBossFight>;

    /// <summary>
    /// Counts the offers to all heroes together, so a number is not used for two bosses.
    /// </summary>
    uint lastOffer;

    protected override void Register()
    {
        On<Request_171_1>((hero, _) => hero.Send(Reply_171.write_171_1(IsHired(hero) ? (byte)1 : (byte)0, IsHired(hero) ? hero.State<Contract>().Ends : 0,
            [.. hero.State<Contract>().On.Select(id => new PKeyValue { key = id, val = 1 })])));
        // Arguments are evaluated from left to right, so Ends is read after Hire has prolonged it.
        On<Request_171_2>((hero, _) => hero.Send(Reply_171.write_171_2(Hire(hero), hero.State<Contract>().Ends)));
        On<Request_171_4>((hero, answer) =>
        {
            hero.Send(Reply_171.write_171_4());
            // Taking the offer out as it is accepted makes it good for one trip. A second answer,
            // or one with an unknown number, is acknowledged and leads nowhere.
            if (hero.Visit<Offers>().Remove(answer.timerId, out var boss)) Maps.Call(hero, (boss.map, 0, 0));
        });
        On<Request_171_5>((hero, answer) =>
        {
            hero.Visit<Offers>().Remove(answer.timerId);
            hero.Send(Reply_171.write_171_5());
        });
        When<BossAwake>(awake =>
        {
            // Only heroes who could go are asked: out in a field, of the boss's level, with a
            // contract, the entry switched on and attempts left for the day's leaders.
            if (awake.Boss.group != BossHunts.Leaders) return;
            foreach (var hero in World.Heroes.Playing)
                if (hero.Place is { Row: { type: Country, subtype: Field } } && hero.Level >= awake.Boss.enter && IsHired(hero)
                    && Rules.Rows<SysHelper>().Any(row => row.act_id == Leaders && IsOn(hero, row)) && Other<Activities>().Left(hero, Leaders) > 0)
                    Offer(hero, awake.Boss);
        });
        On<Request_171_8>(Switch);
        Every(1, () =>
        {
            foreach (var hero in World.Heroes.Playing) Work(hero);
        });
        Order("trial HOURS", "lets heroes try the assistant", (hero, words) =>
            hero.Send(Reply_171.write_171_3(Extend(hero, uint.Parse(words[0]) * Hour))));
        Order("bossoffer [BOSS]", "lets the assistant offer to join a boss fight", (hero, words) =>
            Offer(hero, words is [var boss] ? Rules.Row<SysBossFight>(uint.Parse(boss)) : null));
    }

    /// <summary>Offers to lead a hero to a boss.</summary>
    void Offer(Hero hero, SysBossFight? boss)
    {
        // Without a boss nothing is remembered and the number does not advance; the client is sent
        // monster 0 with the last number given.
        if (boss != null) hero.Visit<Offers>()[++lastOffer] = boss;
        hero.Send(Reply_171.write_171_7(BossHunts.Leaders, boss?.monster ?? 0, SecondsToAnswer, lastOffer));
    }

    /// <summary>How many attempts a hero makes at once at the activity of a panel; 1 without the assistant.</summary>
    public int Runs(Hero hero, uint panel) =>
        IsHired(hero) && Rules.Rows<SysHelper>().FirstOrDefault(row => row.act_id == panel) is { type: Counted } entry && IsOn(hero, entry)
            ? ServerDay > entry.time ? entry.num2 : entry.num1
            : 1;

    /// <summary>As its clients count: the day of its first hero is the first.</summary>
    int ServerDay => World.Day + 1
        - DateOnly.FromDateTime(DateTimeOffset.FromUnixTimeSeconds(Other<Characters>().WorldOpened).ToOffset(World.Now.Offset).DateTime).DayNumber;

    bool IsHired(Hero hero) => World.IsAhead(hero.State<Contract>().Ends, Longest);
    static bool IsOn(Hero hero, SysHelper entry) => hero.State<Contract>().On.Contains((uint)entry.id);
    /// <summary>
    /// The only place that writes Ends, for paid weeks and trial hours alike. It returns the new
    /// end, which the trial's message needs.
    /// </summary>
    uint Extend(Hero hero, uint seconds) => hero.State<Contract>().Ends = World.Prolong(hero.State<Contract>().Ends, seconds, Longest);

    ushort Hire(Hero hero)
    {
        // The fee is taken only once the function is open, and the week is added only when the fee
        // was paid.
        ushort code = !hero.HasOpen(Function) ? MapRules.Refused.TooWeak : hero.Goods.Take(Rules.Price(Fee));
        if (code == ResultCodes.Done) Extend(hero, Week);
        return code;
    }

    void Switch(Hero hero, Request_171_8 wish)
    {
        // Unknown entries and those with screen 1 cannot be switched, hired or not. The answer
        // repeats the wished state even when refused, so the code tells whether it holds.
        ushort code = Rules.Row<SysHelper>(wish.type) is null or { screen: 1 } ? ResultCodes.NotOffered
            : IsHired(hero) ? ResultCodes.Done : Refused.NotHired;
        bool on = wish.isOpen == 1;
        if (code == ResultCodes.Done && on) hero.State<Contract>().On.Add(wish.type);
        else if (code == ResultCodes.Done) hero.State<Contract>().On.Remove(wish.type);
        hero.Send(Reply_171.write_171_8(code, [new() { key = wish.type, val = on ? 1u : 0 }]));
        // An entry can change Runs, and with it the time that the camps show as left.
        Other<Camps>().Tell(hero);
    }

    /// <summary>An errand is run once a day, as soon as it can be paid and its goods have room.</summary>
    void Work(Hero hero)
    {
        if (hero.Place == null || hero.State<Contract>().Ends == 0) return;
        bool wasHired = hero.Visit<Watch>().WasHired;
        // The old value is read above before this condition overwrites it. Hired before and not
        // now means that the contract has just ended, so the client and the camps' time are
        // brought up to date.
        if (!(hero.Visit<Watch>().WasHired = IsHired(hero)))
        {
            if (!wasHired) return;
            hero.Send(Reply_171.write_171_6(0));
            Other<Camps>().Tell(hero);
            return;
        }
        foreach (var errand in Rules.Rows<SysHelper>().Where(entry => entry is { type: Errand, num1: not 0 } && IsOn(hero, entry)))
        {
            var (done, finds) = (hero.Today<Errands>().Done, Rules.Drop((uint)errand.num1));
            // An errand is marked as done only after its trade succeeds. One that cannot be paid
            // or has no room is tried again the next second, until the day's list holds it.
            if (done.Contains(errand.id) || hero.Goods.Trade(errand.num2 == 0 ? [] : [Rules.Price((uint)errand.num2)], finds) != ResultCodes.Done) continue;
            done.Add(errand.id);
            Bag.ShowGains(hero, finds);
        }
    }
}
