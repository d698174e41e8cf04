namespace Realm.Journeys.Dungeons;

/// <summary>A cut link, a death and a time-out in a material dungeon: each has its way out, and each entry is counted once.</summary>
public sealed class LosePastures : DungeonJourney
{
    protected override void Play()
    {
        // On a slow line the second tap is refused and noted.
        ExpectError("正在切换场景");
        Begin(level: 22);
        OpenPastures().Button("Enter").DoubleTap();
        PassGate(Paddock);
        CutLink();
        Reconnected();
        Closed<CopyEnterView>();
        Arrive(Paddock);
        Order("kill");
        var panel = Opened<MaterialsCopyBattleView>();
        Until(() => panel.Shows("fail"));
        Picture("the fight is lost");
        Until(() => Me.mapId == Maps.Town, "the countdown leads out", 13);
        Arrive(Maps.Town);
        Require(!Hero.IsDie);

        Level(80);
        var window = OpenPastures();
        Expect(() => window.Text("enter_num/score_need"), "1");
        window.Scroll("lvlTog", 10);
        window["lvlTog/grid/0"].Tap();
        window.Button("Enter").Tap();
        PassGate(OatField);
        Screen.Button("Stop").Tap();
        Pass(TimeSpan.FromSeconds(297));
        panel = Opened<MaterialsCopyBattleView>();
        Until(() => panel.Shows("fail"));
        Require(!Hero.IsDie);
        panel.Button("Try again").Tap();
        Until(() => Me.mapId == Maps.Town);

        // From level 80 on the window comes back.
        window = Opened<MaterialCopyView>();
        Expect(() => window.Text("enter_num/score_need"), "0");
        window.Button("Enter").Tap();
        Toast("no entries left");
    }
}
