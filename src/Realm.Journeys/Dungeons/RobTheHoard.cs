namespace Realm.Journeys.Dungeons;

/// <summary>The gold dungeon is won under its panel, once a day; a link that is cut afterwards does not play it again.</summary>
public sealed class RobTheHoard : DungeonJourney
{
    const uint Hoard = 27001;

    protected override void Play()
    {
        Begin(level: 30);
        Travel(Hoard);
        var panel = Opened<GoldCopyBattleView>();
        See("Gilded Hoard", panel);
        Picture("the treasury");
        panel["container/btnLeft"].Tap();
        var gold = Me.gold;
        Fight(() => Me.gold >= gold + 2500);
        CutLink();
        Reconnected();
        Arrive(Maps.Town);
        Order($"go {Hoard}");
        Toast("no entries left");
    }
}
