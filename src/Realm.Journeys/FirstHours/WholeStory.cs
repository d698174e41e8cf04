namespace Realm.Journeys.FirstHours;

/// <summary>The evenings one after the other, with one hero: what it has earned is all that it ever has.</summary>
public sealed class WholeStory : Journey
{
    protected override bool FromTheBeginning => true;

    protected override void Play()
    {
        Include(new FirstEvening());
        Include(new LampRoad { GoesOn = true });
        Include(new ColdWick { GoesOn = true });
        Include(new TooMuchLight { GoesOn = true });
        Include(new GoodNightTallow { GoesOn = true });
    }
}
