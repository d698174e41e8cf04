/*
 * Handles how heroes found, close, join and leave guilds, and how officers deal with applicants.
 * RegisterMembership binds each request to a method that checks it and returns a result code,
 * which goes back to the client. Found and the Apply methods only decide and record; entry itself
 * runs through Join, and departure through Remove or End, which also update the seats and tell the
 * members. An application stays in the guild's Applicants until Decide settles it, Join clears it
 * or newer ones push it out.
 */
using System.Globalization;

namespace Realm.Practice.Features;

// Founding a guild, applying to one, letting people in, and leaving.
public sealed partial class Guilds
{
    /// <summary>
    /// Goes to Rules.Price together with the number of players' guilds, so what a founder pays
    /// depends on how many there are at that moment.
    /// </summary>
    const uint FoundingPrice = 3100;
    /// <summary>Who leaves a guild waits a little before joining the next.</summary>
    const uint SecondsToJoin = 600;
    /// <summary>
    /// Both name limits are inclusive and count after trimming. A 51st application pushes out the
    /// oldest one.
    /// </summary>
    const int ShortestName = 2, LongestName = 15, LongestNotice = 200, MostApplicants = 50;
    /// <summary>
    /// Highest values of the parts that IsFlag reads out of a flag number; each part counts from 1.
    /// </summary>
    const uint Shapes = 10, Colours = 8, Emblems = 10;

    void RegisterMembership()
    {
        On<Request_31_1>((hero, wish) =>
        {
            ushort code = Found(hero, wish);
            // Join has filled the seat by now, so GuildOf gives the new guild. After a refusal it
            // gives the guild that the hero already had, or 0.
            hero.Send(Reply_31.write_31_1(code, GuildOf(hero)));
            if (code == ResultCodes.Done) TellNumber();
        });
        On<Request_31_2>((hero, _) =>
        {
            // Read before End empties the seats; afterwards GuildOf would give 0 and the reply
            // would name no guild.
            ulong id = GuildOf(hero);
            ushort code = Leads(hero, out var guild);
            if (code == ResultCodes.Done) End(guild!);
            hero.Send(Reply_31.write_31_2(code, id));
        });
        On<Request_31_4>((hero, _) => Leave(hero));
        On<Request_31_11>((hero, wish) =>
        {
            var guild = Find(wish.guildId);
            ushort code = Apply(hero, guild, out bool isTaken);
            // Its client first learns that it has applied.
            hero.Send(Reply_31.write_31_11(code, wish.guildId));
            if (isTaken) Join(guild!, hero);
        });
        On<Request_31_44>(ApplyToMany);
        On<Request_31_12>((hero, _) =>
        {
            bool may = MayAdmit(hero);
            hero.Send(Reply_31.write_31_12(may ? ResultCodes.Done : Refused.NoRight, may ? Applicants(Of(hero)!) : []));
        });
        On<Request_31_13>((hero, wish) =>
        {
            ushort code = Decide(hero, wish.roleId, wish.result);
            hero.Send(Reply_31.write_31_13(wish.roleId, World.Heroes.Find(wish.roleId)?.Name ?? "", wish.result, code));
            // Its client has dropped the applicant in any case.
            if (code != ResultCodes.Done && MayAdmit(hero)) hero.Send(Reply_31.write_31_12(ResultCodes.Done, Applicants(Of(hero)!)));
        });
        On<Request_31_54>((hero, _) =>
        {
            ushort code = MayAdmit(hero) ? ResultCodes.Done : Refused.NoRight;
            // Works on a copy, because Decide removes entries from this very list and changing a
            // list while it is enumerated throws.
            if (code == ResultCodes.Done)
                foreach (var applicant in Of(hero)!.Applicants.ToArray()) Decide(hero, applicant.Id, false);
            hero.Send(Reply_31.write_31_54(code));
        });
        On<Request_31_17>((hero, wish) =>
        {
            // Without the right nothing changes, but the reply goes out all the same.
            if (MayAdmit(hero) && Of(hero) is { } guild)
            {
                (guild.LeastLevel, guild.LetsStudentsIn) = (wish.lvlLimit, wish.autoAcceptStudent);
                ShowRecord(guild);
            }
            hero.Send(Reply_31.write_31_17());
        });
        On<Request_31_74>((hero, wish) =>
        {
            if (Of(hero) is not { } guild) return;
            // An Elder may decide about applicants, but not set this. The reply reads the stored
            // values, so whoever lacks the right gets the unchanged settings back.
            if (PostOf(hero) is GuildPost.Leader or GuildPost.Deputy)
            {
                guild.LetsIn = wish.flag == 1;
                // Switching it off leaves the last threshold stored.
                if (guild.LetsIn) guild.LeastPower = wish.data;
                ShowRecord(guild);
            }
            hero.Send(Reply_31.write_31_74(guild.LeastPower, guild.LetsIn ? (byte)1 : (byte)0));
        });
    }

    // ---- founding and leaving

