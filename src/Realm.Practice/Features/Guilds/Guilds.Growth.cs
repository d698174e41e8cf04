/*
 * Turns what heroes do into fund and activity for their guild, and lets the guild spend them on
 * levels, calls, salaries and boxes. RegisterGrowth ties game events and client requests to the
 * methods below; quests, dungeon wins and the console order all go through Contribute. Methods
 * that act for a hero check first and return a refusal code before they change anything, and the
 * handler sends that code back. Limits by day rest on counters in guild.Day and in the hero's
 * Deeds, while upgrades, blessings and calls wait for time stamps kept on the guild.
 */
namespace Realm.Practice.Features;

// What a guild earns and spends: fund, activity, upgrades, calls for members, salaries and gift boxes.
public sealed partial class Guilds
{
    const uint FundPrice = 4740, LongestUpgrade = 86400;
    /// <summary>
    /// CallCost comes out of the guild's fund, not the hero's purse, and is due once FreeCalls are
    /// used up.
    /// </summary>
    const uint SecondsBetweenBlessings = 1800, SecondsBetweenCalls = 120, CallCost = 200;
    const byte FreeCalls = 2, ForMembers = 1;
    /// <summary>A blessing takes away this part of what is left.</summary>
    const uint BlessedPart = 4;
    const int MostVictories = 5;
    /// <summary>What a wanderer brings its guild each day.</summary>
    const uint ShareOfFund = 100, ShareOfActivity = 20;

    /// <summary>A won team dungeon.</summary>
    static readonly (uint Merit, uint Fund, uint Activity) Victory = (60, 40, 20);
    const uint ActivityOfQuest = 10;

    void RegisterGrowth()
    {
        When<QuestDone>(done =>
        {
            // A quest with neither value gives no activity either; if one of them is above 0, the
            // fixed activity comes with it.
            if (done.Quest.guild_con > 0 || done.Quest.guild_exp > 0) Contribute(done.Hero, (uint)done.Quest.guild_con, (uint)done.Quest.guild_exp, ActivityOfQuest);
        });
        When<DungeonWon>(won =>
        {
            // The count is read before it goes up, so wins that find 0 to 4 are paid and the sixth
            // finds 5 and is not. The test of the rules stands first, so that other dungeons use
            // up none of the five.
            if (won.Place.Rules is TeamRules && won.Hero.Today<Deeds>().Victories++ < MostVictories)
                Contribute(won.Hero, Victory.Merit, Victory.Fund, Victory.Activity);
        });
        When<GoodsChanged>(changed =>
        {
            if (changed.GoodsId != Money.Merit) return;
            // Gains alone are added, so this is a total of merit earned and not a balance: after
            // earning 60 and spending 50 it has grown by 60.
            if (changed.Change > 0) changed.Hero.State<Standing>().Merit += (uint)changed.Change;
            changed.Hero.Send(Merits(changed.Hero));
        });
        On<Request_31_30>((hero, _) => hero.Send(Reply_31.write_31_30(hero.State<Standing>().Merit)));
        On<Request_31_38>((hero, _) => hero.Send(Merits(hero)));
        On<Request_31_49>((hero, _) =>
        {
            // Upgrade tells nobody, which leaves room to send the reply before Announce.
            ushort code = Upgrade(hero);
            hero.Send(Reply_31.write_31_49(code, Of(hero)?.UpgradeEnds ?? 0));
            // Its client has counted the level up already, and now hears it as it is.
            if (code == ResultCodes.Done) Announce(Of(hero)!);
        });
        On<Request_31_84>((hero, _) =>
        {
            ushort code = Bless(hero, GuildOf(hero));
            hero.Send(Reply_31.write_31_84(code, Of(hero)?.Blessable ?? 0, Of(hero)?.UpgradeEnds ?? 0));
        });
        On<Request_31_60>((hero, _) =>
        {
            ushort code = BuyFund(hero);
            hero.Send(Reply_31.write_31_60(code, Of(hero)?.Fund ?? 0));
            if (code == ResultCodes.Done) ShowRecord(Of(hero)!);
        });
        On<Request_31_79>((hero, _) =>
        {
            hero.Send(Reply_31.write_31_79(PaySalary(hero)));
            hero.Send(PersonalState(hero));
        });
        On<Request_31_21>(Call);
        On<Request_31_22>((hero, _) => hero.Send(Calls(Of(hero))));
        On<Request_31_45>((hero, _) => hero.Send(Welfare(hero)));
        On<Request_31_50>((hero, wish) =>
        {
            ushort code = GiveBox(hero, World.Heroes.Find(wish.roleId));
            hero.Send(Reply_31.write_31_50(code, wish.roleId, Of(hero) is { } guild ? BoxesLeft(guild) : (byte)0));
        });
        // Any other type, or a hero without a guild, gets an empty list.
        On<Request_31_53>((hero, wish) => hero.Send(Reply_31.write_31_53(wish.type, 1, 1,
            [.. wish.type == ForMembers && Of(hero) is { } guild ? MembersOf(guild.Id).Where(mate => MayGetBox(guild, mate)).Select(Record) : []])));
        // Guilds keep no beast: its function is closed.
        On<Request_31_63>((hero, _) => hero.Send(Reply_31.write_31_63()));
        // The level an offer asks for is measured against the guild's level, not the hero's: an
        // offer of level 3 is refused in a guild of level 2.
        Other<Shops>().Limit(ShopPages.Guild, (hero, offer) => Of(hero) is not { } guild ? Refused.NoGuild
            : guild.Level < offer.Level ? Refused.GuildTooSmall : ResultCodes.Done);
        Order("merit COUNT", "gives heroes merit, and their guild as much fund and activity", (hero, words) =>
            Contribute(hero, uint.Parse(words[0]), uint.Parse(words[0]), uint.Parse(words[0])));
    }

