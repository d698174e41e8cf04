/*
 * Keeps a queue of heroes who wait for company and turns each search into a matched team when its
 * time is up. A client's wish is checked, answered and queued; the beat hands the oldest search,
 * once due, to Finish, which checks again, takes the hero's team or founds one, draws in other
 * searchers and leaves the free places to Companions. A Left event, or being the one gone in a
 * TeamChanged, ends a search early.
 */
namespace Realm.Practice.Features;

/// <summary>Finds teammates for a dungeon: players who look for the same one at the same time, and robots for the rest.</summary>
sealed class Matches : PracticeFeature
{
    const double SearchSeconds = 4;
    const byte Idle = 0, Looking = 1;

    /// <summary>A hero alone, or the leader of a team.</summary>
    sealed record Search(Hero Hero, uint Map, double Ends);

    /// <summary>
    /// In order of Ends, because searches all last equally long and are appended; the beat relies
    /// on this and looks only at the first.
    /// </summary>
    readonly List<Search> searches = [];

    Teams Teams => Other<Teams>();

    protected override void Register()
    {
        On<Request_49_2>((hero, wish) =>
        {
            ushort code = MayLook(hero, wish.mapId);
            hero.Send(Reply_49.write_49_2(wish.mapId, code));
            if (code != ResultCodes.Done) return;
            // A repeated wish starts the wait again at the end of the list, which keeps the order
            // and leaves one search for each hero.
            searches.RemoveAll(search => search.Hero == hero);
            searches.Add(new(hero, wish.mapId, World.Seconds + SearchSeconds));
            ShowState(hero, Looking);
        });
        On<Request_49_3>((hero, _) =>
        {
            Stop(hero);
            hero.Send(Reply_49.write_49_3(ResultCodes.Done));
        });
        When<Left>(left => Stop(left.Hero));
        When<TeamChanged>(change => Stop(change.Gone));
        Every(Maps.Beat, () =>
        {
            if (searches is [var first, ..] && World.Seconds >= first.Ends) Finish(first);
        });
    }

    public bool IsLooking(Team team) => searches.Exists(search => search.Hero.Id == team.Leader);

    ushort MayLook(Hero hero, uint map)
    {
        var team = Teams.Of(hero);
        return team != null && team.Leader != hero.Id ? TeamRefusal.NotLeader
            : team != null && Other<TeamRuns>().IsBusy(team) ? TeamRefusal.Busy
            : Other<TeamRuns>().MayEnter(Teams.Mates(hero) ?? [hero], map);
    }

    void Stop(Hero? hero)
    {
        // A TeamChanged without a Gone passes null, which matches no search, so ShowState is
        // reached only with a real hero.
        if (searches.RemoveAll(search => search.Hero == hero) > 0) ShowState(hero!, Idle);
    }

    void ShowState(Hero hero, byte state)
    {
        if (Teams.Of(hero) is { } team) Teams.Send(team, Reply_50.write_50_29(state));
    }

    void Finish(Search search)
    {
        var (hero, map, _) = search;
        Stop(hero);
        // Things may have changed meanwhile; the client stops waiting all the same.
        if (MayLook(hero, map) is not ResultCodes.Done and var code)
        {
            hero.Send(Reply_49.write_49_2(map, code));
            hero.Send(Reply_49.write_49_4(map));
            return;
        }
        var team = Teams.Of(hero) ?? Teams.Found(hero, map);
        (team.Target, team.IsMatched) = (map, true);
        // Runs over a copy because the loop removes from the list. IsFull is asked again for each
        // one, since every Add takes a place.
        foreach (var other in searches.ToArray())
            if (other.Map == map && !team.IsFull && Teams.Of(other.Hero) == null && Other<TeamRuns>().RulesOf(map)!.IsWelcome(other.Hero, hero))
            {
                searches.Remove(other);
                Teams.Add(team, other.Hero);
            }
        Other<Companions>().Fill(team);
        Teams.Show(team);
        Teams.Send(team, Reply_49.write_49_4(map));
    }
}
