namespace Realm.Practice.Features;

/// <summary>
/// The guilds: who belongs to which, in what post, and what everybody is told of it. Heroes and wanderers are members alike. How one joins,
/// who may do what, and what a guild owns stand in files of their own.
/// </summary>
public sealed partial class Guilds : PracticeFeature
{
    public static class Refused
    {
        public const ushort NoGuild = 43101, HasGuild = 43102, NoRight = 43103, Gone = 43104, Full = 43105, TooWeak = 43106, TooSoon = 43107,
            BadName = 43108, NameTaken = 43109, TooLate = 43111, NotMember = 43112, PostIsClosed = 43113, OnlyWomen = 43114, Highest = 43115,
            IsGrowing = 43116, NoFund = 43117, NotGrowing = 43118, Blessed = 43119, NoSalary = 43120, PaidToday = 43121, TooIdle = 43122,
            IsBroke = 43123, NoBox = 43124, HadBox = 43125, CalledJustNow = 43126, LeaderIsHere = 43127, GuildTooSmall = 43128,
            IsOpenToAll = 43129, LevelTooLow = 43130, BadNotice = 43131, IsClosed = 43132;
    }

    public const uint Function = 7;
    /// <summary>Players' guilds have numbers from here on.</summary>
    const ulong FirstFounded = 20001;
    const uint Settings = 1071;
    const int DaysOfLog = 20, LongestLog = 300;

    sealed class Roll
    {
        public ulong LastId { get; set; } = FirstFounded - 1;
        public SortedDictionary<ulong, Guild> All { get; set; } = [];
    }

    sealed class Logs : SortedDictionary<ulong, List<PGuildLog>>;

    /// <summary>What is asked many times a second, without a look into the saved state.</summary>
    readonly record struct Seat(ulong Guild, string Title, byte Post);
    readonly Dictionary<ulong, Seat> seats = [];
    int day;

    protected override void Register()
    {
        Other<Fights>().GuildOf = GuildOf;
        Other<Chat>().AddChannel(Chat.GuildChannel, hero => GuildOf(hero) is not 0 and var guild ? Playing(guild) : null);
        Other<Rankings>().Add(Rankings.Guild, Ranking);
        RegisterRecords();
        RegisterMembership();
        RegisterPosts();
        RegisterGrowth();
        When<Started>(_ => Settle());
        When<Entered>(entered => Welcome(entered.Hero));
        When<Left>(left => ShowMembers(GuildOf(left.Hero)));
        When<Deleted>(gone =>
        {
            foreach (var guild in AllGuilds) guild.Applicants.RemoveAll(applicant => applicant.Id == gone.Id);
            if (Of(gone.Id) is { } own) Remove(own, gone.Id, null);
        });
        When<Renamed>(renamed => ShowMembers(GuildOf(renamed.Hero)));
        When<LevelChanged>(grown =>
        {
            if (!grown.Hero.IsWanderer) ShowMembers(GuildOf(grown.Hero));
        });
        Every(1, () =>
        {
            if (day != World.Day) BeginDay();
        });
    }

    /// <summary>Wanderers' guilds are there from the first day on; one that is added later comes with its version of the world.</summary>
    void Settle()
    {
        var roll = World.State<Roll>();
        foreach (var roster in GuildRoster.All)
        {
            if (roll.All.ContainsKey(roster.Id)) continue;
            Hero[] people = [.. roster.People.Select(World.Heroes.Find).OfType<Hero>().Where(one => !roll.All.Values.Any(other => other.Find(one.Id) != null))];
            roll.All[roster.Id] = new()
            {
                Id = roster.Id, Name = roster.Name, Flag = roster.Flag, Notice = roster.Notice, Level = roster.Level, Created = World.Timestamp,
                Founder = roster.People[0], LetsIn = roster.AsksForPower, LeastPower = roster.LeastPower,
                Members = [.. people.Select((one, place) => new GuildMember { Id = one.Id, Joined = World.Timestamp, Post = PostAt(roster.Id, place) })],
            };
        }
        foreach (var guild in roll.All.Values) TakeSeats(guild);
        BeginDay();

        static byte PostAt(ulong guild, int place) => guild == GuildRoster.Open || place >= 3 ? GuildPost.Member : (byte)(place + 1);
    }

    // ---- questions

    public IEnumerable<Guild> AllGuilds => World.State<Roll>().All.Values;
    public Guild? Find(ulong guild) => World.State<Roll>().All.GetValueOrDefault(guild);

