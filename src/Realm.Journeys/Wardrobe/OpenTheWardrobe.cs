namespace Realm.Journeys.Wardrobe;

/// <summary>A hero reaches the level at which the wardrobe opens.</summary>
public sealed class OpenTheWardrobe : WardrobeJourney
{
    protected override void Play()
    {
        Begin(level: 29);
        Include(new TryWardrobe());
    }
}
