using Realm.Journeys.Mounts;

namespace Realm.Journeys.Growth;

/// <summary>The hub says where power is missing. Its button leads there, and what is won there counts when the player comes back.</summary>
public sealed class FollowAdvice : MountJourney
{
    protected override void Play()
    {
        Begin(level: 30);
        UIGuideConst.openByUIGuideID2(Function.GrowStronger);
        var hub = Opened<ExperienceView>();
        See("Recommended", hub);
        Picture("what is missing");
        See("Power: 0", hub.Row("Mounts"));
        hub.Row("Mounts").Button("Stable").Tap();
        var mounts = Opened<MountView>();
        Until(() => !AchievementMessageView.Instance.IsOpened, "the praise is over", seconds: 40);
        Choose(mounts, Pony);
        mounts.Button("Awaken").Tap();
        Until(() => MountMode.Instance.IsHasMount(Pony), "a pony helps");
        Wait(2);
        Close<MountView>();
        hub = Opened<ExperienceView>();
        Until(() => !hub.Row("Mounts").Says("Power: 0"), "the bar is longer");
        Picture("the bar of the mounts has grown");
    }
}
