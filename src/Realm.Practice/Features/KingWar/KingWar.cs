/*
 * Keeps a Noble for a hero and turns game events into progress on its card. RegisterTasks
 * subscribes to the events and Count advances the matching chores. ClaimLine pays a finished row
 * or column; ClaimRank, once a duel has set HasWon, pays what is left and calls Raise, which puts
 * a new card in place or, above the sixth rank, none. Of deals a missing card, while Describe and
 * Raise read the bare state. SendStanding gives the client the whole picture, Count only the chore
 * that changed.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The war for the crown. Up to the sixth rank a hero works through cards of nine tasks, and beats a challenger for each next rank. Whoever is
/// above contends for popularity with all others who are, and every night at ten the most popular is crowned.
/// </summary>
sealed partial class KingWar : PracticeFeature
{
    public static class Refused
    {
        public const ushort Busy = 55501, NotYourRival = 55502, NothingToClaim = 55503, AtTheMost = 55504, HasWon = 55505, NoCourt = 55506,
            HasWorshipped = 55507, OnlyTheKing = 55508, NoFriend = 55509, HasPrincess = 55510, NoContender = 55511;
    }

    public const uint Function = 480;
    const uint Ticket = 100015, RottenEgg = 100016;
    /// <summary>How many percent of all champions have a ticket on them.</summary>
    const int FindOfChampion = 12;
    /// <summary>
    /// Ranks up to LastRankOfCards have a card and one challenger. From Contender on the card stays
    /// empty.
    /// </summary>
    const byte LastRankOfCards = 6, Contender = 7, Crowned = 8;
    /// <summary>Its key in 4/10.</summary>
    const byte RankShown = 35;
    const int Tasks = 9, Lines = 6, Side = 3;
    const byte OfLine = 0;

    sealed class Chore
    {
        public uint Id { get; set; }
        public uint Done { get; set; }
    }

    /// <summary>A line of the history: 0 won against somebody, 1 lost to them, 2 hit by an egg.</summary>
    sealed record Story(byte Type, ulong Who, string Name, uint Time, ushort Popularity);

    sealed class Noble
    {
        public byte Rank { get; set; }
        public List<Chore> Card { get; set; } = [];
        /// <summary>
        /// Numbers of the lines already paid. Deal empties it for a new card, and ClaimRank looks
        /// here so that no line is paid twice.
        /// </summary>
        public SortedSet<byte> Claimed { get; set; } = [];
        /// <summary>
        /// Set by a won duel for the next rank. It bars further duels until ClaimRank or Raise
        /// clears it.
        /// </summary>
        public bool HasWon { get; set; }
        /// <summary>Stronger blows in the next duels, in parts per ten thousand.</summary>
        public ushort Inspiration { get; set; }
        /// <summary>Whom the hero may challenge: one for the next rank, or three contenders.</summary>
        public List<ulong> Rivals { get; set; } = [];
        public List<Story> Stories { get; set; } = [];
        /// <summary>When somebody challenges this hero.</summary>
        public uint Visit { get; set; }
    }

    protected override void Register()
    {
        On<Request_155_4>((hero, _) => SendStanding(hero));
        On<Request_155_14>((hero, wish) =>
        {
            ushort code = wish.way == OfLine ? ClaimLine(hero, wish.latticeNumber) : ClaimRank(hero);
            hero.Send(Reply_155.write_155_14(code, wish.way == OfLine ? wish.latticeNumber : (ushort)0));
        });
        When<Entered>(entered =>
        {
            if (entered.Hero.HasOpen(Function)) Join(entered.Hero);
        });
        // Covers a function that opens during the visit, when Entered has already passed. Join is
        // called again at later levels, so it has to bear repetition.
        When<LevelChanged>(changed =>
        {
            if (!changed.Hero.IsWanderer && changed.Hero.HasOpen(Function)) Join(changed.Hero);
        });
        When<ChestOpened>(opened => GiveTickets(opened.Hero, opened.Points));
        Other<Loot>().AddFinds((hero, beast) =>
            beast.Kind.quality >= Beast.Elite && hero.HasOpen(Function) && World.Chance.Next(100) < FindOfChampion ? [new(Ticket)] : []);
        RegisterTasks();
        RegisterDuels();
        RegisterContention();
        RegisterCourt();
        RegisterOrders();
    }

    protected internal override void Describe(Hero hero, PRoleAttr record)
    {
        // Not through Of, which would deal a card merely because somebody looks at the hero.
        if (!hero.IsWanderer) record.nobility = hero.State<Noble>().Rank;
    }

    /// <summary>The chests of the day hold what duels and eggs take.</summary>
    void GiveTickets(Hero hero, ushort points)
    {
        const int First = 40, Second = 60, Third = 90;
        // The points must match exactly: 40 and 60 give one ticket, 90 gives two and an egg,
        // anything else nothing.
        Goods[] gains = !hero.HasOpen(Function) ? [] : points switch
        {
            First or Second => [new(Ticket)],
            Third => [new(Ticket, 2), new(RottenEgg)],
            _ => [],
        };
        if (gains.Length == 0) return;
        hero.Goods.Grant(gains);
        // What the chest itself holds has a window.
        Bag.ShowGains(hero, gains, RewardPopUp.Lines);
    }

    // ---- the card

    /// <summary>The hero's rank with its card, which is dealt when there is none.</summary>
    Noble Of(Hero hero)
    {
        var noble = hero.State<Noble>();
        // An empty card means that none was dealt yet, as for a new hero at rank 0. Above the
        // sixth rank it is meant to be empty.
        if (noble.Rank <= LastRankOfCards && noble.Card.Count == 0) Deal(noble);
        return noble;
    }

    /// <summary>
    /// Rows are keyed by the rank to be reached, so rank 0 reads row 1. Without a row there are no
    /// tasks, no pay and no rise.
    /// </summary>
    SysKing? Next(Noble noble) => Rules.Row<SysKing>((uint)noble.Rank + 1);

    void Deal(Noble noble)
    {
        // A copy, because Shuffle works in place and would otherwise reorder the rule row itself.
        uint[] tasks = [.. Next(noble)?.task ?? []];
        World.Chance.Shuffle(tasks);
        // If the row had fewer than nine tasks, IsComplete would accept no line of this card.
        noble.Card = [.. tasks.Take(Tasks).Select(id => new Chore { Id = id })];
        noble.Claimed = [];
        noble.Rivals = [ChallengerFor(noble)];
    }

    /// <summary>
    /// A task without a goal in the rules gets the highest number; Count skips such a task, so
    /// events never finish it.
    /// </summary>
    uint GoalOf(Chore chore) => Rules.Row<SysKingTask>(chore.Id)?.condition is [var goal, ..] ? goal : uint.MaxValue;

    /// <summary>Lines 1 to 3 are the rows of the card, 4 to 6 its columns.</summary>
    bool IsComplete(Noble noble, int line) => noble.Card.Count == Tasks && Enumerable.Range(0, Side).All(step =>
        noble.Card[line <= Side ? (line - 1) * Side + step : line - Side - 1 + step * Side] is var chore && chore.Done >= GoalOf(chore));

    /// <summary>
    /// Callers index this by line number less one, so the drop needs an entry for each of the six
    /// lines, in their order.
    /// </summary>
    Goods[] PayOf(Noble noble) => Next(noble)?.task_reward is [var drop, ..] ? Rules.Drop(drop) : [];

    ushort ClaimLine(Hero hero, int line)
    {
        var noble = Of(hero);
        if (!hero.HasOpen(Function) || line is < 1 or > Lines || noble.Claimed.Contains((byte)line) || !IsComplete(noble, line)) return Refused.NothingToClaim;
        var pay = PayOf(noble)[line - 1];
        ushort code = hero.Goods.Give(pay);
        if (code != ResultCodes.Done) return code;
        // Only after Give has succeeded, so that a refused claim can be tried again.
        noble.Claimed.Add((byte)line);
        Bag.ShowGains(hero, [pay]);
        return code;
    }

    /// <summary>The next rank, and a new card. Full lines that were not claimed are paid along.</summary>
    ushort ClaimRank(Hero hero)
    {
        var noble = Of(hero);
        if (!noble.HasWon || Next(noble) is not { } next) return Refused.NothingToClaim;
        Goods[] gains = [.. Rules.Drop(next.challenge_reward), .. Enumerable.Range(1, Lines)
            .Where(line => !noble.Claimed.Contains((byte)line) && IsComplete(noble, line)).Select(line => PayOf(noble)[line - 1])];
        ushort code = hero.Goods.Give(gains);
        // A refusal leaves rank and HasWon as they were, and the hero can claim again.
        if (code != ResultCodes.Done) return code;
        noble.HasWon = false;
        Raise(hero, (byte)(noble.Rank + 1));
        Bag.ShowGains(hero, gains);
        return code;
    }

    void Raise(Hero hero, byte rank)
    {
        // The bare state, since Of might deal a card that is thrown away on the next line.
        var noble = hero.State<Noble>();
        (noble.Rank, noble.HasWon, noble.Card, noble.Rivals) = (rank, false, [], []);
        // The rank must be set by now: Deal takes the tasks and the challenger's level from it.
        if (rank <= LastRankOfCards) Deal(noble);
        Join(hero);
        hero.Show(RankShown, rank);
    }

    void SendStanding(Hero hero)
    {
        var noble = Of(hero);
        var war = Now;
        bool contends = noble.Rank > LastRankOfCards;
        // Before the reply is built, because RivalsOf reads noble.Rivals.
        if (contends) FindRivals(hero);
        hero.Send(Reply_155.write_155_4(ResultCodes.Done, noble.Inspiration, noble.Rank, noble.HasWon ? (byte)1 : (byte)0, war.Ends,
            noble.Card.ConvertAll(chore => new PKeyValue { key = chore.Id, val = chore.Done }), RivalsOf(hero), contends ? Standings() : [],
            contends ? [] : [.. PayOf(noble).Take(Lines).Select((pay, line) => new PKvt { key = (uint)line + 1, val = pay.Id, type = (uint)pay.Count })],
            [.. noble.Claimed]));
    }

    // ---- tasks

    static class Deed
    {
        /// <summary>
        /// Count compares these with the type of a SysKingTask row, so the numbers must agree with
        /// the rules.
        /// </summary>
        public const uint Monsters = 1, Dungeons = 2, Activity = 3, Activities = 4, Points = 5, Gold = 6, Quests = 7, Words = 8, Herbs = 9, Items = 10,
            Treasures = 11, Worship = 12, Champions = 13;
    }

    void RegisterTasks()
    {
        const int Dungeon = 2;
        When<Killed>(killed =>
        {
            Count(killed.Hero, Deed.Monsters);
            // In addition to the line above: a champion advances both kinds of task.
            if (killed.Beast.Kind.quality >= Beast.Elite) Count(killed.Hero, Deed.Champions);
        });
        When<DungeonWon>(won =>
        {
            if (won.Place.Row.type == Dungeon) Count(won.Hero, Deed.Dungeons);
        });
        When<ActivityDone>(done =>
        {
            // One event feeds two kinds: Activity passes the id for tasks that name one,
            // Activities counts whichever it was.
            Count(done.Hero, Deed.Activity, (uint)done.Times, done.Id);
            Count(done.Hero, Deed.Activities, (uint)done.Times);
        });
        When<LivenessGained>(gained => Count(gained.Hero, Deed.Points, gained.Points));
        When<GoodsChanged>(changed =>
        {
            // Only spending counts: a change of -300 adds 300.
            if (changed is { GoodsId: Money.Gold, Change: < 0 }) Count(changed.Hero, Deed.Gold, (uint)-changed.Change);
        });
        When<QuestDone>(done => Count(done.Hero, Deed.Quests));
        When<Said>(said =>
        {
            if (said.Channel == Chat.WorldChannel) Count(said.Hero, Deed.Words);
        });
        When<Gathered>(gathered =>
        {
            if (Chores.IsHerb(Rules, gathered)) Count(gathered.Hero, Deed.Herbs);
        });
        When<GoodsUsed>(used => Count(used.Hero, Deed.Items, used.Count));
        When<DugUp>(dug => Count(dug.Hero, Deed.Treasures));
    }

    /// <param name="which">Of deeds that differ: only tasks that name this one count it.</param>
    void Count(Hero hero, uint deed, uint times = 1, uint which = 0)
    {
        if (hero.IsWanderer || !hero.HasOpen(Function)) return;
        foreach (var chore in Of(hero).Card)
        {
            // The first number of the condition is the goal, the second, if present, the id that
            // the task is bound to. Finished chores are passed over and send nothing more.
            if (Rules.Row<SysKingTask>(chore.Id) is not { condition: [var goal, ..] } row || row.type != deed || chore.Done >= goal) continue;
            if (row.condition is [_, var named, ..] && named != which) continue;
            // Summed as ulong, so that a large count cannot wrap before it is capped. With a goal
            // of 5, 4 done and 3 more, the result is 5.
            chore.Done = (uint)Math.Min(goal, (ulong)chore.Done + times);
            hero.Send(Reply_155.write_155_15((ushort)chore.Id, chore.Done));
        }
    }

    // ---- orders

    void RegisterOrders()
    {
        Order("king WHAT [NUMBER]", "the king's war: king rank 7, king tasks (finishes the card), king popular 50, king visit 1 (somebody comes and wins; 0 loses)", (hero, words) =>
        {
            // A missing number is 0, so "king rank" alone goes back to rank 0. Above 255 the
            // parsing throws.
            byte number = words.Length > 1 ? byte.Parse(words[1]) : (byte)0;
            switch (words[0])
            {
                // Capped at Contender, so this order cannot hand out the crown.
                case "rank": Raise(hero, Math.Min(number, Contender)); break;
                case "tasks":
                    foreach (var chore in Of(hero).Card) chore.Done = GoalOf(chore);
                    break;
                case "popular": Gain(hero.Id, number); break;
                case "visit": BeChallenged(hero, wins: number != 0); break;
                default: throw new ArgumentException("Say what is to happen.");
            }
            // Finishing the card by order sends no single chores; the client learns of it here.
            SendStanding(hero);
        });
        World.Console.Add("crown", "ends the contention for the crown at once", _ =>
        {
            EndNight(Now);
            return "A new contention has begun.";
        });
    }
}
