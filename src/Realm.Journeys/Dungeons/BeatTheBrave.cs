/*
 * Plays the ladder of duels: two wins, a defeat, a second try cut off by a lost link, and after a
 * new sign-in the last stage with its reward. Act presses the button on a stage's card, Meet sees
 * the countdown through, and Duel adds the fight and hands back the window of success. Stage 3
 * uses Meet alone, as it is not won. Each Meet needs a duel already asked for, by Act or by a
 * button in the window of the duel before.
 */
using Realm.Game.Combat.Result;
using Realm.Journeys.Daily;

namespace Realm.Journeys.Dungeons;

/// <summary>Duels in a row, a defeat and a cut link; then the last stage, whose reward waits on its card.</summary>
public sealed class BeatTheBrave : HubJourney
{
    const uint Ring = 25002, Horn = 100120, Medal = 117001;

    /// <summary>
    /// Reads the opponent of the current duel at each use, so it may be used only once Meet has
    /// seen the duel begin.
    /// </summary>
    static PlayerVo Foe => BraveChallengeModel.Instance.VsVo!;

    protected override void Play()
    {
        Begin(level: 30);
        Give(Horn, 1);
        var window = OpenLadder();
        See("Stage 3", window);
        Picture("the ladder");
        window.Button("Get inspired").Tap();
        Opened<UseInspireItemView>().Button("Blow it").Tap();
        Until(() => Owned(Horn) == 0, "the horn is blown");
        Act(window, 1);
        Duel(1);
        Picture("the first is beaten");
        Duel(2).Button("Next stage").Tap();
        Meet(3);
        Order("kill");
        Opened<FailView_BraveChallenge>().Button("Try again").Tap();
        Closed<FailView_BraveChallenge>();
        Meet(3);
        Require(!Hero.IsDie);
        // The link is cut in the middle of the second try, and the hero is expected in town, not
        // back in the ring.
        CutLink();
        Reconnected();
        Arrive(Maps.Town);

        SignInAnew();
        window = OpenLadder();
        Until(() => window.Shows("list/sv_/grid_/2/go_roleInfo/go_state"), "beaten cards stay marked");
        // The defeat and the try that was cut off both count, which makes two.
        Require(BraveChallengeModel.Instance.GetChallengeInfoByStage(3)!.challengeCount == 2);
        Level(50);
        Order("brave 9");
        Wait(1.5);
        Act(window, 10);
        Duel(10);
        Close<SuccessView_BraveChallenge>();
        window = Opened<BraveChallengeView>();
        Wait(1.5);
        Picture("the last reward waits");
        // The same button that began stage 10 now claims its reward, as the stage is won.
        Act(window, 10);
        Until(() => Owned(Medal) == 5, "the reward is claimed");
    }

    UIHand OpenLadder()
    {
        Entry(OpenHub(), Function.BraveChallenge).Tap("btn");
        return Opened<BraveChallengeView>();
    }

    void Act(UIHand window, int stage)
    {
        window[$"list/sv_/grid_/{stage}/btn_go"].Tap();
        // A question comes up only when the hero is not on a wild map, so waiting for one there
        // would hang the step.
        if (!MapParser.Instance.IsWildMap) Asked("").Ok();
    }

    void Meet(int stage)
    {
        // The stage is checked along with the pause, so that the duel before cannot be taken for
        // this one.
        Until(() => BraveChallengeModel.Instance.GetBattleDataStage() == stage && Me.mapId == Ring && MapMode.AIPause,
            "the countdown holds both");
        Wait(1.2);
        if (stage == 1) Picture("three, two, one");
        Until(() => !MapMode.AIPause, "the duel begins");
    }

    UIHand Duel(int stage)
    {
        Meet(stage);
        // An opponent with 1000 health must fall below 700 first. This catches a duel in which
        // nobody strikes sooner than the long wait for the win, and gives the picture a fight to
        // show.
        Until(() => Foe.CurHp < Foe.Hp * 0.7, "the opponent is hurt", 60);
        if (stage is 1 or 10) Picture("the duel");
        Until(() => SuccessView_BraveChallenge.Instance.IsOpened, "the duel is won", 120);
        return Opened<SuccessView_BraveChallenge>();
    }
}
