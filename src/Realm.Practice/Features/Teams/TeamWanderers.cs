/*
 * Drives wanderers through Teams, Recruiting and TeamRuns: Gather founds their parties, HearCall
 * finds an applicant for a player's team, and a player's joining leads to a ready check. HearCall
 * and the joining act after a delay, so they keep the team's id and look the team up again when
 * the time has come. The console order runs such deeds at once through Obey, and a refusal becomes
 * an exception with its text.
 */
namespace Realm.Practice.Features;

/// <summary>What wanderers do about teams by themselves, and on the console's orders.</summary>
sealed class TeamWanderers : PracticeFeature
{
    /// <summary>
    /// Founding is the age, in World.Seconds, below which a team counts as just founded; the other
    /// two are delays for World.After.
    /// </summary>
    const double TimeToApply = 4, TimeToSetOut = 10, Founding = 1;
    const uint Emberwood = 10003, FrostfangPass = 21021;

    /// <summary>Who looks for company, and for what; the first leads.</summary>
    static readonly (uint Target, string[] Names)[] Parties = [(FrostfangPass, ["Ysolde", "Maren"]), (Emberwood, ["Brindle"])];

    Teams Teams => Other<Teams>();

    protected override void Register()
    {
        When<TeamChanged>(change =>
        {
            // A founder counts as joined too, but SetOut does nothing unless a wanderer leads, so
            // a player's own new team is left alone.
            if (change.Joined is { IsWanderer: false }) World.After(TimeToSetOut, () => SetOut(change.TeamId));
        });
        Order("team invite|apply|call|offer|check [WANDERER] [MAP]", "has a wanderer invite, apply, recruit, offer the lead or set out",
            (hero, words) =>
            {
                ushort code = Obey(hero, words[0], words[1..]);
                if (code != ResultCodes.Done) throw new ArgumentException(Rules.Row<SysErrorCodeVo>(code)?.desc ?? $"Refused: {code}.");
            });
    }

    /// <summary>Those who like to lead have a team again whenever somebody looks for one.</summary>
    public void Gather()
    {
        foreach (var (target, names) in Parties)
        {
            if (World.Heroes.Find(names[0]) is not { IsWanderer: true } host || Teams.Of(host) != null) continue;
            var team = Teams.Found(host, target);
            team.MinLevel = (ushort)(Rules.Row<SysMapVo>(target)?.lvl ?? 1);
            // Teams.Add does not look for another team, so a mate who has one must be skipped
            // here.
            foreach (var mate in names.Skip(1).Select(World.Heroes.Find))
                if (mate is { IsWanderer: true } && Teams.Of(mate) == null) Teams.Add(team, mate);
        }
    }

    /// <summary>A player's call is answered by somebody from another map: those nearby can be invited.</summary>
    public void HearCall(Team called)
    {
        uint id = called.Id;
        // Worked out now, because after TimeToApply no team is younger than Founding: one founded
        // at 100 and calling at 100.5 counts, one calling at 101 does not.
        bool isFounding = World.Seconds < called.Founded + Founding;
        World.After(TimeToApply, () =>
        {
            if (Teams.Find(id) is not { } team || Teams.LeaderOf(team) is not { IsWanderer: false } leader) return;
            // It was founded for somebody, and a stranger would take their place.
            if (isFounding && team.InvitesByName) return;
            var willing = Other<Recruiting>().Free(leader).Where(one => one.Temper == Temper.Accepts && !team.Applicants.Contains(one.Id)
                && Other<TeamRuns>().RulesOf(team.Target)?.IsWelcome(one, leader) != false);
            // False sorts before true, so those called come first, then those from other maps. The
            // first application that succeeds ends the search.
            foreach (var one in willing
                .OrderByDescending(one => Other<GuildCalls>().IsCalled(one, id)).ThenBy(one => one.Character.Map == leader.Character.Map))
                if (Other<Recruiting>().Apply(one, id) == ResultCodes.Done) return;
        });
    }

    void SetOut(uint teamId)
    {
        // A target without team rules passes this test; BeginCheck then returns NoDungeon, which
        // is dropped here.
        if (Teams.Find(teamId) is { } team && Teams.LeaderOf(team) is { IsWanderer: true } leader && Other<TeamRuns>().RulesOf(team.Target)?.HasReadyCheck != false)
            Other<TeamRuns>().BeginCheck(leader, team.Target);
    }

    ushort Obey(Hero hero, string deed, string[] words)
    {
        var recruiting = Other<Recruiting>();
        // With "invite Maren 21021" a teamless Maren founds for 21021; without the number, map is
        // 0 and she founds for the map she is on.
        uint map = uint.TryParse(words.LastOrDefault(), out uint number) ? number : 0;
        switch (deed)
        {
            case "invite": return recruiting.Invite(Host(), hero);
            case "call": return recruiting.Call(Host(), CallKind.TeamToWorld, World.Heroes.Playing);
            case "apply": return recruiting.Apply(Named(), Teams.Of(hero)?.Id ?? 0);
            case "check": return Other<TeamRuns>().BeginCheck(Leader(), map != 0 ? map : FrostfangPass);
            case "offer":
                Teams.OfferLead(Leader(), hero.Id);
                return ResultCodes.Done;
            default: throw new ArgumentException($"Wanderers do not know how to {deed}.");
        }

        Hero Named() => World.Heroes.Find(words.FirstOrDefault() ?? "") is { IsWanderer: true } wanderer ? wanderer
            : throw new ArgumentException("Name a wanderer.");

        Hero Host()
        {
            if (Teams.Of(Named()) == null) Teams.Found(Named(), map != 0 ? map : Named().Character.Map);
            return Named();
        }

        Hero Leader() => Teams.Mates(hero) is [{ IsWanderer: true } leader, ..] ? leader
            : throw new ArgumentException($"No wanderer leads {hero.Name}'s team.");
    }
}
