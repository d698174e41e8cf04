/*
 * Plays the first phase of the war for the crown, from worship to a claimed rank, and signs in
 * again to see what was kept. The windows and duels are driven through OpenWar, Meet and Win of
 * WarJourney, and results are read from War. The steps lean on each other: the horn from the card
 * pays for the cheer, and the cheer must outlast the lost duel.
 */
namespace Realm.Journeys.Wars;

/// <summary>The court is worshipped, a row of the card pays, a challenger wins once and then loses, and the first rank is claimed.</summary>
public sealed class RiseInRank : WarJourney
{
    const string Page = "KingWarView/PhaseOne/";

    protected override void Play()
    {
        Begin(level: 58);
        Give(Horn, 1);
        Give(Glove, 1);
        var window = OpenWar("king");
        Until(() => War.RoleSurfaceInfoList.Count == 2, "a king and a queen hold court");
        Wait(1);
        Picture("the court");
        window.Tap("KingInfoView/btn_worship");
        // One glove was given at the start and worship pays another: 1 + 1 = 2.
        Until(() => Owned(Glove) == 2 && War.isWorship == 1, "worship is thanked for");
        CloseGains();

        window.Tap("toggles/ckb_war");
        Order("king tasks");
        Until(() => War.KingTaskRewardTips, "the card is full");
        Wait(1);
        Picture("a full card");
        // The cell named 1 is the one that accomplish lists as 2, so the two counts differ by one.
        window.Tap(Page + "award/grid1/1");
        Until(() => War.accomplish.Contains(2), "a row has paid");
        Until(() => Owned(Horn) == 2, "with a horn");
        CloseGains();
        window.Tap(Page + "war/challenge/btn_guwu");
        // The cheer costs a horn: 1 given + 1 from the card - 1 = 1.
        Until(() => War.inspire == 500 && Owned(Horn) == 1, "somebody cheers");

        window.Tap(Page + "war/challenge/btn_go");
        Meet();
        // The order comes after Meet, when the countdown is over and the duel is on.
        Order("kill");
        Until(() => Screen.ShowsNamed("button_exit"), "the duel is lost");
        Wait(0.5);
        Picture("a defeat");
        Screen.Named("button_exit").Tap();
        window = Opened<KingWarView>();
        // A defeat leaves the cheer at 500, and the result must be cleared before the next
        // challenge.
        Require(!Hero.IsDie && War is { isResult: false, inspire: 500 });

        window.Tap(Page + "war/challenge/btn_go");
        Win();
        Picture("a victory");
        // It goes on by itself.
        window = Opened<KingWarView>();
        Until(() => window.Shows(Page + "war/getAward/btn_get"), "the rank waits");
        Wait(1);
        Picture("the rank waits");
        window.Tap(Page + "war/getAward/btn_get");
        Asked("new rank").Ok();
        // Claiming the rank deals nine fresh tasks with none accomplished, so the earlier paid row
        // must be gone.
        Until(() => War is { nobility: 1, isResult: false, aptitude.Count: 9, accomplish.Count: 0 }, "a new card is dealt");
        Until(() => Me.nobility == 1, "all see the rank");
        CloseGains();
        Require(!War.KingTaskRewardTips);
        // The keys are compared in order after signing in, so a card dealt anew or shuffled would
        // be noticed.
        var card = War.aptitude.ConvertAll(task => task.key);
        uint gloves = (uint)Owned(Glove);

        SignInAnew();
        Require(Me.nobility == 1 && Owned(Glove) == gloves);
        OpenWar("war");
        Until(() => War.aptitude.ConvertAll(task => task.key).SequenceEqual(card), "the card is kept");
    }
}
