/*
 * Plays one visit to a boss floor as a single chain, where later steps lean on what earlier ones
 * left behind. The boss is followed in the window first; that state must outlive the new sign-in,
 * and the card at the end names the same boss. The fight lasts until its ranking is there, and the
 * fall and the return of the boss are then ordered. The vigour left is noted after the fight and
 * compared after signing in again. Play does all this in order, and OpenRealms gives it the window
 * at the start and once more outside.
 */
namespace Realm.Journeys.Realms;

/// <summary>
/// The player finds their own realm on the map of all, goes down to the floor where their heroes meet, and fights a boss beside
/// strangers. A headstone counts to its return, what was spent is kept, a rare blossom is picked, and out in the fields a card tells that it is back.
/// </summary>
public sealed class VisitTheFloors : Journey
{
    const uint Marches = 59101, Greymantle = 59111;
    const int Blossoms = 3;
    /// <summary>
    /// The path ends in the view of one floor, so a text or button sought below it cannot be found
    /// elsewhere in the window.
    /// </summary>
    const string Floors = "go_root/go_child/ServerBossView/go_child/ServerBoss_591View";

    static WorldServerModel Realms => WorldServerModel.Instance;
    static UIHand Panel => Screen["BattleView/WorldServerBattleView/left/go_pop"];

    protected override void Play()
    {
        Begin(level: 52);
        var window = OpenRealms();
        window.Button("All realms").Tap();
        See("Your realm", window);
        Wait(1);
        Picture("the realms on their islands");
        window.Row("Highmoor").Tap();
        window.Button("Shared floors").Tap();
        See("Greymantle", window[Floors]);
        window[Floors]["btn_msg"].Tap();
        Asked("told when").Ok();
        Until(() => Realms.IsFouce(Greymantle), "the player follows the boss");
        Picture("the first floor");
        window.Button("To the floor").Tap();
        Arrive(Marches);

        // A hero whose PlayerVo is still null does not count: the comparison with null is false,
        // and the wait goes on.
        Until(() => AppMap.Instance.playerList.Exists(other => other.PlayerVo?.servId > 1), "heroes of other realms are here");
        // The full 30 is the ground for the later check that the fight has brought the number
        // below it.
        Require(Realms.remainFightVig == 30, "nothing is spent yet");
        Picture("on the floor");
        Panel["btn_pk"].Tap();
        Picture("whom to strike");
        Panel.Button("Only other realms").Tap();
        Require(!Realms.ServerCanPK, "the player spares their own realm");

        // The fight ends when the ranking is about this boss, not when the boss is dead; its fall
        // is ordered below.
        Fight(() => Realms.GetBoss591RankBossId() == Greymantle);
        Until(() => Panel.Shows("go_rank"), "the ranking of the fight");
        Wait(1);
        Picture("who has hurt it most");
        Order($"realms fall {Greymantle}");
        Until(() => AppMap.Instance.GetHeadStone(Greymantle) != null, "a headstone stands where it fell");
        Until(() => Realms.remainFightVig < 30, "the fight has cost vigour");
        Wait(2);
        Picture("it will be back");
        // Read after the cost has shown and two more seconds have passed. If 28 were left here,
        // exactly 28 must be left after the new sign-in.
        int left = Realms.remainFightVig;
        Order($"realms wake {Greymantle}");
        Until(() => AppMap.Instance.GetHeadStone(Greymantle) == null, "the headstone goes when the boss is back");

        SignInAnew();
        Until(() => Realms.remainFightVig == left, "the vigour that was spent is gone for today");
        Until(() => Realms.IsFouce(Greymantle), "the player still follows the boss");

        WalkTo(4.1f, 2.9f);
        Opened<CollectTrapView>().Tap("anchor/go_1/btn_collect");
        // Five remain of six, so one pick has been counted.
        Until(() => Realms.GetBossRemainTimes(Blossoms) == 5, "the first of six blossoms is picked");
        See("Duskmint", Opened<CommonNewItemsAlertView>());
        Picture("a blossom beside the tent");
        Close<CommonNewItemsAlertView>();

        Screen.Named("btn_exit").Tap();
        Asked("in 30 seconds").Ok();
        // Both must hold: the flag of the floor is cleared and the change of scene is over.
        // Otherwise the realms window would be opened in the middle of the change.
        Until(() => !MapParser.Instance.IsCrossBoss && !MapMode.Instance.IsChangingScene, "outside");
        Wait(2);
        window = OpenRealms();
        See("Rest: ", window);
        Picture("the way back takes a moment");
        Close<WorldServerBossView>();
        Travel(Maps.Sunmeadow);
        // The hero must be out in the fields before this order, as the card is looked for there.
        Order($"realms wake {Greymantle}");
        See("Greymantle", Opened<BossResurgenceRemindView>());
        Wait(1);
        Picture("the boss is back");
    }

    UIHand OpenRealms() => Open<WorldServerBossView>("btn_WorldServer");
}
