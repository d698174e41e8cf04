namespace Realm.Journeys.MainScreen;

/// <summary>The window of an outgrown map counts down from five and takes the player to the town.</summary>
public sealed class BackToTown : Journey
{
    protected override void Play()
    {
        Begin(level: 30, map: Maps.Sunmeadow);
        // The maps on which it opens by itself are not built yet.
        LvUpView.Instance.OpenView();
        See("level 30", Opened<LvUpView>());
        Picture("the seconds run out");
        Never(() => MapMode.Instance.IsChangingScene);
        Arrive(Maps.Town);
        Closed<LvUpView>();
    }
}
