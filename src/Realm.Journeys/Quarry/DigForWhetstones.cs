/*
 * Plays a whole dig, from hiring a better digger to collecting its find. Mode's finishTime tells
 * the stage: above DigEnded while the digger works, DigEnded when it is done, and NoDig once the
 * reward is taken. In the middle the hero signs in anew and travels to the meadow, so the dig must
 * go on without the quarry's window.
 */
using Realm.Journeys.Daily;

namespace Realm.Journeys.Quarry;

/// <summary>From the hub to the foreman: a better digger is hired and set to work, and what it has found is collected in the fields.</summary>
public sealed class DigForWhetstones : HubJourney
{
    const uint Quarry = 37101, Chit = 100138, Whetstone = 100002;

    static MiningWarMode Mode => MiningWarMode.Instance;

    protected override void Play()
    {
        Begin(level: 45);
        Give(Chit, 8);
        Entry(OpenHub(), Function.MiningEntry).Tap("btn");
        var entry = Opened<MiningEnterView>();
        Wait(0.5);
        Picture("nobody digs yet");
        entry.Tap("btn_enter");
        Arrive(Quarry);
        var foreman = Opened<MiningWarView>();
        Wait(1);
        Picture("diggers for hire");
        // Four hires at most: tries 0 to 3 each tap once, and a digger still at level 1 fails at
        // tries 4. Waiting for minerWish to change keeps one tap from running into the next.
        for (int tries = 0; Mode.info.minerLevel == 1; tries++)
        {
            Require(tries < 4);
            uint wish = Mode.info.minerWish;
            foreman.Tap("btn_employ");
            Until(() => Mode.info.minerWish != wish, "the foreman has looked around");
            Wait(0.7);
        }
        Picture("a better digger");
        foreman.Tap("btn_start");
        Asked("better digger").Ok();
        Closed<MiningWarView>();
        Until(() => Mode.finishTime > MiningWarMode.DigEnded, "the digger is at work");
        // The hero's digger is found among the monsters under the hero's own id.
        Until(() => AppMap.Instance.GetMonster($"{Me.Id}") != null, "it stands in the quarry");
        Wait(2);
        Picture("the quarry");
        Screen.Named("btn_exit").Tap();
        Arrive(Maps.Town);

        SignInAnew();
        Until(() => Mode.finishTime > MiningWarMode.DigEnded && Mode.info is { digRemainTimes: 2, minerLevel: 2 }, "the dig goes on");
        Travel(Maps.Sunmeadow);
        Until(() => Screen.Shows("bottom/container/BallonTool/grid/MiningDig"), "the balloon counts down");
        Wait(1);
        Picture("the balloon");
        Order("quarry end");
        Until(() => Mode.finishTime == MiningWarMode.DigEnded, "the digger is done");
        Wait(1.5);
        // Counted before the reward is opened, because the find is proved by a growing number of
        // whetstones.
        long owned = Owned(Whetstone);
        Screen.Named("MiningDig").Tap();
        var reward = Opened<HireMinersView>();
        Until(() => Mode.rewardInfo.rewards.Count > 0, "the foreman has counted");
        Wait(0.5);
        Picture("what it has found");
        reward.Tap("btn_get");
        Until(() => Owned(Whetstone) > owned, "it is in the bag");
        // Collecting ends the dig and puts the digger back to level 1, so a better one has to be
        // hired again.
        Require(Mode.finishTime == MiningWarMode.NoDig && Mode.info.minerLevel == 1);
        Close<CommonNewItemsAlertView>();
    }
}