    public ulong GuildOf(Hero hero) => seats.GetValueOrDefault(hero.Id).Guild;
    public Guild? Of(Hero hero) => Of(hero.Id);
    Guild? Of(ulong hero) => seats.TryGetValue(hero, out var seat) ? Find(seat.Guild) : null;
    public byte PostOf(Hero hero) => seats.GetValueOrDefault(hero.Id).Post;

    /// <summary>A guild that a player has founded: it lasts as long as one plays in it.</summary>
    public static bool IsFounded(Guild guild) => guild.Id >= FirstFounded;

    /// <summary>Its members, by their posts.</summary>
    public IEnumerable<Hero> MembersOf(ulong guild) =>
        (Find(guild)?.Members ?? []).OrderBy(member => member.Post).Select(member => World.Heroes.Find(member.Id)).OfType<Hero>();

    public IEnumerable<Hero> Playing(ulong guild) => guild == 0 ? [] : World.Heroes.Playing.Where(hero => GuildOf(hero) == guild);

    /// <summary>Wanderers of a hero's guild who can be met.</summary>
    public IEnumerable<Hero> Company(Hero hero) =>
        World.Heroes.Wanderers.Where(one => one.IsOnline && GuildOf(one) is not 0 and var guild && guild == GuildOf(hero));

    /// <summary>
    /// Again and again, while the world tells its story, has the wanderers of each guild do something: by a member who is playing and has the
    /// function open.
    /// </summary>
    public void EveryGuild(double seconds, uint function, Action<Hero> act) => Every(seconds, () =>
    {
        if (!World.TellsStory) return;
        foreach (var hero in World.Heroes.Playing.Where(hero => hero.HasOpen(function)).DistinctBy(GuildOf).ToList()) act(hero);
    });

    SysGuildLevelVo RowOf(Guild guild) => Rules.Row<SysGuildLevelVo>(guild.Level)!;
    uint Places(Guild guild) => guild.Id == GuildRoster.Open ? Rules.Row<SysMiscClient>(Settings)?.num[0][1] ?? 200 : RowOf(guild).max_member;
    bool IsFull(Guild guild) => guild.Members.Count >= Places(guild);

    protected internal override void Describe(Hero hero, PRoleAttr record)
    {
        if (seats.TryGetValue(hero.Id, out var seat)) (record.guildId, record.guildName, record.guildPosition) = (seat.Guild, seat.Title, seat.Post);
    }

    protected internal override void Describe(Hero hero, PMapRole record)
    {
        if (seats.TryGetValue(hero.Id, out var seat)) (record.guildId, record.guildName, record.guildPosition) = (seat.Guild, seat.Title, seat.Post);
    }

    // ---- changes: each ends with what everybody sees of it

    void TakeSeats(Guild guild)
    {
        foreach (var member in guild.Members) seats[member.Id] = new(guild.Id, guild.Title, member.Post);
    }

    /// <summary>Its client knows its guild and post only from this.</summary>
    void Show(Hero hero)
    {
        var seat = seats.GetValueOrDefault(hero.Id);
        hero.SendAround(Reply_4.write_4_34(hero.Id, seat.Guild, seat.Title ?? "", seat.Post));
        TellOfApplicants(hero);
    }

    /// <summary>After a change of members, posts, name, flag or anything else that all members see.</summary>
    /// <param name="changed">Those whose guild or post is another one now.</param>
    void Changed(Guild guild, params IEnumerable<Hero?> changed)
    {
        TakeSeats(guild);
        foreach (var hero in changed.OfType<Hero>()) Show(hero);
        ShowMembers(guild.Id);
        ShowRecord(guild);
    }

    void ShowMembers(ulong id)
    {
        if (Playing(id).ToArray() is not { Length: > 0 } mates || Find(id) is not { } guild) return;
        var list = MemberList(guild);
        foreach (var mate in mates) mate.Send(list);
    }

    void ShowRecord(Guild guild)
    {
        if (Playing(guild.Id).ToArray() is not { Length: > 0 } mates) return;
        var record = Reply_31.write_31_6(ResultCodes.Done, Record(guild), Details(guild));
        foreach (var mate in mates) mate.Send(record);
    }

