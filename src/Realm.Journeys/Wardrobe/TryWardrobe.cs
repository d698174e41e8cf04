namespace Realm.Journeys.Wardrobe;

/// <summary>A newcomer owns nothing to wear yet, but may try on all there is.</summary>
public sealed class TryWardrobe : WardrobeJourney, IFirstUse
{
    const uint ReadingGlasses = 50201;

    public int Opens => 654;

    protected override void Play()
    {
        var window = OpenWardrobe();
        window["go_child/RoleDecorate_FashionView/grid_pos"].Button("Glasses").Tap();
        Try(window, ReadingGlasses);
        window.Button("Undo").Tap();
        Close<RoleDecorateView>();
    }
}
