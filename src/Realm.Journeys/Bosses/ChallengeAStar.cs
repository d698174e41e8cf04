/*
 * Tries a fallen star twice, first in gear that is refused and then in star gear that wins. The
 * attempts left are the sign of victory: they start at 2, and the fight is over when they reach 1.
 */
namespace Realm.Journeys.Bosses;

/// <summary>A fallen star laughs at ordinary gear. In star gear the player beats it, and it stays beaten after a new sign-in.</summary>
public sealed class ChallengeAStar : BossJourney
{
    const int Ram = 17401;

    protected override void Play()
    {
        Begin(level: 40);
        var page = OpenPage();
        See("Attempts: 2", page);
        page.Button("Challenge it").Tap();
        Toast("does not shine brightly enough");
        Picture("too dim");
        Close<DungeonBossView>();

        Order("wear 112000101 112000102 112000103");
        page = OpenPage();
        page.Row("The Fallen Ram").Tap();
        page.Button("Challenge it").Tap();
        Arrive(Ram);
        int turns = 0;
        // Stops at the 121st check at the latest, for a picture in mid-fight. FightOn then carries
        // on to the same victory sign.
        Fight(() => turns++ == 120 || StarBossModel.Instance.GetRemainTimes() == 1);
        Picture("among the stars");
        FightOn(() => StarBossModel.Instance.GetRemainTimes() == 1);
        Wait(4);
        Picture("what it leaves");
        Travel(Maps.Town);

        SignInAnew();
        page = OpenPage();
        See("Attempts: 1", page);
        // Asked after the sign-in, so the rest must have come back with the hero's state and not
        // just linger in the old session.
        Require(StarBossModel.Instance.IsResting(Ram), "it rests");
        Picture("one star rests");
    }

    /// <summary>
    /// Calls the inherited method of the same name, which takes the tab and the page.
    /// </summary>
    UIHand OpenPage() => OpenPage("Fallen Stars", "StarBossView");
}
