/*
 * Lets a hero improve a digger, set it to work for a while and collect its goods, and shows the
 * diggers to players on the quarry's map. Register ties client requests to Hire, Begin, Collect
 * and BuyDig, each of which returns a result code for the reply. They share the hero's Dig, where
 * Ends decides what is allowed: Hire can be repeated while it is 0, Begin sets it, and Collect
 * clears it once the time is over. Timers follow the clock for robberies and ends, and compare
 * Sight with the present state, so that clients are told only what is new.
 */
namespace Realm.Practice.Features;

/// <summary>
/// Heroes hire diggers, who break whetstones for them. Everybody's diggers stand in one quarry, where others come to rob them: in a duel against
/// a copy of whoever has hired them.
/// </summary>
sealed partial class StoneQuarry : PracticeFeature
{
    public static class Refused
    {
        public const ushort NoDigs = 56001, AtWork = 56002, IsBest = 56003, NotDone = 56004, NoRaids = 56005, IsGone = 56006, IsSettled = 56007,
            NoPurchases = 56008, IsBusy = 56009;
    }

    const uint Function = 513, Grounds = 37101, Ring = 37102;
    const uint Hiring = 1029, Purchases = 1043, BestAtOnce = 3416, OneTry = 4881;
    const byte PurchaseKind = 22, Best = 4;
    const uint Chit = 100138;
    const uint LongestDig = 24 * 3600;
    /// <summary>
    /// Both bounds can be rolled; Hire adds one to the upper bound because Next leaves it out.
    /// </summary>
    const int LeastWish = 20, MostWish = 45;
    /// <summary>How many percent of all champions have one of the foreman's chits.</summary>
    const int FindOfChampion = 20;
    /// <summary>Clients take so many seconds for no limit.</summary>
    const uint NoLimit = 999999;

    /// <summary>
    /// Any Ends other than 0 blocks both Hire and Begin, even after the work is over, until Collect
    /// sets it back.
    /// </summary>
    sealed class Dig
    {
        /// <summary>The quality of the digger, who stays until the goods are collected.</summary>
        public byte Digger { get; set; } = 1;
        /// <summary>
        /// Progress towards the next quality. It falls to 0 with each rise, so nothing is carried
        /// over.
        /// </summary>
        public uint Wish { get; set; }
        public uint Begun { get; set; }
        /// <summary>0 while nobody digs; the date stays until the goods are collected.</summary>
        public uint Ends { get; set; }
        public int Count { get; set; }
        /// <summary>When somebody comes to rob a player; 0 when nobody will.</summary>
        public uint Visit { get; set; }
        /// <summary>The reputation that robbers have carried off.</summary>
        public uint Lost { get; set; }
        /// <summary>
        /// Begin empties this, not Collect, so the names outlast the collecting until the next dig.
        /// </summary>
        public List<ulong> Robbers { get; set; } = [];
        public List<Story> Stories { get; set; } = [];
    }

    sealed class Bought
    {
        public ushort Count { get; set; }
    }

    /// <summary>Where a hero was before it came to the quarry. A duel leads back here, and would forget the town.</summary>
    sealed class Gate
    {
        /// <summary>
        /// 0 means that no place was noted yet; SendOutside then takes World.Home.
        /// </summary>
        public uint Map { get; set; }
        public ushort X { get; set; }
        public ushort Y { get; set; }
    }

    /// <summary>What the client of this visit knows.</summary>
    sealed class Sight
    {
        public List<ulong> Diggers { get; set; } = [];
        /// <summary>
        /// Keeps the timer from announcing the same end again at each tick. Begin clears it for the
        /// new dig.
        /// </summary>
        public bool KnowsEnd { get; set; }
    }

    sealed class GroundsRules(PracticeWorld world, StoneQuarry quarry) : MapRules(world)
    {
        public override ushort Admit(Hero hero, SysMapVo map)
        {
            ushort code = base.Admit(hero, map);
            // The gate is noted only when entry is granted, and only from a place that is neither
            // a dungeon nor the quarry itself. Otherwise an older gate stays, and with it the way
            // back to town.
            if (code != ResultCodes.Done || hero.Place is not { Rules.IsDungeon: false, Map: not Grounds } here) return code;
            var gate = hero.State<Gate>();
            (gate.Map, gate.X, gate.Y) = (here.Map, hero.Character.X, hero.Character.Y);
            return code;
        }