    // ---- earning

    /// <summary>A hero has done something for its guild: it earns merit, the guild fund, and both activity. Merit is paid also without a guild.</summary>
    public void Contribute(Hero hero, uint merit, uint fund, uint activity)
    {
        hero.Goods.Grant(new Goods(Money.Merit, merit));
        if (Of(hero) is not { } guild) return;
        // Activity is counted twice, for the hero and for the guild, because PaySalary asks for a
        // minimum of each.
        hero.Today<Deeds>().Activity += activity;
        (guild.Fund, guild.Day.Activity) = (Sum(guild.Fund, fund), Sum(guild.Day.Activity, activity));
        ShowRecord(guild);
        hero.Send(PersonalState(hero));

        // Adds in 64 bits and stops at the highest uint, so that a very rich guild does not wrap
        // round to a small fund.
        static uint Sum(uint a, uint b) => (uint)Math.Min((ulong)a + b, uint.MaxValue);
    }

    ushort BuyFund(Hero hero)
    {
        if (Of(hero) is not { } guild) return Refused.NoGuild;
        if (guild.Id == GuildRoster.Open) return Refused.IsOpenToAll;
        // The first number is the price in diamonds, the second the fund it buys. The diamonds are
        // taken first, so a failed payment leaves the fund as it was.
        uint[] terms = Rules.Row<SysPriceVo>(FundPrice)!.diam;
        ushort code = hero.Goods.Take(new Goods(Money.Diamonds, terms[0]));
        if (code != ResultCodes.Done) return code;
        guild.Fund += terms[1];
        Log(guild, GuildNews.Fund, hero.Name, "", terms[1]);
        return code;
    }

    void PayUpkeep(Guild guild)
    {
        uint upkeep = RowOf(guild).consume_fund;
        // Must be decided before the fund is reduced. With a fund of 300 and an upkeep of 500 the
        // guild is broke and left with 0; with exactly 500 it pays, also ends at 0, and is not
        // broke. While the mark stands, PaySalary refuses.
        guild.Day.IsBroke = guild.Fund < upkeep;
        guild.Fund -= Math.Min(guild.Fund, upkeep);
        Log(guild, guild.Day.IsBroke ? GuildNews.IsBroke : GuildNews.PaidUpkeep);
    }

    /// <summary>Once a day, whatever guild it belongs to by then. Those who are never met only fill the list.</summary>
    static void BringShare(Guild guild, Hero wanderer)
    {
        if (!wanderer.IsWanderer || wanderer.Temper == Temper.Elsewhere || wanderer.Today<Deeds>().Activity > 0) return;
        // This is also the mark that the share was brought: the check above turns away a wanderer
        // with any activity today, so a second call adds nothing.
        wanderer.Today<Deeds>().Activity = ShareOfActivity;
        guild.Fund += ShareOfFund;
        guild.Day.Activity += ShareOfActivity;
    }

