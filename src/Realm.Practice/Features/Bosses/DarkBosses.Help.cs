/*
 * Keeps the pairs of helper and helped hero for the dark bosses, along with the calls that lead to
 * them. A pair enters through Begin, either at a client's request or when a free wanderer comes
 * six seconds after a call, and goes through End; both pass the news on by Changed. The boss rules
 * ask HelpedBy for whom a hero fights, and atWork whether to thank it. Calls by wanderers wait in
 * callers until Join brings them to the boss. All three collections live in memory only, so at the
 * start the posted calls are finished to match.
 */
namespace Realm.Practice.Features;

// Whoever fights for a dark boss can call its guild. What a helper does to the boss counts for the one who is helped, and earns reputation.
sealed partial class DarkBosses
{
    const uint RewardOfHelp = 1049, SecondsBetweenCalls = 120, SecondsOpen = 600;
    /// <summary>
    /// Won is 0 and Lost is 1, in the byte that ends a helper's fight. IsHelping belongs to 157_9,
    /// where 0 says that the hero helps nobody.
    /// </summary>
    const byte HelpsADay = 3, Lost = 1, Won = 0, IsHelping = 1;
    const double SecondsBetweenWanderers = 660, UntilMateComes = 6;

    /// <summary>
    /// Sent to clients as a byte, so the order of the names is part of the protocol.
    /// </summary>
    enum Offer : byte { Open, Over, Busy, TooWeak }

    sealed class Helped
    {
        public byte Times { get; set; }
    }

    /// <summary>Who helps whom, and against which boss.</summary>
    readonly Dictionary<Hero, (Hero Helped, uint Boss)> helpers = [];
    /// <summary>The helpers who have struck anybody since they came: the others are not thanked.</summary>
    readonly HashSet<Hero> atWork = [];
    /// <summary>Wanderers who have called from a boss, and until when they wait there. They are seen when somebody comes.</summary>
    readonly Dictionary<Hero, (uint Boss, uint Until)> callers = [];

    Guilds Guilds => Other<Guilds>();

    void RegisterHelp()
    {
        // Whoever has called from a boss is not there any more.
        When<Started>(_ => Other<GuildCalls>().Finish(call => call.Help == GuildHelp.DarkBoss));
        On<Request_157_7>((hero, _) => SendHelps(hero));
        On<Request_157_8>((hero, _) =>
        {
            // Call comes before Calls.Next is asked, because a call that succeeds starts the wait
            // which the reply reports.
            ushort code = Call(hero);
            hero.Send(Reply_157.write_157_8(code, Calls.Next(hero, CallKind.DarkBoss, SecondsBetweenCalls)));
        });
        On<Request_157_9>((hero, _) => SendHelp(hero));
        On<Request_157_10>((hero, wish) =>
        {
            // An assistId of 0 asks to stop helping. It is answered with Done first, and End then
            // sends the new state after that reply.
            ushort code = wish.assistId == 0 ? ResultCodes.Done : Begin(hero, World.Heroes.Find(wish.assistId), wish.bossId);
            hero.Send(Reply_157.write_157_10(code));
            if (wish.assistId == 0) End(hero);
        });
        On<Request_157_12>(SendOffer);
        // Helpers hear whom the other strikes.
        On<Request_157_13>((hero, aim) =>
        {
            foreach (var (helper, help) in helpers)
                if (help.Helped == hero) helper.Send(Reply_157.write_157_13(aim.id));
        });
        When<DayChanged>(day => SendHelps(day.Hero));
        When<BeastHurt>(blow => Count(blow.By));
        When<HeroHurt>(blow => Count(blow.By));
        When<GuildLeft>(left => End(left.Hero));
        // Whoever is at the boss may only have lost the line.
        When<Left>(left =>
        {
            // A boss without a row gives null here, which equals no map, so the help ends then as
            // well.
            if (helpers.TryGetValue(left.Hero, out var help) && Rules.Row<SysBossFight>(help.Boss)?.map != left.Hero.Character.Map) End(left.Hero);
        });
        Guilds.EveryGuild(SecondsBetweenWanderers, Function, hero => HaveMateCall(hero));
        Order("darkcall", "has a wanderer of the hero's guild call for help against a dark boss", (hero, _) =>
        {
            // The timed round ignores a false result; whoever gives the order by hand is told why
            // nothing happened.
            if (!HaveMateCall(hero)) throw new ArgumentException("Nobody in the hero's guild is free to call, or no boss is there.");
        });
    }

    // ---- calling

