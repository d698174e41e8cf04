namespace Realm.Journeys.Teams;

/// <summary>Hard and Heroic are won with robots. The link is cut in mid-run, and the run begins anew at no cost.</summary>
public sealed class HarderRuns : TeamJourney
{
    const int Hard = 1, Heroic = 2;

    protected override void Play()
    {
        Begin(level: 25);
        Match("Frostfang Pass", Hard, FrostfangPass + 1);
        FightOn(() => HasBeatenOne, "a monster is beaten");
        // The blows that are struck while the link is down cannot be sent.
        ExpectError("-send()");
        CutLink();
        Reconnected();
        Expect(() => (MapParser.Instance.MapId, Robots.Count(robot => robot.IsMyRobot)), (FrostfangPass + 1, 3));
        Picture("back in the run");
        Victory().Tap("button_exit");
        Arrive(Maps.Town);

        Level(44);
        SettleOffers();
        Until(() => !EquipSuitEnoughTipsView.Instance.IsOpened, "the new piece has completed a suit");
        Match("The Cinder Forge", Heroic, CinderForge + 2);
        Screen.Button("Rally").Tap();
        Toast("called your team");
        Victory().Tap("button_exit");
        Arrive(Maps.Town);
        Expect(() => string.Join(", ", DungeonTeamMode.Instance.TimesLeftList), "2, 3, 2");
    }

    void Match(string name, int difficulty, uint map)
    {
        var dungeons = Open<DungeonTeamView>("btn_act_62");
        dungeons.Row(name).Tap();
        dungeons.Tap($"diff/{difficulty}");
        dungeons.Button("Quick match").Tap();
        Arrive(map);
    }
}