    // ---- upgrades

    ushort Upgrade(Hero hero)
    {
        if (Of(hero) is not { } guild) return Refused.NoGuild;
        // Whoever may admit members may also upgrade.
        return MayAdmit(hero) ? Grow(guild) : Refused.NoRight;
    }

    /// <summary>
    /// Looks at the guild alone, so the caller has to check the hero's right first and call
    /// Announce after success. The level rises at once; UpgradeEnds then holds back the next
    /// upgrade, and not this one.
    /// </summary>
    ushort Grow(Guild guild)
    {
        // No row for the next level means that the guild is at the top.
        if (Rules.Row<SysGuildLevelVo>((uint)guild.Level + 1) == null) return Refused.Highest;
        if (World.IsAhead(guild.UpgradeEnds, LongestUpgrade)) return Refused.IsGrowing;
        // Read before the level goes up, so cost and time both come from the row of the level the
        // guild is leaving.
        var row = RowOf(guild);
        if (guild.Fund < row.need_fund) return Refused.NoFund;
        guild.Fund -= (uint)row.need_fund;
        guild.Level++;
        guild.UpgradeEnds = World.Timestamp + row.time;
        Log(guild, GuildNews.Grown, "", "", guild.Level);
        return ResultCodes.Done;
    }

    void Announce(Guild guild)
    {
        ShowRecord(guild);
        ShowStates(guild);
        World.Tell(new GuildGrown(guild.Id));
    }

    /// <summary>It brings the next upgrade nearer.</summary>
    public ushort Bless(Hero hero, ulong id)
    {
        if (Find(id) is not { } guild) return Refused.NoGuild;
        if (PostOf(hero) != GuildPost.Saintess) return Refused.NoRight;
        if (!World.IsAhead(guild.UpgradeEnds, LongestUpgrade)) return Refused.NotGrowing;
        if (World.IsAhead(guild.Blessable, SecondsBetweenBlessings)) return Refused.Blessed;
        // With 3600 seconds left, 900 are taken off and 2700 remain; below 4 seconds the division
        // gives 0. The numbers are unsigned, so the subtraction relies on the check above that the
        // upgrade still runs.
        guild.UpgradeEnds -= (guild.UpgradeEnds - World.Timestamp) / BlessedPart;
        // The pause belongs to the guild, so it holds for whoever is Saintess next, too.
        guild.Blessable = World.Timestamp + SecondsBetweenBlessings;
        Log(guild, GuildNews.Blessed, hero.Name);
        ShowStates(guild);
        return ResultCodes.Done;
    }

    // ---- salaries

    ushort PaySalary(Hero hero)
    {
        if (Of(hero) is not { } guild) return Refused.NoGuild;
        byte post = PostOf(hero);
        // Plain members have no salary. Posts above 9 are paid by row 6, so post 12 gets the same
        // as post 6.
        if (post == GuildPost.Member || Rules.Row<SysGuildPosition>(post <= 9 ? post : 6u) is not { } row) return Refused.NoSalary;
        var own = hero.State<Standing>();
        if (!World.IsOver(own.PaidOn)) return Refused.PaidToday;
        if (guild.Day.IsBroke) return Refused.IsBroke;
        if (hero.Today<Deeds>().Activity < row.personal || guild.Day.Activity < row.family) return Refused.TooIdle;
        ushort code = hero.Goods.Give(Rules.Drop((uint)row.reward));
        // Marked as paid after the goods have been given, so a hero who could not receive them can
        // ask again the same day.
        if (code == ResultCodes.Done) own.PaidOn = World.Day;
        return code;
    }

    // ---- calls for members

    ByteStream Calls(Guild? guild)
    {
        // Day.Calls goes on counting past the free ones, so after three calls 2 - 3 would be -1,
        // and Max makes it 0.
        int free = guild == null ? 0 : Math.Max(FreeCalls - guild.Day.Calls, 0);
        // Clients take the cost off the fund also for a free call.
        return Reply_31.write_31_22((byte)free, free > 0 ? 0 : CallCost);
    }

