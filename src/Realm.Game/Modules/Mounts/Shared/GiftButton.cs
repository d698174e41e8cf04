namespace Realm.Game.Modules.Mounts.Shared;

/// <summary>Leads to a gift of a world's first week, and sparkles now and then.</summary>
public sealed class GiftButton : Component
{
    /// <summary>Its first pair is the pause and the length of the sparkle, in seconds.</summary>
    const uint Rhythm = 1063;
    const int LastDay = 7;
    const string Sparkle = "103010";

    uint effectInterval = 2, effectTime = 2;
    double nextSparkle;

    /// <param name="leave">Closes the window that it stands in.</param>
    public void Offer(byte gift, bool isWanted, Action leave)
    {
        Owner.Active = isWanted && LoginMode.Instance.serverOpenedDay <= LastDay
            && !NewServerActivityMode.Instance.IsBuyedWithGiftType(gift);
        Owner.Get<Button>()!.onClick = _ =>
        {
            leave();
            NewServerLimitGift_1View.Instance.OpenViewToType(gift);
        };
    }

    protected override void Step()
    {
        if (Platform.Clocks.Game >= nextSparkle) showEffect();
    }

    void showEffect()
    {
        if (Misc.Row(Rhythm) is [var pause, var length, ..]) (effectInterval, effectTime) = (pause, length);
        nextSparkle = Platform.Clocks.Game + effectTime + effectInterval;
        Owner.Find("effect")!.Get<EffectSlot>()!.Play(Sparkle, effectTime);
    }
}