    ushort Call(Hero hero)
    {
        if (hero.Place?.Rules is not DarkRules rules) return Refused.NotThere;
        if (Guilds.GuildOf(hero) == 0) return Refused.NoGuild;
        // Calls.Begin stands last because it starts the wait: a hero who is refused for any reason
        // before it loses no time. Helpers cannot call at all.
        if (HelpedBy(hero) != null || Calls.Begin(hero, CallKind.DarkBoss, SecondsBetweenCalls) != ResultCodes.Done) return Refused.TooSoon;
        Announce(hero, rules.Boss);
        World.After(UntilMateComes, () =>
        {
            // Six seconds later everything is looked at afresh: the hero must still be under the
            // very same rules, and the mate is chosen only now, among those who are free at this
            // moment.
            if (hero.Place?.Rules != rules || Guilds.Company(hero).FirstOrDefault(IsFree) is not { } mate) return;
            rules.Bring(mate);
            Begin(mate, hero, rules.Boss.monster);
        });
        return ResultCodes.Done;
    }

    /// <summary>By the list of calls, and by a link in the guild's chat.</summary>
    void Announce(Hero caller, SysBossFight boss)
    {
        // The boss's number is stored as text, and EndCalls finds the call by comparing that text,
        // so both must write it alike.
        Other<GuildCalls>().Post(caller, GuildHelp.DarkBoss, $"{boss.monster}");
        Other<Chat>().Say(caller, Chat.GuildChannel, $"Who is with me? [url=dark_help#{caller.Id}#{boss.monster}][FFE08A]{boss.name}[-][/url]", Guilds.Playing(Guilds.GuildOf(caller)));
    }

    bool IsFree(Hero mate) => mate.Temper == Temper.Accepts && Other<Teams>().Of(mate) == null && Other<Fighters>().DutyOf(mate) == null
        && !callers.ContainsKey(mate) && !helpers.ContainsKey(mate);

    bool HaveMateCall(Hero hero)
    {
        // Takes the last row that the hero's level allows and whose lair has no time of return,
        // which means that the boss stands.
        if (Guilds.Company(hero).FirstOrDefault(IsFree) is not { } mate
            || Bosses.LastOrDefault(boss => boss.enter <= hero.Level && Other<Lairs>().Of(BossRules.LairOf(boss.monster)).Returns == 0) is not { } boss) return false;
        // A call made at 1000 holds until 1600; as the checks ask for Until > now, it is over at
        // 1600 itself.
        callers[mate] = (boss.monster, World.Timestamp + SecondsOpen);
        Announce(mate, boss);
        return true;
    }

    /// <summary>That boss needs nobody any more; or only that caller does not.</summary>
    void EndCalls(SysBossFight boss, Hero? caller)
    {
        string number = $"{boss.monster}";
        Other<GuildCalls>().Finish(call => call.Help == GuildHelp.DarkBoss && call.Data.FirstOrDefault() == number && (caller == null || call.Caller == caller.Id));
        foreach (var (one, call) in callers.ToArray())
            if (call.Boss == boss.monster && (caller == null || caller == one)) callers.Remove(one);
        // Goes over a copy, since End takes pairs out of helpers.
        foreach (var (helper, help) in helpers.ToArray())
            if (help.Boss == boss.monster && (caller == null || caller == help.Helped)) End(helper);
    }

    // ---- helping

    Hero? HelpedBy(Hero hero) => helpers.TryGetValue(hero, out var help) ? help.Helped : null;

    /// <summary>
    /// Math.Min keeps the difference from going below 0, which the cast to byte would turn into a
    /// large number: 4 helps given still leave 0.
    /// </summary>
    byte HelpsLeft(Hero hero) => (byte)(HelpsADay - Math.Min(HelpsADay, hero.Today<Helped>().Times));
    /// <summary>
    /// Both the reward that is shown and the praise that is given read this, so they agree; without
    /// the row it is 0.
    /// </summary>
    uint Reputation => Rules.Row<SysMiscClient>(RewardOfHelp)?.num[0][1] ?? 0;
    List<PKeyValue> Reward => [new() { key = Money.Reputation, val = Reputation }];

    /// <summary>
    /// Either the caller is at that boss now, or its call from there has not run out; in the second
    /// case it need not be there yet.
    /// </summary>
    bool NeedsHelp(Hero caller, uint boss) => caller.Place?.Rules is DarkRules rules && rules.Boss.monster == boss
        || callers.TryGetValue(caller, out var call) && call.Boss == boss && call.Until > World.Timestamp;