    void Call(Hero hero, Request_31_21 wish)
    {
        // Without a free call left, the fund must hold the whole cost; this keeps the subtraction
        // below from wrapping under zero.
        ushort code = Of(hero) is not { } guild ? Refused.NoGuild
            : guild.Id == GuildRoster.Open ? Refused.IsOpenToAll
            : !MayAdmit(hero) ? Refused.NoRight
            : World.IsAhead(guild.NextCall, SecondsBetweenCalls) ? Refused.CalledJustNow
            : guild.Day.Calls >= FreeCalls && guild.Fund < CallCost ? Refused.NoFund
            : ResultCodes.Done;
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_31.write_31_21(code, 0, "", 0, 0, 0, 0, 0, "", 0));
            return;
        }
        // Done is reached only with a guild, so this cannot be null.
        guild = Of(hero)!;
        // Compared before the count goes up: calls that find 0 or 1 are free, and the third finds
        // 2 and costs 200.
        if (guild.Day.Calls >= FreeCalls) guild.Fund -= CallCost;
        guild.Day.Calls++;
        guild.NextCall = World.Timestamp + SecondsBetweenCalls;
        var seen = hero.Seen();
        var call = Reply_31.write_31_21(ResultCodes.Done, hero.Id, hero.Name, seen.sex, seen.job, hero.Level, seen.vip, guild.Id, guild.Title, seen.turnLvl);
        foreach (var listener in World.Heroes.Playing) listener.Send(call);
        // Sent after the count and the fund have changed, so members see what is left now.
        foreach (var mate in Playing(guild.Id)) mate.Send(Calls(guild));
        ShowRecord(guild);
        ShowStates(guild);
        World.Tell(new GuildCalled(guild.Id));
    }

    // ---- gift boxes

    byte BoxesOf(Guild guild) => guild.Id == GuildRoster.Open ? (byte)0 : (byte)(guild.Level + 2);
    /// <summary>
    /// A guild of level 3 has 5 boxes, and with 4 given 1 is left. Max stops at 0, since a negative
    /// number would turn into a large byte.
    /// </summary>
    byte BoxesLeft(Guild guild) => (byte)Math.Max(BoxesOf(guild) - guild.Day.Boxes.Count, 0);
    /// <summary>
    /// The hero's own mark goes with it into another guild, so changing guilds brings no second box
    /// that day. Somebody who is not in the guild at all would pass the test of the post, so
    /// GiveBox checks membership before it asks here.
    /// </summary>
    static bool MayGetBox(Guild guild, Hero mate) => !mate.Today<Deeds>().HadBox && !guild.Day.Boxes.Contains(mate.Id) && guild.Find(mate.Id)?.Post != GuildPost.Leader;

    ByteStream Welfare(Hero hero) => Of(hero) is { } guild
        ? Reply_31.write_31_45(false, 0, 0, BoxesLeft(guild), BoxesOf(guild), 0, 0, 0) : Reply_31.write_31_45(false, 0, 0, 0, 0, 0, 0, 0);

    ushort GiveBox(Hero hero, Hero? other)
    {
        // Leads gives either a refusal, which is passed on, or Done together with the guild.
        if (Leads(hero, out var guild) is not ResultCodes.Done and var code) return code;
        if (other == null || guild!.Find(other.Id) == null || other == hero) return Refused.NotMember;
        if (!MayGetBox(guild, other)) return Refused.HadBox;
        if (BoxesLeft(guild) == 0) return Refused.NoBox;
        // Both marks are needed: the guild's list uses up one of its boxes, and the hero's mark
        // bars it from another.
        guild.Day.Boxes.Add(other.Id);
        other.Today<Deeds>().HadBox = true;
        // A wanderer uses up a box like anyone else, but gets no mail and so no goods from it.
        if (!other.IsWanderer)
            Other<Mail>().Send(other, "A box from your guild", $"Dear {Mail.Name(other)},|this is from all of us. Thank you for what you do!|{Mail.Name(hero)}, {Mail.Literal(guild.Name)}",
                Rules.Drop(BoxDrop));
        World.Tell(new BoxGiven(hero, other));
        return ResultCodes.Done;
    }

    const uint BoxDrop = 31050;
}

/// <summary>An upgrade has begun.</summary>
public sealed record GuildGrown(ulong Guild) : WorldEvent;

/// <summary>A guild has called for members.</summary>
public sealed record GuildCalled(ulong Guild) : WorldEvent;

/// <summary>
/// A box has been given by the leader, Hero, to the member To. It is told for wanderers too,
/// although no mail went out to them.
/// </summary>
public sealed record BoxGiven(Hero Hero, Hero To) : WorldEvent;
