namespace Realm.Practice.Features;

// What clients are told of guilds, and what they ask for.
public sealed partial class Guilds
{
    const int OnAPage = 8;
    const int HoursAway = 40;
    const uint ThreeDays = 3 * 86400;

    void RegisterRecords()
    {
        On<Request_31_6>((hero, wish) =>
        {
            // Who has no guild asks, too, and needs no answer.
            if (Find(wish.guildId) is { } guild) hero.Send(Reply_31.write_31_6(ResultCodes.Done, Record(guild, hero), Details(guild)));
            else if (wish.guildId != 0) hero.Send(Reply_31.write_31_6(Refused.Gone, new(), new()));
        });
        On<Request_31_7>((hero, wish) => hero.Send(Find(wish.guildId) is { } guild ? MemberList(guild)
            : Reply_31.write_31_7(wish.guildId == 0 ? Refused.NoGuild : Refused.Gone, wish.guildId, 0, 0, [])));
        On<Request_31_8>((hero, wish) =>
        {
            PGuildBase[][] pages = [.. Listed().Select(guild => Record(guild, hero)).Chunk(OnAPage)];
            hero.Send(Reply_31.write_31_8(ResultCodes.Done, wish.page, (ushort)pages.Length, [.. pages.ElementAtOrDefault(wish.page - 1) ?? []]));
        });
        On<Request_31_9>((hero, wish) => hero.Send(Reply_31.write_31_9(ResultCodes.Done,
            [.. Listed().Where(guild => Has(guild.Name, wish.guildName)).Select(guild => Record(guild, hero))])));
        On<Request_31_10>((hero, wish) => hero.Send(Reply_31.write_31_10(ResultCodes.Done,
            [.. Listed().Where(guild => LeaderOf(guild) is { } leader && Has(leader.Name, wish.ownerName)).Select(guild => Record(guild, hero))])));
        On<Request_31_20>((hero, wish) => hero.Send(Find(wish.guildId) is { } guild ? Reply_31.write_31_20(ResultCodes.Done, Record(guild, hero))
            : Reply_31.write_31_20(Refused.Gone, new())));
        On<Request_31_15>((hero, _) =>
            hero.Send(Reply_31.write_31_15(1, 1, [.. (World.State<Logs>().GetValueOrDefault(GuildOf(hero)) ?? []).Where(IsRecent)])));
        On<Request_31_81>((hero, _) => hero.Send(PersonalState(hero)));

        static bool Has(string name, string wanted) => wanted != "" && name.Contains(wanted, StringComparison.OrdinalIgnoreCase);
    }

    Hero? LeaderOf(Guild guild) => guild.Holder(GuildPost.Leader) is { } leader ? World.Heroes.Find(leader.Id) : null;

    /// <summary>First the one that takes everybody, then those of players, then the others, the greatest first.</summary>
    IEnumerable<Guild> Listed() => AllGuilds.OrderBy(guild => guild.Id != GuildRoster.Open).ThenBy(guild => !IsFounded(guild)).ThenByDescending(guild => guild.Level);

    PGuildBase Record(Guild guild, Hero? asker = null) => new()
    {
        id = guild.Id, name = guild.Name, notice = guild.Notice, lvl = guild.Level, createTime = guild.Created, icon = guild.Flag,
        ownerId = LeaderOf(guild)?.Id ?? 0, ownerName = LeaderOf(guild)?.Name ?? "", fpGrade = GradeOf(guild),
        memberNum = (byte)Math.Min(guild.Members.Count, byte.MaxValue), maxMemberNum = Places(guild),
        isApply = asker != null && guild.Applicants.Exists(applicant => applicant.Id == asker.Id),
    };

    /// <summary>S, A, B and C.</summary>
    static uint GradeOf(Guild guild) => guild.Level switch { >= 8 => 1, >= 6 => 2, >= 4 => 3, _ => 4 };

    PGuildOtherInfo Details(Guild guild)
    {
        Hero[] members = [.. MembersOf(guild.Id)];
        return new()
        {
            fund = guild.Fund, activeValue = guild.Day.Activity, onlineNum = (byte)members.Count(member => member.IsOnline),
            lvlLimit = guild.LeastLevel, autoAcceptStudent = guild.LetsStudentsIn, creatorName = guild.Founder,
            applyAutoData = guild.LeastPower, applyAutoFlag = guild.LetsIn ? (byte)1 : (byte)0, fightPoint = PowerOf(members),
        };
    }

    static ulong PowerOf(IEnumerable<Hero> members) => members.Aggregate(0ul, (sum, member) => sum + member.Attributes.Power);

    /// <summary>Always all of them: each list takes the place of the one before.</summary>
    ByteStream MemberList(Guild guild) => Reply_31.write_31_7(ResultCodes.Done, guild.Id, 1, 1, [.. MembersOf(guild.Id).Select(Record)]);

