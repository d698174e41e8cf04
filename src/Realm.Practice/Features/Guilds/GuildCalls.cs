namespace Realm.Practice.Features;

/// <summary>What a member asks its guild to help with, as clients number it.</summary>
public enum GuildHelp : byte
{
    Mine = 1, DarkBoss, GoldMine, Team, FarBoss, SecretArea,
}

/// <summary>Members call their guild for help. Who joins a caller's team and wins a dungeon with it is rewarded, a few times a day.</summary>
public sealed class GuildCalls : PracticeFeature
{
    const uint Function = 528, RewardOfHelp = 1146;
    const byte Open = 1, Finished = 2;
    const uint SecondsOpen = 600, SecondsKept = 1800, HelpsADay = 3;
    /// <summary>Clients keep no more.</summary>
    const int MostShown = 30;
    const double SecondsBetweenWanderers = 420;
    const uint FrostfangPass = 21021;

    public sealed class Call
    {
        public uint Id { get; set; }
        public GuildHelp Help { get; set; }
        public byte State { get; set; } = Open;
        public uint Time { get; set; }
        public ulong Guild { get; set; }
        public ulong Caller { get; set; }
        public List<string> Data { get; set; } = [];
        public uint Team { get; set; }
        /// <summary>Who has come and is not rewarded yet, and who was: nobody is paid twice, also not after coming back.</summary>
        public List<ulong> Helpers { get; set; } = [];
        public List<ulong> Rewarded { get; set; } = [];
    }

    sealed class Board
    {
        public uint LastId { get; set; }
        public List<Call> Calls { get; set; } = [];
        /// <summary>Wanderers who look for company, and until when.</summary>
        public SortedDictionary<ulong, uint> Hosts { get; set; } = [];
    }

    sealed class Helped
    {
        public uint Times { get; set; }
    }

    List<Call> Calls => World.State<Board>().Calls;
    Guilds Guilds => Other<Guilds>();
    Teams Teams => Other<Teams>();

    protected override void Register()
    {
        On<Request_31_75>((hero, wish) => hero.Send(Reply_31.write_31_75([.. Known(Guilds.GuildOf(hero)).Where(call => call.Time >= wish.lastTime).Select(Record)])));
        On<Request_8_87>((hero, _) => hero.Send(HelpsLeft(hero)));
        // Without it a client takes no call for new.
        When<Entered>(entered => entered.Hero.Send(HelpsLeft(entered.Hero)));
        When<GuildJoined>(joined => ShowAll(joined.Hero, joined.Guild));
        When<GuildLeft>(left =>
        {
            Finish(call => call.Caller == left.Hero.Id && call.Guild == left.Guild);
            ShowAll(left.Hero, 0);
        });
        When<GuildEnded>(ended => Calls.RemoveAll(call => call.Guild == ended.Guild));
        When<TeamChanged>(change =>
        {
            if (change.Joined is { } joined)
                foreach (var call in Calls)
                    if (IsOpen(call) && call.Team == change.TeamId && call.Caller != joined.Id && call.Guild == Guilds.GuildOf(joined)
                        && !call.Helpers.Contains(joined.Id) && !call.Rewarded.Contains(joined.Id)) call.Helpers.Add(joined.Id);
            Finish(call => call.Team == change.TeamId && (Teams.Find(change.TeamId) is not { IsFull: false } team || !team.Members.Contains(call.Caller)));
        });
        When<DungeonWon>(won => Reward(won.Hero));
        Every(5, () =>
        {
            Calls.RemoveAll(call => !World.IsAhead(call.Time + SecondsKept, SecondsKept));
            Finish(call => !World.IsAhead(call.Time + SecondsOpen, SecondsOpen));
            SendHostsHome();
        });
        Guilds.EveryGuild(SecondsBetweenWanderers, Function, hero =>
        {
            if (Guilds.Company(hero).FirstOrDefault(MayCall) is { } mate) SendForCompany(mate);
        });
        Order("guildcall [NAME]", "has a wanderer of the hero's guild look for company", (hero, words) =>
        {
            if (Guilds.Company(hero).FirstOrDefault(mate => MayCall(mate) && (words.Length == 0 || mate.Name == words[0])) is not { } mate)
                throw new ArgumentException("Nobody in the hero's guild is free to call.");
            SendForCompany(mate);
        });
    }

    // ---- calling

    /// <summary>Calls a hero's guild. Its later call for the same help takes the place of the earlier one.</summary>
    /// <param name="data">What its client must know of this kind of help.</param>
    public Call? Post(Hero caller, GuildHelp help, params string[] data)
    {
        ulong guild = Guilds.GuildOf(caller);
        if (guild == 0) return null;
        bool IsEarlier(Call call) => call.Caller == caller.Id && call.Help == help;
        Finish(IsEarlier);
        var call = new Call { Id = ++World.State<Board>().LastId, Help = help, Time = World.Timestamp, Guild = guild, Caller = caller.Id, Data = [.. data] };
        Calls.RemoveAll(IsEarlier);
        Calls.Add(call);
        foreach (var mate in Guilds.Playing(guild)) mate.Send(Reply_31.write_31_75([Record(call)]));
        return call;
    }

