namespace Realm.Journeys.Settings;

/// <summary>The hub leads to the downs, where the hero hunts alone; a milestone of the tally earns activity points.</summary>
public sealed class HuntOnTheDowns : SettingsJourney
{
    const uint MonsterHunt = 622, Downs = 10090;

    protected override void Play()
    {
        Begin(level: 31);
        Order("hunted 98");
        Entry(OpenHub(), MonsterHunt).Button("Go").Tap();
        Arrive(Downs);
        var panel = Opened<HangUpOnlineBattleView>();
        Until(() => HangUpMode.Instance.hangUpOnlineInfo is { id: 2, totalNum: 300 }, "the first milestone is passed");
        Expect(() => HangUpMode.Instance.liveness, 5u);
        Until(() => panel.Shows("exp"), "the rate shows");
        Picture("hunting");
        Pass(TimeSpan.FromMinutes(1));
        panel.Tap("btn_exit");
        Arrive(Maps.Town);
        See("hunted for", Opened<HangUpResultView>());
    }
}