        public override void Arrived(Hero hero)
        {
            // Noted along with the full list sent next, so that RefreshAll has a basis for its
            // first comparison.
            hero.Visit<Sight>().Diggers = [.. quarry.SeenBy(hero).Select(one => one.Id)];
            hero.Send(Reply_160.write_160_4([.. quarry.SeenBy(hero).Select(Record)]));
            // Behind a duel they would go on counting its time.
            hero.Send(Reply_8.write_8_8(NoLimit));
            SendStories(hero);
            quarry.SendInfo(hero);
        }

        public override void SendOutside(Hero hero)
        {
            var gate = hero.State<Gate>();
            var (map, x, y) = gate.Map != 0 ? (gate.Map, gate.X, gate.Y) : World.Home;
            World.Feature<Maps>().Travel(hero, map, x, y);
        }
    }

    Activities Activities => Other<Activities>();

    protected override void Register()
    {
        On<Request_160_2>((hero, wish) =>
        {
            // Copied as a number before Hire changes the state; the reply's flag is 1 only if the
            // quality rose in this try.
            byte before = hero.State<Dig>().Digger;
            ushort code = Hire(hero, atOnce: wish.isOneKey != 0);
            var dig = hero.State<Dig>();
            hero.Send(Reply_160.write_160_2(code, (byte)(dig.Digger > before ? 1 : 0), dig.Digger, (ushort)dig.Wish));
        });
        On<Request_160_3>((hero, _) =>
        {
            ushort code = Begin(hero);
            hero.Send(Reply_160.write_160_3(code, (ushort)Activities.Left(hero, Function), StateOf(hero)));
            if (code == ResultCodes.Done) RefreshAll();
        });
        On<Request_160_9>((hero, wish) =>
        {
            // Gains are reckoned before Collect, which puts back the digger and the loss on which
            // they depend.
            var (code, gains, stories) = (ResultCodes.Done, GainsOf(hero), StoriesOfDig(hero));
            if (StateOf(hero) != Ended) code = Refused.NotDone;
            else if (wish.opType != 0) code = Collect(hero, ref gains);
            hero.Send(Reply_160.write_160_9(code, wish.opType, code != ResultCodes.Done ? [] : Pairs(gains), stories));
            if (code != ResultCodes.Done || wish.opType == 0) return;
            Bag.ShowGains(hero, gains);
            SendInfo(hero);
            RefreshAll();
        });
        Other<Loot>().AddFinds((hero, beast) =>
            beast.Kind.quality >= Beast.Elite && hero.HasOpen(Function) && World.Chance.Next(100) < FindOfChampion ? [new(Chit)] : []);
        // The purchase request is shared by kind, so only wishes of this kind are claimed here.
        Claim<Request_136_4>((_, wish) => wish.type == PurchaseKind, (hero, _) => hero.Send(Reply_136.write_136_4(BuyDig(hero))));
        Claim<Request_8_4>((hero, _) => hero.Place?.Map == Grounds, (hero, _) => hero.Place!.Rules.SendOutside(hero));
        When<AttemptsAdded>(added =>
        {
            if (added.Id == Function) SendInfo(added.Hero);
        });
        When<DayChanged>(day => SendInfo(day.Hero));
        When<LevelChanged>(changed =>
        {
            // True only when a rise crosses the required level: with 40 required, 38 to 41 sends
            // the info, 41 to 42 does not.
            if (changed.Before < Rules.Row<SysGuideLimitVo>(Function)!.lvl && changed.Hero.HasOpen(Function)) SendInfo(changed.Hero);
        });
        When<Entered>(entered =>
        {
            // What has happened meanwhile.
            BeVisited(entered.Hero);
            SendInfo(entered.Hero);
            SendState(entered.Hero);
        });
        Every(1, () =>
        {
            foreach (var hero in World.Heroes.Playing)
            {
                BeVisited(hero);
                // Time alone ends a dig, with no request to answer, so the end is looked for here
                // and told once.
                if (StateOf(hero) == Ended && !hero.Visit<Sight>().KnowsEnd) SendState(hero);
            }
        });
        Every(5, RefreshAll);
        RegisterRaids();
        Order("quarry end", "ends the dig of heroes; quarry rob: somebody robs their diggers; quarry help: somebody brings their loot back; quarry call: a guildmate asks for help", (hero, words) =>
        {
            switch (words)
            {
                case ["end"]: EndByOrder(hero); break;
                case ["rob"]: BeRobbed(hero); break;
                case ["help"]: HelpByWanderer(hero); break;
                case ["call"]: CallBy(hero); break;
                default: throw new ArgumentException("Say what is to happen in the quarry.");
            }
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) =>
        map.id == Grounds ? new GroundsRules(World, this) : map.id == Ring ? new RingOfQuarry(World, this) : null;

    // ---- questions

    /// <summary>How clients number the states of a dig; any other number is the time at which it ends.</summary>
    const uint None = 0, Ended = 1;

    /// <summary>
    /// The stored date is never changed when time runs out; the state is derived at each call. With
    /// Ends at 5000, a clock at 4000 gives 5000 and a clock at 6000 gives Ended.
    /// </summary>
    uint StateOf(Hero hero) => hero.State<Dig>().Ends switch { 0 => None, var ends when World.IsAhead(ends, LongestDig) => ends, _ => Ended };
    bool IsDigging(Hero hero) => StateOf(hero) > Ended;
    /// <summary>
    /// The table needs a row for each quality from 1 to Best, as callers use the result without a
    /// check for null.
    /// </summary>
    SysMiningWar RowOf(byte digger) => Rules.Row<SysMiningWar>(digger)!;

    /// <summary>More for heroes of higher levels, as their clients reckon it, too.</summary>
    static ulong Grown(ulong count, ushort level, SysMiningWar row) => count + (ulong)((float)(count * level * row.award_correct) / 10000);

    List<Goods> GainsOf(Hero hero)
    {
        // Only reputation shrinks by what robbers took. Min keeps the unsigned subtraction from
        // wrapping: 100 earned and 130 lost leave 0.
        var (dig, row) = (hero.State<Dig>(), RowOf(hero.State<Dig>().Digger));
        return [.. Rules.Drop(row.award_drop_sum).Select(goods => goods with
        {
            Count = Grown(goods.Count, hero.Level, row) is var all && goods.Id == Money.Reputation ? all - Math.Min(all, dig.Lost) : all,
        })];
    }

    /// <summary>
    /// Counts of 0 are left out, so reputation lost entirely does not appear.
    /// </summary>
    static List<PKeyValue> Pairs(IEnumerable<Goods> goods) => [.. goods.Where(one => one.Count > 0).Select(one => new PKeyValue { key = one.Id, val = (uint)one.Count })];

    // ---- the hero's own digs

    ushort Hire(Hero hero, bool atOnce)
    {
        var dig = hero.State<Dig>();
        if (!hero.HasOpen(Function)) return MapRules.Refused.TooWeak;
        if (dig.Ends != 0) return Refused.AtWork;
        if (dig.Digger >= Best) return Refused.IsBest;
        var price = Rules.Price(atOnce ? BestAtOnce : OneTry);
        // A single try is paid with vouchers if the hero owns enough of them, or else at the usual
        // price.
        if (!atOnce && Rules.Row<SysMiscClient>(Hiring)!.num[0] is [var voucher, var need, ..] && hero.Goods.Count(voucher) >= need) price = new(voucher, need);
        ushort code = hero.Goods.Take(price);
        if (code != ResultCodes.Done) return code;
        dig = hero.State<Dig>();
        if (atOnce) (dig.Digger, dig.Wish) = (Best, 0);
        else
        {
            dig.Wish += (uint)World.Chance.Next(LeastWish, MostWish + 1);
            // With a threshold of 100, a wish of 80 and a roll of 30 raise the quality by one and
            // leave a wish of 0, not 10.
            if (dig.Wish >= RowOf(dig.Digger).value_levelup) (dig.Digger, dig.Wish) = ((byte)(dig.Digger + 1), 0);
        }
        return code;
    }

    ushort Begin(Hero hero)
    {
        if (!hero.HasOpen(Function)) return MapRules.Refused.TooWeak;
        if (hero.State<Dig>().Ends != 0) return Refused.AtWork;
        if (Activities.Left(hero, Function) == 0) return Refused.NoDigs;
        // The attempt is used up only after all refusals are ruled out.
        Activities.Count(hero, Function);
        var dig = hero.State<Dig>();
        // The digger's quality sets the length, which is fixed from here on because Hire refuses
        // while Ends is set.
        uint length = RowOf(dig.Digger).time;
        (dig.Begun, dig.Ends, dig.Lost, dig.Robbers) = (World.Timestamp, World.Timestamp + length, 0, []);
        dig.Count++;
        // Nobody is robbed by the clock, but in the middle of the work.
        dig.Visit = World.Timestamp + length * (uint)World.Chance.Next(30, 70) / 100;
        hero.Visit<Sight>().KnowsEnd = false;
        return ResultCodes.Done;
    }

    ushort Collect(Hero hero, ref List<Goods> gains)
    {
        // The goods come first: if they cannot be given, the dig stays as it is and can be
        // collected again later.
        ushort code = hero.Goods.Give([.. gains.Where(one => one.Id != Money.Reputation && one.Count > 0)]);
        if (code != ResultCodes.Done) return code;
        // Praise returns the count that is shown to the client in place of the one reckoned, hence
        // the list passed by reference.
        gains = gains.ConvertAll(one => one.Id != Money.Reputation ? one : one with { Count = Other<Renown>().Praise(hero, (uint)one.Count) });
        gains.RemoveAll(one => one.Count == 0);
        // The next one is a plain one again.
        var dig = hero.State<Dig>();
        (dig.Digger, dig.Wish, dig.Ends, dig.Visit, dig.Lost) = (1, 0, 0, 0, 0);
        return code;
    }

    ushort BuyDig(Hero hero)
    {
        if (!hero.HasOpen(Function)) return MapRules.Refused.TooWeak;
        ushort bought = hero.Today<Bought>().Count;
        // The price depends on how many were bought today; no price means that the day's purchases
        // are used up.
        if (Rules.Purchase(Purchases, bought) is not { } price) return Refused.NoPurchases;
        ushort code = hero.Goods.Take(price);
        if (code != ResultCodes.Done) return code;
        // Counted only once paid, and before the attempt is added, since SendInfo answers
        // AttemptsAdded and reports this number.
        hero.Today<Bought>().Count++;
        Activities.AddAttempts(hero, Function);
        return code;
    }

    void EndByOrder(Hero hero)
    {
        var dig = hero.State<Dig>();
        if (dig.Ends == 0) throw new ArgumentException("Nobody digs for the hero.");
        (dig.Ends, dig.Visit) = (World.Timestamp, 0);
        SendState(hero);
    }

    // ---- what clients are told

    void SendInfo(Hero hero)
    {
        var dig = hero.State<Dig>();
        hero.Send(Reply_160.write_160_1((ushort)Activities.Left(hero, Function), (ushort)Activities.Allowed(hero, Function), (ushort)RaidsLeft(hero), RaidsADay,
            hero.Today<Bought>().Count, dig.Digger, dig.Wish));
    }

    /// <summary>Clients believe in the end of a dig only when they are told of it.</summary>
    void SendState(Hero hero)
    {
        uint state = StateOf(hero);
        // Also set back to false for a running dig or none, so a later end is told again.
        hero.Visit<Sight>().KnowsEnd = state == Ended;
        hero.Send(Reply_160.write_160_15(state));
    }

    /// <summary>Who digs for whom changes while others look on.</summary>
    void RefreshAll()
    {
        foreach (var hero in World.Heroes.Playing)
        {
            if (hero.Place?.Map != Grounds) continue;
            var sight = hero.Visit<Sight>();
            var now = SeenBy(hero).ToList();
            // Only ids are compared: if 1 and 2 were known and 2 and 3 are there now, 1 is sent as
            // gone and 3 as come, while 2 is not sent again.
            List<ulong> gone = [.. sight.Diggers.Where(id => !now.Exists(one => one.Id == id))];
            var come = now.FindAll(one => !sight.Diggers.Contains(one.Id));
            if (gone.Count > 0) hero.Send(Reply_160.write_160_13(gone));
            if (come.Count > 0) hero.Send(Reply_160.write_160_12(come.ConvertAll(Record)));
            sight.Diggers = now.ConvertAll(one => one.Id);
        }
    }

    /// <summary>
    /// The finish time is the stored date itself, not the number from StateOf, so a finished dig
    /// still carries its date.
    /// </summary>
    static PMiningWarMiner Record(Hero hero) => new()
    {
        minerId = hero.Id, minerLevel = hero.State<Dig>().Digger, employerName = hero.Name, employerLevel = hero.Level,
        employerFightPoint = Copies.PowerOfRival(hero), finishTime = hero.State<Dig>().Ends,
    };
}
