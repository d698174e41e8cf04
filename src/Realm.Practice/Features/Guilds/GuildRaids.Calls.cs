namespace Realm.Practice.Features;

// A member who has found a nest that is too much for one calls the guild: a line in its channel leads there, and the list of calls has an entry.
sealed partial class GuildRaids
{
    const int FirstCall = 60, SecondsBetweenCalls = 300;
    const double ToGather = 4;

    /// <summary>Teams that a caller has led into the thicket. It does so once, and then looks after its own affairs again.</summary>
    readonly HashSet<uint> led = [];

    Teams Teams => Other<Teams>();

    void RegisterCalls()
    {
        // Whoever clicks that line asks for the thicket, and names the nest in the place of a server.
        Claim<Request_4_1>((hero, wish) => wish.mapid == Thicket && Other<TeamRuns>().VisitOf(hero, Thicket) == 0 && CallerFor(hero) != null,
            (hero, wish) => Help(hero, CallerFor(hero)!, wish.serverId));
        When<TeamChanged>(change =>
        {
            if (change.Joined is not { IsWanderer: false } hero || LeaderOf(hero) is not { } caller) return;
            if (hero.Place?.Map == Green) World.After(ToGather, () => SetOut(hero));
            else Other<Chat>().Say(caller, Chat.TeamChannel, "I am on Banner Green, behind the big nest. Come as soon as you can! /024");
        });
        When<MapEntered>(entered =>
        {
            if (entered.Place.Map == Green && LeaderOf(entered.Hero) != null) World.After(ToGather, () => SetOut(entered.Hero));
        });
        Every(1, () =>
        {
            if (!World.TellsStory || !IsOn || World.Timestamp % SecondsBetweenCalls != FirstCall) return;
            foreach (ulong guild in World.Heroes.Playing.Where(hero => MayTakePart(hero) && Teams.Of(hero) == null).Select(Guilds.GuildOf).Distinct().ToList())
                CallForHelp(guild);
        });
        Order("raidcall", "has a wanderer of the hero's guild call for help against the robbers", (hero, _) =>
        {
            if (CallerFor(hero) == null && !CallForHelp(Guilds.GuildOf(hero))) throw new ArgumentException("There is no raid, or nobody in the hero's guild is free to call.");
        });
    }

    /// <summary>The wanderer who waits for the hero's guild to come and help.</summary>
    Hero? CallerFor(Hero hero) => Guilds.Company(hero).FirstOrDefault(mate => Teams.Of(mate) is { Target: Thicket } team && team.Leader == mate.Id);

    /// <summary>The same, when the hero has joined its team.</summary>
    Hero? LeaderOf(Hero hero) => CallerFor(hero) is { } caller && Teams.Of(hero) == Teams.Of(caller) ? caller : null;

    static bool IsFree(Nest? nest) => nest is { Birds: > 0, IsFought: false };
    bool IsFree(Hero hero, uint gate) => IsFree(NestsOf(Guilds.GuildOf(hero)).ElementAtOrDefault((int)gate - (int)FirstNumber));

    bool CallForHelp(ulong guild)
    {
        var members = Members(guild).ToList();
        int nest = Array.FindIndex(NestsOf(guild), IsFree);
        if (members.Count == 0 || nest < 0 || CallerFor(members[0]) != null) return false;
        if (Guilds.Company(members[0]).FirstOrDefault(Other<GuildCalls>().MayCall) is not { } caller) return false;
        Other<GuildCalls>().SendForCompany(caller, Thicket);
        foreach (var member in members)
            member.Send(Reply_31.write_31_58(ResultCodes.Done, caller.Id, caller.Name, caller.Character.Sex, caller.Character.Job, caller.Level, 0,
                FirstNumber + (uint)nest, (byte)JobChanges.Of(caller)));
        return true;
    }

    /// <summary>From the green the way leads right into the fight, from elsewhere to the green first.</summary>
    void Help(Hero hero, Hero caller, uint gate)
    {
        var team = Teams.Of(caller)!;
        ushort code = Teams.Of(hero) == team ? ResultCodes.Done : Other<Recruiting>().Apply(hero, team.Id);
        if (code != ResultCodes.Done) Refuse(hero, code);
        else if (hero.Character.Map != Green) Other<Maps>().Travel(hero, Green);
        // The answer comes with the team.
        else World.After(0, () => Refuse(hero, LeadIn(caller, IsFree(hero, gate) ? gate : 0)));
    }

    static void Refuse(Hero hero, ushort code)
    {
        if (code != ResultCodes.Done) hero.Send(Reply_4.write_4_1(code, Thicket, ""));
    }

    ushort LeadIn(Hero caller, uint gate)
    {
        uint team = Teams.Of(caller)?.Id ?? 0;
        ushort code = Other<TeamRuns>().LeadIn(caller, Thicket, gate);
        if (code == ResultCodes.Done) led.Add(team);
        return code;
    }

    /// <summary>Somebody has come to the green to help, or comes out of the thicket again.</summary>
    void SetOut(Hero hero)
    {
        // It may be on its way in already.
        if (hero.Place?.Map != Green || Other<TeamRuns>().VisitOf(hero, Thicket) != 0 || LeaderOf(hero) is not { } caller) return;
        if (!led.Contains(Teams.Of(caller)!.Id) && Array.Exists(NestsOf(Guilds.GuildOf(hero)), IsFree) && LeadIn(caller, 0) == ResultCodes.Done) return;
        Other<Chat>().Say(caller, Chat.TeamChannel, "Thank you for coming! I will see to the rest of the cutlery. /007");
        Teams.Remove(caller, Teams.Left);
    }

    /// <summary>To those to whom nobody came.</summary>
    void SendCallersHome()
    {
        foreach (var team in Teams.Standing.Where(team => team.Target == Thicket && Teams.Members(team).TrueForAll(member => member.IsWanderer)).ToList())
            Teams.Remove(Teams.LeaderOf(team), Teams.Silently);
    }
}