    ushort Found(Hero hero, Request_31_1 wish)
    {
        string name = wish.name.Trim();
        // The first failing check gives the code. Payment stands last, so a bad flag, name or
        // notice costs nothing; it counts the guilds before this one is added, so the very first
        // founder pays the price for 0.
        ushort code = !hero.HasOpen(Function) ? Refused.IsClosed
            : GuildOf(hero) != 0 ? Refused.HasGuild
            : !IsFlag(wish.icon) ? ResultCodes.NotOffered
            : CheckName(name) is not ResultCodes.Done and var bad ? bad
            : wish.announcement.Length > LongestNotice ? Refused.BadNotice
            : hero.Goods.Take(Rules.Price(FoundingPrice, (int)FoundedCount));
        if (code != ResultCodes.Done) return code;
        var roll = World.State<Roll>();
        // LastId starts at 20000, so the first guild gets 20001, the lowest number that IsFounded
        // accepts. Day is set at once, because BeginDay takes 0 for a guild's first day and skips
        // the upkeep.
        Guild guild = new()
        {
            Id = ++roll.LastId, Name = name, Flag = wish.icon, Notice = wish.announcement, Founder = hero.Name, Created = World.Timestamp,
            Day = new() { Day = World.Day },
        };
        // Must come before Join, which sends the member list and the personal state; both look the
        // guild up in the roll by its number.
        roll.All.Add(guild.Id, guild);
        Join(guild, hero, GuildPost.Leader);
        World.Tell(new GuildFounded(hero, guild.Id));
        return code;
    }

    /// <summary>
    /// Reads a flag as shape, colour, emblem and second colour, two decimal digits each. 3050208
    /// gives 3, 5, 2 and 8 and passes; 3050209 fails, as its last part is above 8.
    /// </summary>
    static bool IsFlag(uint flag) => flag / 1_000_000 is >= 1 and <= Shapes && flag / 10_000 % 100 is >= 1 and <= Colours
        && flag / 100 % 100 is >= 1 and <= Emblems && flag % 100 is >= 1 and <= Colours;

    /// <summary>A "#" parts flag and name.</summary>
    ushort CheckName(string name) =>
        name.Length is < ShortestName or > LongestName || name.Contains('#') || !Array.TrueForAll(name.ToCharArray(), IsSeen) ? Refused.BadName
        : AllGuilds.Any(guild => string.Equals(guild.Name, name, StringComparison.OrdinalIgnoreCase)) ? Refused.NameTaken
        : ResultCodes.Done;