    public void Join(Guild guild, Hero hero, byte post = GuildPost.Member)
    {
        bool hadApplied = guild.Applicants.Exists(applicant => applicant.Id == hero.Id);
        foreach (var other in AllGuilds.Where(other => other.Applicants.RemoveAll(applicant => applicant.Id == hero.Id) > 0)) ShowApplicants(other);
        guild.Members.Add(new() { Id = hero.Id, Post = post, Joined = World.Timestamp });
        BringShare(guild, hero);
        Log(guild, post == GuildPost.Leader ? GuildNews.Founded : GuildNews.Joined, hero.Name);
        Changed(guild, hero);
        hero.Send(PersonalState(hero));
        if (hadApplied) Inform(hero, $"{Mail.Literal(guild.Name)} has taken you in.");
        World.Tell(new GuildJoined(hero, guild.Id));
    }

    /// <param name="by">Who has expelled it, if somebody did.</param>
    void Remove(Guild guild, ulong id, Hero? by)
    {
        var hero = World.Heroes.Find(id);
        byte post = guild.Find(id)?.Post ?? 0;
        guild.Members.RemoveAll(member => member.Id == id);
        seats.Remove(id);
        if (hero != null)
        {
            Log(guild, by == null ? GuildNews.Left : GuildNews.Expelled, by?.Name ?? hero.Name, by == null ? "" : hero.Name);
            Show(hero);
            World.Tell(new GuildLeft(hero, guild.Id));
        }
        if (IsFounded(guild) && !guild.Members.Exists(member => World.Heroes.Find(member.Id) is { IsWanderer: false }))
        {
            End(guild);
            return;
        }
        // A player takes over, whoever stands next.
        Hero? heir = null;
        if (post == GuildPost.Leader && IsFounded(guild))
        {
            var next = guild.Members.OrderBy(member => World.Heroes.Find(member.Id) is not { IsWanderer: false }).ThenBy(member => member.Post)
                .ThenBy(member => member.Joined).First();
            next.Post = GuildPost.Leader;
            heir = World.Heroes.Find(next.Id);
            Log(guild, GuildNews.TookLead, heir!.Name);
            Inform(heir, $"You lead {Mail.Literal(guild.Name)} now.");
        }
        Changed(guild, heir);
    }

    void End(Guild guild)
    {
        Hero[] members = [.. guild.Members.Select(member => World.Heroes.Find(member.Id)).OfType<Hero>()];
        World.State<Roll>().All.Remove(guild.Id);
        World.State<Logs>().Remove(guild.Id);
        foreach (var member in members)
        {
            seats.Remove(member.Id);
            Show(member);
            Inform(member, $"{Mail.Literal(guild.Name)} is no more.");
            World.Tell(new GuildLeft(member, guild.Id));
        }
        foreach (var applicant in guild.Applicants)
            if (World.Heroes.Find(applicant.Id) is { } hero) Inform(hero, $"{Mail.Literal(guild.Name)} is no more, and cannot answer your application.");
        World.Tell(new GuildEnded(guild.Id));
        TellNumber();
    }

    // ---- news

    public void Log(Guild guild, GuildNews news, string name = "", string other = "", uint value = 0, uint more = 0)
    {
        var logs = World.State<Logs>();
        if (!logs.TryGetValue(guild.Id, out var lines)) logs[guild.Id] = lines = [];
        if (lines.Count >= LongestLog) lines.RemoveAt(lines.Count - 1);
        lines.Insert(0, new() { type = (byte)news, time = World.Timestamp, name1 = name, name2 = other, param1 = value, param2 = more });
    }

    bool IsRecent(PGuildLog line) => World.HasBegun(line.time) && World.SecondsSince(line.time) <= DaysOfLog * 86400u;

    /// <summary>Who is away finds it among its mails.</summary>
    public void Inform(Hero hero, string text)
    {
        if (hero.Session != null) Broadcasts.Tell(hero, text);
        else Other<Bulletins>().Post(hero, Bulletins.Guild, text);
    }

    // ---- days

    void BeginDay()
    {
        day = World.Day;
        foreach (var guild in AllGuilds.Where(guild => World.IsOver(guild.Day.Day)))
        {
            bool isFirst = guild.Day.Day == 0;
            guild.Day = new() { Day = day };
            if (!isFirst && IsFounded(guild)) PayUpkeep(guild);
            foreach (var member in MembersOf(guild.Id)) BringShare(guild, member);
            // Wanderers who lead a guild of their own let it grow when they can.
            if (!IsFounded(guild) && LeaderOf(guild) is { IsOnline: true }) Grow(guild);
            ShowRecord(guild);
        }
        foreach (var hero in World.Heroes.Playing) hero.Send(PersonalState(hero));
    }
}