    void SendOffer(Hero hero, Request_157_12 ask)
    {
        if (World.Heroes.Find(ask.assistId) is not { } caller || Rules.Row<SysBossFight>(ask.bossId) is not { group: BossHunts.Dark } boss) return;
        // The first reason that applies is told, so a call that is over hides that the hero is
        // busy or too weak.
        var offer = !Other<Fights>().IsGuildMate(hero, caller) || !NeedsHelp(caller, boss.monster) ? Offer.Over
            : HelpedBy(hero) != null ? Offer.Busy : hero.Level < boss.enter || !hero.HasOpen(Function) ? Offer.TooWeak : Offer.Open;
        hero.Send(Reply_157.write_157_12((byte)offer, caller.Id, caller.Name, boss.monster, HelpsLeft(hero), HelpsADay, Reward));
    }

    ushort Begin(Hero hero, Hero? helped, uint boss)
    {
        if (helped == null || helped == hero || !Other<Fights>().IsGuildMate(hero, helped)) return Refused.NoGuild;
        if (!NeedsHelp(helped, boss)) return Refused.Over;
        // Keeps help one step deep: if A helps B, B cannot help C, and nobody can help A. HelpedBy
        // therefore never has to be followed further. One hero may still have several helpers.
        if (HelpedBy(hero) != null || HelpedBy(helped) != null || helpers.Values.Any(help => help.Helped == hero)) return Refused.Busy;
        // The daily limit binds players only.
        if (!hero.IsWanderer && HelpsLeft(hero) == 0) return Refused.NoHelps;
        helpers[hero] = (helped, boss);
        Changed(hero, boss);
        return ResultCodes.Done;
    }

    void End(Hero hero)
    {
        // May be called for a hero who helps nobody: nothing is sent then. Forgetting the blows
        // makes a later pair earn its thanks anew.
        atWork.Remove(hero);
        if (helpers.Remove(hero, out var help)) Changed(hero, help.Boss);
    }

    void Count(Hero striker)
    {
        if (helpers.ContainsKey(striker)) atWork.Add(striker);
    }

    /// <summary>The helper hears of itself, and everybody at the boss of all pairs.</summary>
    void Changed(Hero hero, uint boss)
    {
        // Reads helpers, so the pair must be added or removed before this is called.
        SendHelp(hero);
        foreach (var place in Other<Maps>().Lively)
            if (place.Rules is DarkRules rules && rules.Boss.monster == boss) place.Send(Pairs(boss));
    }

    /// <summary>
    /// A flat list of two ids a pair, the helped one first: helpers 7 and 8 of hero 5 give 5, 7, 5,
    /// 8.
    /// </summary>
    ByteStream Pairs(uint boss) => Reply_157.write_157_14([.. helpers.Where(help => help.Value.Boss == boss).SelectMany(help => (ulong[])[help.Value.Helped.Id, help.Key.Id])]);

    void SendHelps(Hero hero) => hero.Send(Reply_157.write_157_7(HelpsLeft(hero), HelpsADay));

    void SendHelp(Hero hero)
    {
        bool helps = helpers.TryGetValue(hero, out var help);
        // Without a pair, help is the default value: its Boss is 0, but its Helped is null and
        // must not be touched.
        hero.Send(Reply_157.write_157_9(helps ? IsHelping : (byte)0, helps ? help.Helped.Id : 0, helps ? help.Helped.Name : "", help.Boss, Calls.Next(hero, CallKind.DarkBoss, SecondsBetweenCalls)));
    }

    /// <summary>A hero has come to a boss, and with it those who have called from there.</summary>
    void Join(Hero hero, DarkRules rules)
    {
        // Whoever comes to another boss than the one it promised to fight helps no longer. This
        // precedes the list of pairs below, which would otherwise be out of date.
        if (helpers.TryGetValue(hero, out var help) && help.Boss != rules.Boss.monster) End(hero);
        foreach (var (caller, call) in callers)
            if (call.Boss == rules.Boss.monster && caller.Place?.Rules != rules && call.Until > World.Timestamp) rules.Bring(caller);
        hero.Send(Pairs(rules.Boss.monster));
    }

    void Leave(Hero hero, DarkRules rules)
    {
        // End stops the help that the hero gives, EndCalls the help that it gets and its own
        // calls.
        End(hero);
        EndCalls(rules.Boss, hero);
    }

    void Thank(Hero hero, Hero helped, bool hasWon)
    {
        var seen = helped.Seen();
        // Only a win uses up one of the day's helps and earns reputation. The count is raised
        // before SendHelps, which reports what is left; a loss costs nothing and shows no reward.
        if (hasWon)
        {
            hero.Today<Helped>().Times++;
            Other<Renown>().Praise(hero, Reputation);
            SendHelps(hero);
        }
        hero.Send(Reply_157.write_157_11(hasWon ? Won : Lost, helped.Id, helped.Name, seen.sex, seen.job, seen.level, seen.vip, helped.Attributes.Power, seen.customIcon,
            hasWon ? Reward : []));
    }
}
