/*
 * Keeps a gold mine for each hero, whose Shaft moves through three states: idle, digging while
 * Ends is set, and a full cart while Gold is set. Dig starts the hour, a repeating check calls
 * Finish once it is over, and Collect empties the cart and makes the mine idle again; Hire works
 * only in an idle one. Call opens a dig to the guild, after which Help takes time off Ends,
 * whether a player asks for it or SendWanderers does. Replies go to the hero, and news of digs and
 * calls to the guildmates who are playing.
 */
namespace Realm.Practice.Features;

/// <summary>
/// A miner digs for an hour, a few times a day, and its cart waits until the hero comes for the gold. Better miners are hired for gold, with
/// more luck after each failure. Members of the guild make a dig shorter, and are thanked for it.
/// </summary>
sealed class GoldMine : PracticeFeature
{
    static class Refused
    {
        public const ushort NoDigs = 55101, AtWork = 55102, IsBest = 55103, NoGuild = 55104, NeedsNone = 55105, HelpedBefore = 55106;
    }

    /// <summary>
    /// Three helpers at 600 seconds each take at most 1800 off the 3600 of a dig, so half of it
    /// always remains to be dug.
    /// </summary>
    const uint Function = 549, Price = 4923, DigsRight = 27, UsualDigs = 3, SecondsOfDig = 3600, SecondsAHelper = 600, Thanks = 1000050, ForMine = 5;
    const byte ForGold = 1, BestMiner = 4;
    const int MostHelpers = 3, ThanksADay = 3, WishOfAFailure = 20, SureWish = 100;
    const uint SecondsToWanderers = 20;
    const double SecondsBetweenCalls = 900;

    /// <summary>The minutes of play that a dig of the plainest miner is worth, and the setting that says what the others bring.</summary>
    const uint Minutes = 4, Loads = 2002, Percent = 100;
    /// <summary>By miner: the chance in a hundred that a better one is found.</summary>
    static readonly int[] chances = [60, 50, 40, 30, 0];

    sealed class Shaft
    {
        /// <summary>
        /// From 0, the plainest, to BestMiner. It is the index into both the chances and the loads,
        /// so a further miner needs an entry in each.
        /// </summary>
        public byte Miner { get; set; }
        /// <summary>
        /// Points added to the chance of the next hire, from 0 to SureWish. A better miner or an
        /// emptied cart sets it back to 0.
        /// </summary>
        public ushort Wish { get; set; }
        /// <summary>When the dig ends; 0 while nobody digs.</summary>
        public uint Ends { get; set; }
        /// <summary>The gold in the cart.</summary>
        public uint Gold { get; set; }
        /// <summary>
        /// Help is refused until this is set. Begin clears it, so each dig needs its own call.
        /// </summary>
        public bool Called { get; set; }
        /// <summary>When the next wanderer of the guild looks in, if the hero has called.</summary>
        public uint NextVisit { get; set; }
        /// <summary>
        /// The ids of those who helped with this dig. Its length also says how many more may.
        /// </summary>
        public List<ulong> Helpers { get; set; } = [];
    }

    /// <summary>
    /// What is limited by the day: digs begun, and helps that were thanked with goods.
    /// </summary>
    sealed class Today
    {
        public uint Digs { get; set; }
        public uint Helped { get; set; }
    }

    Guilds Guilds => Other<Guilds>();