    PGuildMember Record(Hero hero)
    {
        var seen = hero.Seen();
        return new()
        {
            id = hero.Id, name = hero.Name, lvl = hero.Level, job = seen.job, sex = seen.sex, vip = seen.vip, turnLvl = seen.turnLvl,
            fightPointTitle = seen.fightPointTitle, position = PostOf(hero), customIcon = seen.customIcon, fightPoint = hero.Attributes.Power,
            devotion = hero.Goods.Count(Money.Merit), totalDevotion = hero.State<Standing>().Merit, liveness = hero.Today<Deeds>().Activity,
            lastLogoutTime = hero.IsOnline ? 0 : LastSeen(hero),
        };
    }

    /// <summary>Those who are never met were here at odd hours, too.</summary>
    uint LastSeen(Hero hero) => hero.Temper == Temper.Elsewhere ? World.Timestamp - (uint)(hero.Id * 7 % HoursAway + 1) * 3600 : hero.Character.LastSeen;

    IEnumerable<PRank> Ranking() => AllGuilds.Select(guild => (Guild: guild, Leader: LeaderOf(guild), Power: PowerOf(MembersOf(guild.Id))))
        .Where(one => one.Leader != null).OrderByDescending(one => one.Power).Select(one =>
        {
            var row = Rankings.Row(one.Leader!, one.Power, one.Guild.Flag);
            row.classify = one.Guild.Name;
            return row;
        });

    // ---- a member's own standing

    sealed class Standing
    {
        /// <summary>All merit that it has ever earned.</summary>
        public uint Merit { get; set; }
        /// <summary>The day on which it took its last salary.</summary>
        public int PaidOn { get; set; }
        /// <summary>From when on it may join another guild.</summary>
        public uint MayJoin { get; set; }
    }

    sealed class Deeds
    {
        public uint Activity { get; set; }
        public int Victories { get; set; }
        public bool WasAdvised { get; set; }
        /// <summary>It has had a gift box, from whatever guild.</summary>
        public bool HadBox { get; set; }
    }

    /// <summary>Entries of 31/81 that other features know.</summary>
    readonly List<(uint Key, Func<Hero, uint> Value)> states = [];

    /// <summary>Adds an entry to what a member is told of itself, 31/81: key 1 says whether it may still sign in today.</summary>
    public void AddState(uint key, Func<Hero, uint> value) => states.Add((key, value));

    uint Midnight => (uint)new DateTimeOffset(World.Now.Date.AddDays(1), World.Now.Offset).ToUnixTimeSeconds();

    public ByteStream PersonalState(Hero hero)
    {
        var own = hero.State<Standing>();
        List<PKeyValue> entries = [new() { key = 11, val = World.IsAhead(own.MayJoin, SecondsToJoin) ? own.MayJoin : 0 }];
        if (Of(hero) is { } guild)
        {
            Add(3, MayTakeLead(hero, guild) ? 1u : 0);
            Add(4, World.IsAhead(guild.UpgradeEnds, LongestUpgrade) ? guild.UpgradeEnds : 0);
            Add(5, World.IsAhead(guild.Blessable, SecondsBetweenBlessings) ? guild.Blessable : 0);
            Add(6, own.PaidOn == World.Day ? Midnight : 0);
            Add(7, hero.Today<Deeds>().Activity);
            Add(8, World.IsAhead(guild.NextCall, SecondsBetweenCalls) ? guild.NextCall : 0);
            // Never 0, or everybody might ask for the lead.
            Add(9, LeadIsFree(guild));
            Add(10, Midnight);
            Add(12, guild.Day.Activity);
        }
        foreach (var (key, value) in states) Add(key, value(hero));
        return Reply_31.write_31_81(entries);

        void Add(uint key, uint value) => entries.Add(new() { key = key, val = value });
    }

    void ShowStates(Guild guild)
    {
        foreach (var mate in Playing(guild.Id)) mate.Send(PersonalState(mate));
    }

    // ---- sign-in

    void Welcome(Hero hero)
    {
        hero.Send(Reply_31.write_31_73(FoundedCount));
        hero.Send(Merits(hero));
        if (Of(hero) is not { } guild) return;
        ShowMembers(guild.Id);
        TellOfApplicants(hero);
        // Alone among people who never come, one is better off elsewhere.
        if (IsFounded(guild) || hero.Today<Deeds>().WasAdvised || MembersOf(guild.Id).Any(mate => mate != hero && (mate.IsOnline || !mate.IsWanderer))) return;
        hero.Today<Deeds>().WasAdvised = true;
        hero.Send(Reply_31.write_31_85());
    }

    uint FoundedCount => (uint)AllGuilds.Count(IsFounded);

    /// <summary>The first ones of players cost nothing, so their clients need the count.</summary>
    void TellNumber()
    {
        foreach (var hero in World.Heroes.Playing) hero.Send(Reply_31.write_31_73(FoundedCount));
    }

    static ByteStream Merits(Hero hero) => Reply_31.write_31_38(hero.Goods.Count(Money.Merit), hero.State<Standing>().Merit);
}
