/*
 * Goes through a whole star battle: finding it in the hub, the locked start, points from monsters
 * and foes, a change of sides, the result and its chests. Orders to the practice world bring on
 * the change of sides, the high score and the end, so the journey need not wait for them.
 * Afterwards a new sign-in and a day's absence check that chests and winner are kept.
 */
namespace Realm.Journeys.Wars;

/// <summary>
/// The player finds the star battlefield in the hub, waits out the start, fights monsters and the other side, changes sides, and claims a chest
/// for each goal.
/// </summary>
public sealed class FightOverStars : BattleJourney
{
    const uint Activity = 112, Battlefield = 16001;

    static StarCraftMode Stars => StarCraftMode.Instance;
    static UIHand Panel => Screen["BattleView/StarCraftView"];

    protected override void Play()
    {
        Begin(level: 45);
        Entry(OpenTimedPage(), Activity);
        Picture("the battles are open at any hour");
        // OpenEntry goes through the list from the start, so the page opened for the picture is
        // closed first.
        Close<ExperienceView>();
        var window = OpenEntry<StarCraftView>(Activity);
        See("Nobody has won a battle yet", window);
        window.Button("Scores").Tap();
        Picture("each goal pays a chest");
        window.Button("To the battlefield").Tap();
        Arrive(Battlefield);
        // The lock is awaited before its end, since input may still be free just after arrival,
        // and the second wait would then pass too early.
        Until(() => MapMode.DisableInput, "nobody moves yet");
        Picture("both camps wait for the start");
        Until(() => !MapMode.DisableInput, "it begins");

        // The score may still be null at the start; the pattern simply does not match until there
        // is one above 20.
        Fight(() => Stars.score is { myScore: > 20 }, "a monster pays points");
        Until(() => Stars.rank is { battleRanks.Count: >= 10 }, "wanderers fight, too");
        Picture("monsters pay points");
        uint before = Stars.score!.myScore;
        // With 25 points before, the duel ends at 36 or more, or when the player falls, as either
        // outcome is fair against a stronger foe.
        Duel(() => Stars.score!.myScore > before + 10 || Hero.IsDie, "a foe pays points, or is stronger");
        Picture("so do foes");
        if (Hero.IsDie)
        {
            // Nothing is tapped here: the window has to appear, and the player comes back after a
            // while without choosing.
            Until(() => ReviveView.Instance.IsOpened, "a way back is offered");
            Until(() => !Hero.IsDie, "the player is back");
        }

        // Read before the order, so that the new side can be told from the old whichever camp the
        // player began in.
        byte side = Me.fightCamp;
        Order("star change");
        See("until you change sides", Panel);
        Picture("the sides change soon");
        Until(() => Me.fightCamp != side, "the player has changed sides");

        Order("star 500");
        // The score has to pass 500, not just reach it, before the battle is ended and the chests
        // are counted.
        Until(() => Stars.score!.myScore > 500);
        Order("star end");
        var result = Opened<StarCraftOverView>();
        Picture("how everybody has done");
        See("Claimed", result);
        Require(Owned(404001) == 1 && Owned(404003) == 1, "there is a chest for each goal");
        result["btnclose"].Tap();
        Arrive(Maps.Town);

        SignInAnew();
        // Owned is asked after the new sign-in, so the chest must come from what was stored and
        // not from the earlier session.
        Require(Owned(404003) == 1, "the chests are kept");
        Away(TimeSpan.FromDays(1));
        See("Last winner", OpenEntry<StarCraftView>(Activity));
        Picture("the winner is honoured the next day, too");
    }
}