    protected override void Register()
    {
        On<Request_151_1>((hero, _) => Send(hero));
        On<Request_151_2>((hero, _) =>
        {
            ushort code = Dig(hero);
            hero.Send(Reply_151.write_151_2(code, isAid: 0, hero.State<Shaft>().Ends));
            if (code == ResultCodes.Done) TellMates(hero, Reply_151.write_151_6(code, [Record(hero)]));
        });
        On<Request_151_3>((hero, wish) =>
        {
            // Hire answers Done for a failed try, too, since the gold is spent. Only the miner
            // before and after tells the client whether a better one came.
            byte before = hero.State<Shaft>().Miner;
            ushort code = Hire(hero, wish.mode);
            var shaft = hero.State<Shaft>();
            hero.Send(Reply_151.write_151_3(code, (byte)(shaft.Miner > before ? 1 : 0), shaft.Miner, shaft.Wish));
        });
        On<Request_151_4>((hero, _) =>
        {
            ushort code = Collect(hero);
            hero.Send(Reply_151.write_151_4(code, code == ResultCodes.Done ? [] : Waiting(hero)));
            // Collecting also resets the miner and the wish, so the whole mine is sent again.
            if (code == ResultCodes.Done) Send(hero);
        });
        On<Request_151_5>((hero, _) => hero.Send(Reply_151.write_151_5(Call(hero), "", 0)));
        On<Request_151_7>((hero, wish) => hero.Send(Reply_151.write_151_7(Help(hero, World.Heroes.Find(wish.roleId)), wish.roleId)));
        When<DayChanged>(day => Send(day.Hero));
        Every(1, () =>
        {
            // Ends is a point in time and no countdown, so a dig that ran out while its hero was
            // away is finished here once the hero plays again.
            foreach (var hero in World.Heroes.Playing) EndLate(hero);
            SendWanderers();
        });
        Guilds.EveryGuild(SecondsBetweenCalls, Function, hero => CallBy(hero));
        Order("mine", "ends the dig in the hero's gold mine", (hero, _) => Finish(hero));
        Order("minecall", "has a guildmate ask for a hand in its gold mine", (hero, _) =>
        {
            var mate = CallBy(hero) ?? throw new ArgumentException("Nobody in the hero's guild digs for gold.");
            hero.Send(Reply_151.write_151_5(ResultCodes.Done, mate.Name, mate.Id));
        });
    }

    // ---- questions

    static bool IsDigging(Hero hero) => hero.State<Shaft>().Ends != 0;
    /// <summary>There is still something to help with. A wanderer's dig ends unseen.</summary>
    bool IsUnderWay(Hero hero) => World.IsAhead(hero.State<Shaft>().Ends, SecondsOfDig);
    /// <summary>
    /// A full cart blocks as well. Finish sets the gold rather than adding to it, so a new dig
    /// would overwrite what still waits; and it reads the miner at the end, so a hire in mid-dig
    /// would change its load.
    /// </summary>
    static bool IsBusy(Hero hero) => IsDigging(hero) || hero.State<Shaft>().Gold != 0;
    /// <summary>
    /// A right above 0 replaces the usual three digs and is not added to them.
    /// </summary>
    static uint DigsOf(Hero hero) => Dungeons.VipRight(hero, DigsRight) is > 0 and var more ? more : UsualDigs;
    /// <summary>
    /// Capped before subtracting, so that more digs than the hero now has a right to leave 0 and do
    /// not wrap.
    /// </summary>
    static uint DigsLeft(Hero hero) => DigsOf(hero) - Math.Min(DigsOf(hero), hero.Today<Today>().Digs);

    // ---- the hero's own mine

    static ushort Dig(Hero hero)
    {
        if (!hero.HasOpen(Function)) return RechargeRewards.Refused.NotYet;
        if (IsBusy(hero)) return Refused.AtWork;
        if (DigsLeft(hero) == 0) return Refused.NoDigs;
        hero.Today<Today>().Digs++;
        Begin(hero);
        hero.World.Feature<FirstUses>().Add(hero, Function);
        return ResultCodes.Done;
    }

    /// <summary>
    /// Starts the hour and drops the call and helpers of the last dig. It checks and counts
    /// nothing: Dig does that for players, while CallBy uses it for wanderers as it is.
    /// </summary>
    static void Begin(Hero hero)
    {
        var shaft = hero.State<Shaft>();
        (shaft.Ends, shaft.Called, shaft.Helpers) = (hero.World.Timestamp + SecondsOfDig, false, []);
    }

    ushort Hire(Hero hero, byte way)
    {
        var shaft = hero.State<Shaft>();
        if (way != ForGold) return ResultCodes.NotOffered;
        if (!hero.HasOpen(Function)) return RechargeRewards.Refused.NotYet;
        if (IsBusy(hero)) return Refused.AtWork;
        if (shaft.Miner >= BestMiner) return Refused.IsBest;
        // The price goes by the present miner, and is paid before the draw whether that succeeds
        // or not.
        ushort code = hero.Goods.Take(Rules.Price(Price, shaft.Miner));
        if (code != ResultCodes.Done) return code;
        // The draw is 0 to 99. For miner 3 the chance is 30, and each failure adds 20: 50, 70, 90,
        // then 110, so the fifth try cannot fail.
        if (World.Chance.Next(SureWish) < chances[shaft.Miner] + shaft.Wish) (shaft.Miner, shaft.Wish) = ((byte)(shaft.Miner + 1), 0);
        else shaft.Wish = (ushort)Math.Min(SureWish, shaft.Wish + WishOfAFailure);
        return code;
    }

