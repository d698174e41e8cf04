namespace Realm.Journeys.Settings;

/// <summary>A seasoned hero who stands about for five minutes is offered the idle hunt, and fights there alone.</summary>
public sealed class AcceptIdleHunt : SettingsJourney
{
    protected override void Play()
    {
        // The level of the offer; its table cannot be asked before the game has begun.
        Begin(level: 40);
        Until(() => ConfirmMgr.Instance.GetConfirmView(0) is { IsAsking: true }, "the offer comes", HangUpMode.AutoHangUpTime + 30);
        Picture("the offer");
        Asked("fight on while you rest").Ok();
        Opened<HangUpOnlineBattleView>();
        Until(() => HangUpMode.Instance.hangUpOnlineInfo.killedNum > 0, "the hero hunts");
    }
}
