namespace Realm.Journeys.Growth;

/// <summary>The hub says where power is missing; its button leads there.</summary>
public sealed class FollowAdvice : Journey
{
    protected override void Play()
    {
        Begin(level: 30);
        UIGuideConst.openByUIGuideID2(Function.GrowStronger);
        var hub = Opened<ExperienceView>();
        See("Recommended", hub);
        Picture("what is missing");
        hub.Row("Mounts").Button("Feed").Tap();
        Opened<MountView>();
    }
}