    void EndLate(Hero hero)
    {
        if (IsDigging(hero) && !IsUnderWay(hero)) Finish(hero);
    }

    /// <summary>
    /// Turns a running dig into gold in the cart; an idle mine is left as it is. The gold is the
    /// wage for the hero's level times Minutes times the miner's load in percent: a wage of 1000
    /// and a load of 150 give 1000 * 4 * 150 / 100 = 6000. It multiplies first, since dividing
    /// earlier would lose the fraction.
    /// </summary>
    void Finish(Hero hero)
    {
        uint[] loads = Rules.Row<SysMiscClient>(Loads)!.num[0];
        var shaft = hero.State<Shaft>();
        if (shaft.Ends == 0) return;
        (shaft.Ends, shaft.Gold) = (0, (uint)Wages.Gold(hero.Level) * Minutes * loads[shaft.Miner] / Percent);
        // Nobody can help with a finished dig, so its call to the guild is withdrawn.
        Other<GuildCalls>().Finish(call => call.Caller == hero.Id && call.Help == GuildHelp.GoldMine);
        hero.Send(Reply_151.write_151_4(ResultCodes.Done, Waiting(hero)));
        TellMates(hero, Reply_151.write_151_8(ResultCodes.Done, hero.Id));
    }

    static ushort Collect(Hero hero)
    {
        if (hero.State<Shaft>().Gold == 0) return RechargeRewards.Refused.NotYet;
        Goods[] gains = [new(Money.Gold, hero.State<Shaft>().Gold)];
        ushort code = hero.Goods.Give(gains);
        // When the goods are refused the cart stays full and can be collected later.
        if (code != ResultCodes.Done) return code;
        // The next one is a plain one again.
        var shaft = hero.State<Shaft>();
        (shaft.Gold, shaft.Miner, shaft.Wish) = (0, 0, 0);
        Bag.ShowGains(hero, gains, RewardPopUp.Lines);
        return code;
    }

    // ---- help

    ushort Call(Hero hero)
    {
        ulong guild = Guilds.GuildOf(hero);
        // A hero who has a guild but no running dig gets this same refusal.
        if (guild == 0 || !IsDigging(hero)) return Refused.NoGuild;
        // Calling again in the same dig succeeds without a second post or message.
        if (hero.State<Shaft>().Called) return ResultCodes.Done;
        hero.State<Shaft>().Called = true;
        Other<GuildCalls>().Post(hero, GuildHelp.GoldMine);
        TellMates(hero, Reply_151.write_151_5(ResultCodes.Done, hero.Name, hero.Id));
        hero.State<Shaft>().NextVisit = World.Timestamp + SecondsToWanderers;
        return ResultCodes.Done;
    }

    void SendWanderers()
    {
        foreach (var hero in Other<GuildCalls>().Callers(GuildHelp.GoldMine))
        {
            // Players' digs only: a wanderer's call is left for players to answer.
            if (hero.IsWanderer || !IsUnderWay(hero) || World.IsAhead(hero.State<Shaft>().NextVisit, SecondsToWanderers)) continue;
            // Set before looking for a mate, so that a hero whom nobody can help is looked at
            // again only after the full wait. A call at second 0 brings helpers at about 20, 40
            // and 60.
            hero.State<Shaft>().NextVisit = World.Timestamp + SecondsToWanderers;
            if (Guilds.Company(hero).FirstOrDefault(mate => mate.Temper == Temper.Accepts && !hero.State<Shaft>().Helpers.Contains(mate.Id)) is { } mate)
                Help(mate, hero);
        }
    }

    /// <summary>A wanderer of the hero's guild digs, too, and asks for help.</summary>
    Hero? CallBy(Hero hero)
    {
        // Asks IsUnderWay and not IsDigging: the check that finishes digs covers playing heroes
        // only, so a wanderer's Ends stays set after its hour and would keep it from ever digging
        // again.
        if (Guilds.Company(hero).FirstOrDefault(one => one.Temper == Temper.Accepts && !IsUnderWay(one)) is not { } mate) return null;
        Begin(mate);
        // Must follow Begin, which clears the flag.
        mate.State<Shaft>().Called = true;
        Other<GuildCalls>().Post(mate, GuildHelp.GoldMine);
        return mate;
    }

