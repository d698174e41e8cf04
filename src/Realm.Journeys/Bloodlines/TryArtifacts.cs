namespace Realm.Journeys.Bloodlines;

/// <summary>A young bloodline reads what the artifacts will be for.</summary>
public sealed class TryArtifacts : BloodJourney, IFirstUse
{
    public int Opens => 434;

    protected override void Play()
    {
        OpenRole().Tap("left/ckb_artifact");
        Until(() => ArtifactView.Instance.IsOpened, "the artifacts open");
        Wait(1);
        Picture("the artifacts");
        Close<RoleView>();
    }
}
