namespace Realm.Journeys.MainScreen;

/// <summary>At the level of the next region a camp is outgrown: its window counts down from five and takes the player to the town.</summary>
public sealed class BackToTown : Journey
{
    const uint Camp = 24001;

    protected override void Play()
    {
        Begin(level: 35);
        Order("training 30");
        Travel(Camp);
        Level(36);
        See("level 36", Opened<LvUpView>());
        Picture("the seconds run out");
        Never(() => MapMode.Instance.IsChangingScene, seconds: 1);
        Arrive(Maps.Town);
        Closed<LvUpView>();
    }
}