    /// <summary>
    /// Lets a guildmate shorten a dig, for players and wanderers alike. Nothing is changed until
    /// all refusals are past, including that of the helper's goods.
    /// </summary>
    ushort Help(Hero helper, Hero? digger)
    {
        if (digger == null || digger == helper || Guilds.GuildOf(helper) is 0 || Guilds.GuildOf(helper) != Guilds.GuildOf(digger)) return Refused.NeedsNone;
        var shaft = digger.State<Shaft>();
        // Asked before the rest, so that someone who already helped hears that, even when the dig
        // is over or has all its helpers.
        if (shaft.Helpers.Contains(helper.Id)) return Refused.HelpedBefore;
        if (!IsUnderWay(digger) || !shaft.Called || shaft.Helpers.Count >= MostHelpers) return Refused.NeedsNone;
        // The row number is 1000050 * 100 + 5 = 100005005. Without such a row the help still
        // counts, but brings no goods.
        var gains = Rules.Row<SysGiftVo>(unchecked(Thanks * 100 + ForMine)) is { } gift ? Goods.From(gift.goods[0]) : [];
        // From the fourth help of a day on, a player still shortens the dig but gets nothing for
        // it, and Helped stays at 3.
        if (!helper.IsWanderer && helper.Today<Today>().Helped < ThanksADay)
        {
            ushort code = helper.Goods.Give(gains);
            if (code != ResultCodes.Done) return code;
            helper.Today<Today>().Helped++;
            Bag.ShowGains(helper, gains, RewardPopUp.Lines);
        }
        shaft = digger.State<Shaft>();
        shaft.Helpers.Add(helper.Id);
        // If this puts the end into the past, the next check finishes the dig.
        shaft.Ends -= SecondsAHelper;
        digger.Send(Reply_151.write_151_6(ResultCodes.Done, [Record(digger)]));
        // The last helper allowed closes the call, though the dig goes on.
        if (shaft.Helpers.Count >= MostHelpers) Other<GuildCalls>().Finish(call => call.Caller == digger.Id && call.Help == GuildHelp.GoldMine);
        return ResultCodes.Done;
    }

    // ---- what clients are told

    /// <summary>The other players of the guild. Wanderers have no client.</summary>
    void TellMates(Hero hero, ByteStream news)
    {
        foreach (var mate in Guilds.Playing(Guilds.GuildOf(hero)))
            if (mate != hero && mate.HasOpen(Function)) mate.Send(news);
    }

    /// <summary>
    /// An empty cart is an empty list, not an entry of 0.
    /// </summary>
    static List<PKeyValue> Waiting(Hero hero) => hero.State<Shaft>().Gold is 0 ? [] : [new() { key = Money.Gold, val = hero.State<Shaft>().Gold }];

    /// <summary>
    /// How others see a hero's mine. Ends is sent as the point in time, and power is capped because
    /// its field holds no more than a uint.
    /// </summary>
    static PMinerInfo Record(Hero hero)
    {
        var seen = hero.Seen();
        return new()
        {
            roleId = hero.Id, name = hero.Name, job = seen.job, lvl = hero.Level, sex = seen.sex, customIcon = seen.customIcon,
            fightPoint = (uint)Math.Min(hero.Attributes.Power, uint.MaxValue), minerQuality = hero.State<Shaft>().Miner, remainTime = hero.State<Shaft>().Ends,
            isHelp = (byte)(hero.State<Shaft>().Called ? 1 : 0),
        };
    }

    void Send(Hero hero)
    {
        var shaft = hero.State<Shaft>();
        // Guildmates are listed while their Ends is set, whether or not they have called for help.
        hero.Send(Reply_151.write_151_1(ResultCodes.Done, DigsLeft(hero), ThanksADay - Math.Min(ThanksADay, hero.Today<Today>().Helped), shaft.Miner, shaft.Wish,
            (byte)(shaft.Called ? 1 : 0), shaft.Ends, Waiting(hero),
            [.. Guilds.Playing(Guilds.GuildOf(hero)).Where(mate => mate != hero && IsDigging(mate)).Select(Record)]));
    }
}
