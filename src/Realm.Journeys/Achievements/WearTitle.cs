/*
 * Follows one title from the claim that brings it through wearing, a new sign-in and taking it
 * off, and then a second one until its time is up. OverHead is the measure at each stage. The
 * achievements window stays open from the second visit on, so `titles` serves to the end.
 */
namespace Realm.Journeys.Achievements;

/// <summary>A claim brings a title, which is worn, kept and taken off; a timed one runs out.</summary>
public sealed class WearTitle : AchievementJourney
{
    const uint SlimeSlayer = 1, RisingStar = 7;

    /// <summary>
    /// Gives 0 when the node is missing or hidden, even if CurTitleId still holds an id, so it
    /// tells what can be seen.
    /// </summary>
    static uint OverHead => Hero.GoTitle is { ActiveInTree: true } ? Hero.CurTitleId : 0;

    protected override void Play()
    {
        Begin(level: 5);
        Order("achieve 2 1 100");
        var window = OpenAchievements();
        var power = Me.fightPoint;
        window["overview/itemKindView"].Button("Beasts").Tap();
        window["overview/rightView1"].Row("Burst 100 slimes").Button("Claim").Tap();
        var offer = Opened<TitlePutOnView>();
        Picture("the new title is offered");
        offer.Button("Wear it").Tap();
        Expect(() => OverHead, SlimeSlayer);
        // The power was read before the claim, so the title has to have raised it.
        Require(Me.fightPoint > power);
        Close<AchievementView>();

        SignInAnew();
        Expect(() => OverHead, SlimeSlayer);
        Picture("it stands over the head");

        window = OpenAchievements();
        window.Tap("menu/tog_title");
        var titles = window["title"];
        See("Early Bird", titles);
        // Early Bird is listed before this tap and must be gone after it, which shows that the
        // toggle filters the list.
        titles.Tap("tog");
        Require(!titles.Says("Early Bird"));
        titles.Button("Rules").Tap();
        See("Earning titles");
        Picture("the rules");
        Press(Key.Escape);
        titles.Button("Take off").Tap();
        Expect(() => OverHead, 0u);

        // The title lasts 70 seconds, which the window shows as 01min left. Passing the same 70
        // seconds below brings it to its end.
        Order($"title {RisingStar} 70");
        Opened<TitlePutOnView>();
        Press(Key.Enter);
        Expect(() => OverHead, RisingStar);
        titles.Button("Timed").Tap();
        See("01min left", titles);
        Picture("a timed title counts down");
        Pass(TimeSpan.FromSeconds(70));
        See("You own none", titles);
        Expect(() => OverHead, 0u);
    }
}
