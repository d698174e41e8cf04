using Realm.Journeys.Accounts;

namespace Realm.Journeys.Updates;

/// <summary>What comes over the line before and behind the game.</summary>
public abstract class UpdateJourney : AccountJourney
{
    /// <summary>What the file server was asked for.</summary>
    protected string[] Fetched => Venue.Home.Ask(world => world.Feature<Realm.Practice.Features.Updates>().Fetched.ToArray());
}