    /// <summary>These calls need no answer any more.</summary>
    public void Finish(Predicate<Call> which)
    {
        foreach (var group in Calls.Where(call => IsOpen(call) && which(call)).GroupBy(call => call.Guild).ToList())
        {
            foreach (var call in group) call.State = Finished;
            foreach (var mate in Guilds.Playing(group.Key)) mate.Send(Reply_31.write_31_76(Finished, [.. group.Select(call => call.Id)]));
        }
    }

    /// <summary>The hero looks for members of its team.</summary>
    public void CallToTeam(Hero hero)
    {
        if (Teams.Of(hero) is not { IsFull: false } team) return;
        uint place = Rules.Row<SysMapVo>(team.Target) != null ? team.Target : hero.Character.Map;
        var earlier = Calls.Find(call => call.Caller == hero.Id && call.Team == team.Id);
        if (Post(hero, GuildHelp.Team, $"{place}", $"{team.Id}", $"{team.Size} of {Team.Most} are here.") is not { } call) return;
        call.Team = team.Id;
        // Who has followed the earlier one is still thanked, once.
        if (earlier != null) (call.Helpers, call.Rewarded) = (earlier.Helpers, earlier.Rewarded);
    }

    internal bool MayCall(Hero mate) => mate.Temper == Temper.Accepts && Teams.Of(mate) == null;

    /// <summary>A wanderer looks for company for a map, and waits for a while.</summary>
    internal void SendForCompany(Hero mate, uint map = FrostfangPass)
    {
        Teams.Found(mate, map).Admits = Team.Anybody;
        CallToTeam(mate);
        World.State<Board>().Hosts[mate.Id] = World.Timestamp + SecondsOpen;
    }

    /// <summary>To whom nobody came, they look after their own affairs again.</summary>
    void SendHostsHome()
    {
        var hosts = World.State<Board>().Hosts;
        foreach (ulong id in hosts.Where(host => !World.IsAhead(host.Value, SecondsOpen)).Select(host => host.Key).ToList())
        {
            hosts.Remove(id);
            if (World.Heroes.Find(id) is { } mate && Teams.Of(mate) is { } team && Teams.Members(team).TrueForAll(member => member.IsWanderer))
                Teams.Remove(mate, Teams.Silently);
        }
    }

    // ---- questions

    static bool IsOpen(Call call) => call.State == Open;
    IEnumerable<Call> Known(ulong guild) => guild == 0 ? [] : Calls.Where(call => call.Guild == guild).Reverse().Take(MostShown);

    /// <summary>Who still waits for that help.</summary>
    public List<Hero> Callers(GuildHelp help) => [.. Calls.Where(call => IsOpen(call) && call.Help == help).Select(call => World.Heroes.Find(call.Caller)).OfType<Hero>()];

    /// <summary>That team has called the hero's guild.</summary>
    public bool IsCalled(Hero hero, uint team) => Guilds.GuildOf(hero) is not 0 and var guild && Calls.Exists(call => IsOpen(call) && call.Team == team && call.Guild == guild);

    void ShowAll(Hero hero, ulong guild)
    {
        hero.Send(Reply_31.write_31_75([]));
        if (Known(guild).Select(Record).ToList() is { Count: > 0 } calls) hero.Send(Reply_31.write_31_75(calls));
    }

    PGuildAssist Record(Call call)
    {
        var record = new PGuildAssist { id = call.Id, type = (byte)call.Help, state = call.State, time = call.Time, roleId = call.Caller, data = call.Data };
        if (World.Heroes.Find(call.Caller) is not { } caller) return record;
        var seen = caller.Seen();
        (record.roleName, record.roleJob, record.roleSex, record.roleIcon) = (caller.Name, seen.job, seen.sex, seen.customIcon);
        (record.roleLvl, record.roleFp) = (caller.Level, caller.Attributes.Power);
        return record;
    }

    // ---- helping

    static ByteStream HelpsLeft(Hero hero) => Reply_8.write_8_87(HelpsADay - Math.Min(HelpsADay, hero.Today<Helped>().Times), HelpsADay);

    /// <summary>Once for each call that it has followed.</summary>
    void Reward(Hero hero)
    {
        if (Teams.Of(hero) is not { } team || Calls.Find(call => call.Team == team.Id && call.Helpers.Contains(hero.Id)) is not { } call
            || !team.Members.Contains(call.Caller)) return;
        call.Helpers.Remove(hero.Id);
        call.Rewarded.Add(hero.Id);
        if (hero.IsWanderer || hero.Today<Helped>().Times >= HelpsADay) return;
        hero.Today<Helped>().Times++;
        hero.Send(HelpsLeft(hero));
        Other<Renown>().Praise(hero, Rules.Row<SysMiscClient>(RewardOfHelp)?.num[0][1] ?? 0);
    }
}
