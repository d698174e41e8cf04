/*
 * Takes the hero through two runs of the battle royale in one session, the first lost in the final
 * and the second won. Play opens the entry window and gives each run to PlayRounds, which returns
 * once the final has begun, so the orders after it decide that final. Progress is read from
 * PUBGMode, which both runs share.
 */
namespace Realm.Journeys.Wars;

/// <summary>
/// The player scores in two rounds of the battle royale and goes on each time, runs from the walls, and falls in the final. The next run ends
/// with a victory, and with the player's picture in the window.
/// </summary>
public sealed class OutlastEverybody : BattleJourney
{
    const uint Activity = 109, FirstRound = 16002;

    static PUBGMode Battle => PUBGMode.Instance;
    static UIHand Panel => Screen["BattleView/PUBGView"];

    protected override void Play()
    {
        Begin(level: 46);
        ExpectError("踢出地图");
        var window = OpenEntry<PUBGView>(Activity);
        See("Round 1", window);
        Picture("a run can begin at any hour");
        window.Button("To the battle").Tap();
        PlayRounds(first: true);

        Order("kill");
        See("in the final", Opened<PUBGOverView>());
        Picture("the player has fallen in the final");
        Opened<PUBGOverView>()["button_exit"].Tap();
        Arrive(Maps.Town);
        window = Opened<PUBGView>();
        See("Last one standing", window);
        // The window names the last winner, and the hero has just fallen, so his own name here
        // would be wrong.
        Require(!window.Says(Me.Name!), "somebody else has won");
        // PlayRounds tells rounds apart by battleInfo.round, so nothing of the lost run may be
        // left when it starts again.
        Require(Battle.battleInfo == null, "the next run begins with its own words");

        window.Button("To the battle").Tap();
        PlayRounds(first: false);
        Order("royale 2000");
        Order("royale end");
        See("The last one standing", Panel);
        Picture("the player has won");
        Arrive(Maps.Town);
        Wait(1);
        See(Me.Name!, OpenEntry<PUBGView>(Activity));
        Picture("the new champion");
    }

    /// <summary>Two rounds, of which the better half goes on.</summary>
    void PlayRounds(bool first)
    {
        for (uint round = 1; round <= 2; round++)
        {
            // The maps follow one another by number: round 1 is 16002, round 2 is 16003, and the
            // final below is FirstRound + 2 = 16004.
            Arrive(FirstRound + round - 1);
            // While battleInfo is null the comparison is false, so the wait also covers the time
            // before the first message.
            Until(() => Battle.battleInfo?.round == round, $"round {round} is announced");
            if (first && round == 1) Picture("nobody may move yet");
            Until(() => !MapMode.DisableInput, "the round begins");
            if (first)
            {
                // The hero's fall ends the duel too, or a hero who is beaten before he scores
                // would leave it without an end.
                Duel(() => Battle.battleInfo!.myScore > 0 || Hero.IsDie, "wounds pay points");
                Picture($"round {round}");
            }
            if (first && round == 1) RunFromWalls();
            Order("royale 2000");
            Order("royale end");
            Until(() => PUBGOverView.Instance.IsOpened, "the round's result shows");
            Wait(0.6);
            if (first && round == 1) Picture("on to the next round");
            Opened<PUBGOverView>()["button_exit"].Tap();
        }
        Arrive(FirstRound + 2);
        Until(() => Battle.IsFinal && !MapMode.DisableInput, "the final begins");
    }

    /// <summary>
    /// The duel before this may have left the hero dead, so he must be up before he can walk. The
    /// goal takes the hero's own height, which leaves the distance along the ground to be closed to
    /// 1.5. Falling on the way also ends the walk.
    /// </summary>
    void RunFromWalls()
    {
        Until(() => Battle.leftEffect.Alive() && Battle.rightEffect.Alive(), "the walls close in", seconds: 90);
        Until(() => !Hero.IsDie, "the player is up again");
        // As near as the others let them.
        Until(() => Hero.IsDie || Steer(Battle.leftEffect!.Position with { Y = Hero.Position.Y }, near: 1.5f), "the player sees a wall", seconds: 60);
        HoldKeys();
        Picture("the walls close in");
    }
}
