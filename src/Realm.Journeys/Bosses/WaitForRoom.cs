namespace Realm.Journeys.Bosses;

/// <summary>So many have come for a boss that nobody else gets in. The player tries again when one of them has gone.</summary>
public sealed class WaitForRoom : BossJourney
{
    const int Crowd = 18;

    protected override void Play()
    {
        Begin(level: 36);
        List<OtherPlayer> crowd = [.. Enumerable.Range(1, Crowd).Select(i => Join($"Guest{i}"))];
        Level(36);
        Order("veteran");
        foreach (var guest in crowd) guest.Travel(Bay);
        var window = OpenLeaders("3/3");
        window.Row("Old Barnacle").Tap();
        window.Button("To the fight").Tap();
        var full = Opened<WildBossRetryView>();
        Wait(1);
        Picture("there is no room");
        crowd[0].Leave();
        full["tanchuang1/btn_queding"].Tap();
        Arrive(Bay);
        Wait(2);
        Picture("among eighteen");
    }
}
