namespace Realm.Journeys.Rewards;

/// <summary>Experience that has piled up brings a tip for ten seconds, which asks for the way to unlock the level.</summary>
public sealed class LockedLevel : Journey
{
    protected override void Play()
    {
        Begin(level: 5);
        Order($"send reply 3/10 change:10 exp:{Me.expFull * 2}");
        var tip = Opened<LockLevelTipsView>();
        See("Your level is locked", tip);
        Picture("the level is locked");
        tip.Button("Show me how").Tap();
        Never(() => !LockLevelTipsView.Instance.IsOpened, 8);
        Until(() => !LockLevelTipsView.Instance.IsOpened, "it goes by itself", 3);
    }
}