    /// <summary>
    /// The plain space is the one separator allowed; a no-break space or a zero-width character
    /// would make two names look alike. Halves of a surrogate pair pass, so such a symbol takes two
    /// of the name's characters.
    /// </summary>
    static bool IsSeen(char letter) => letter == ' ' || char.GetUnicodeCategory(letter)
        is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned
            or UnicodeCategory.SpaceSeparator or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator);

    public void Leave(Hero hero)
    {
        ulong id = GuildOf(hero);
        if (Of(hero) is { } guild)
        {
            // Leaving the guild that takes everybody costs no wait. Being expelled or losing the
            // guild through End sets none either, as those ways do not pass here.
            if (id != GuildRoster.Open) hero.State<Standing>().MayJoin = World.Timestamp + SecondsToJoin;
            Remove(guild, hero.Id, null);
        }
        hero.Send(Reply_31.write_31_4(id == 0 ? Refused.NoGuild : ResultCodes.Done, id));
        // Sent last, so that key 11 carries the new waiting time and the entries about the guild
        // are gone.
        hero.Send(PersonalState(hero));
    }

    // ---- applying

    /// <summary>A wanderer would like to join.</summary>
    public ushort Apply(Hero hero, ulong id)
    {
        var guild = Find(id);
        ushort code = Apply(hero, guild, out bool isTaken);
        if (isTaken) Join(guild!, hero);
        return code;
    }

    /// <param name="isTaken">The guild takes the hero at once.</param>
    ushort Apply(Hero hero, Guild? guild, out bool isTaken)
    {
        isTaken = false;
        // Wanderers may apply without having the function open.
        if (!hero.HasOpen(Function) && !hero.IsWanderer) return Refused.IsClosed;
        if (guild == null) return Refused.Gone;
        if (GuildOf(hero) != 0) return Refused.HasGuild;
        if (IsFull(guild)) return Refused.Full;
        // Stands after the checks for a present guild and free places, which hold here too, but
        // before those for waiting time, level and power, which do not.
        if (guild.Id == GuildRoster.Open)
        {
            isTaken = true;
            return ResultCodes.Done;
        }
        if (World.IsAhead(hero.State<Standing>().MayJoin, SecondsToJoin)) return Refused.TooSoon;
        if (hero.Level < guild.LeastLevel) return Refused.LevelTooLow;
        // With LeastPower 5000, a hero of 5000 is taken at once. One of 4999 is refused by a
        // roster guild, but waits as an applicant in a player's guild. With LetsIn off, heroes
        // wait whatever their power.
        if (guild.LetsIn && hero.Attributes.Power >= guild.LeastPower)
        {
            isTaken = true;
            return ResultCodes.Done;
        }
        // Nobody there reads applications.
        if (guild.LetsIn && !IsFounded(guild)) return Refused.TooWeak;
        // Applying again succeeds without a second entry, and without telling the officers or
        // asking the leader once more.
        if (!guild.Applicants.Exists(applicant => applicant.Id == hero.Id)) WaitFor(guild, hero);
        return ResultCodes.Done;
    }

    void WaitFor(Guild guild, Hero hero)
    {
        if (guild.Applicants.Count >= MostApplicants) guild.Applicants.RemoveAt(0);
        guild.Applicants.Add(new(hero.Id, World.Timestamp));
        foreach (var mate in Playing(guild.Id).Where(HearsOfApplicants)) mate.Send(Reply_31.write_31_67());
        // The answer looks the guild up again by number, so one that comes after the guild has
        // ended or the application was settled does nothing. Decide then checks the leader's right
        // anew.
        ulong id = guild.Id;
        if (LeaderOf(guild) is { } leader)
            leader.Ask(yes =>
            {
                if (Find(id)?.Applicants.Exists(applicant => applicant.Id == hero.Id) == true) Decide(leader, hero.Id, yes);
            });
    }

    /// <summary>Without a choice of its own, the hero joins the guild that takes everybody; its number tells the client that it did.</summary>
    void ApplyToMany(Hero hero, Request_31_44 wish)
    {
        bool chooses = wish.ids.Count > 0;
        List<uint> applied = [];
        Guild? taking = null;
        ushort code = ResultCodes.Done;
        // Distinct comes before Take, so repeated numbers do not use up the eight places.
        foreach (uint id in chooses ? wish.ids.Distinct().Take(OnAPage) : [(uint)GuildRoster.Open])
        {
            // Nobody joins inside the loop; otherwise the guilds after the first taker would all
            // answer HasGuild.
            ushort answer = Apply(hero, Find(id), out bool isTaken);
            if (answer != ResultCodes.Done)
            {
                // A refusal counts only while nothing has succeeded, and the last one wins. If A
                // refuses, B lets wait, and C and D would take the hero, the code is Done, the
                // list holds B, C and D, and the hero joins C.
                if (applied.Count == 0) code = answer;
                continue;
            }
            (code, taking) = (ResultCodes.Done, taking ?? (isTaken ? Find(id) : null));
            applied.Add(id);
        }
        hero.Send(Reply_31.write_31_44(code, applied));
        if (taking != null) Join(taking, hero);
    }

    // ---- letting people in

    bool MayAdmit(Hero hero) => PostOf(hero) is GuildPost.Leader or GuildPost.Deputy or GuildPost.Elder;
    /// <summary>Only their clients open the list of applicants; others would keep a red dot for good.</summary>
    bool HearsOfApplicants(Hero hero) => PostOf(hero) is GuildPost.Leader or GuildPost.Deputy;

    /// <summary>They may have asked before this one decided about them.</summary>
    void TellOfApplicants(Hero hero)
    {
        if (HearsOfApplicants(hero) && Of(hero)?.Applicants.Count > 0) hero.Send(Reply_31.write_31_67());
    }

    /// <summary>
    /// Applicants whose hero is no longer found are left out. Name, level and looks are those of
    /// now; only the time comes from the application.
    /// </summary>
    List<PGuildApplyMember> Applicants(Guild guild) =>
    [
        .. from applicant in guild.Applicants
            let hero = World.Heroes.Find(applicant.Id)
            where hero != null
            let seen = hero.Seen()
            select new PGuildApplyMember
            {
                id = hero.Id, name = hero.Name, lvl = hero.Level, sex = seen.sex, job = seen.job, vip = seen.vip,
                fightPointTitle = seen.fightPointTitle, turnLvl = seen.turnLvl, time = applicant.Time,
            },
    ];

    void ShowApplicants(Guild guild)
    {
        foreach (var mate in Playing(guild.Id).Where(MayAdmit)) mate.Send(Reply_31.write_31_12(ResultCodes.Done, Applicants(guild)));
    }

    ushort Decide(Hero hero, ulong id, bool yes)
    {
        if (!MayAdmit(hero)) return Refused.NoRight;
        var guild = Of(hero)!;
        if (!guild.Applicants.Exists(one => one.Id == id) || World.Heroes.Find(id) is not { } applicant) return Refused.TooLate;
        // Only a yes needs a free place. The application stays on the list, so it can be accepted
        // later or turned down now.
        if (yes && IsFull(guild)) return Refused.Full;
        // Join removes the hero's applications from all guilds and informs it, so neither is done
        // here.
        if (yes) Join(guild, applicant);
        else
        {
            guild.Applicants.RemoveAll(one => one.Id == id);
            Inform(applicant, $"{Mail.Literal(guild.Name)} has turned down your application.");
        }
        // The others who decide hear that this is settled.
        foreach (var mate in Playing(guild.Id).Where(mate => mate != hero && MayAdmit(mate)))
            mate.Send(Reply_31.write_31_12(ResultCodes.Done, Applicants(guild)));
        return ResultCodes.Done;
    }
}

/// <summary>A player has founded a guild.</summary>
public sealed record GuildFounded(Hero Hero, ulong Guild) : WorldEvent;
