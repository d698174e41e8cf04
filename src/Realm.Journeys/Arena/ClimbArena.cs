/*
 * Takes a hero of level 55 from the hub into the arena for a duel that is won and one that is
 * given up, then pays to end the rest and to get another challenge. It acts through the windows
 * and checks the outcome against Ladder, the data of ArenaMode. Challenge returns while the
 * countdown still holds both fighters, so its callers wait for AIPause to clear. The hands for
 * ArenaView and SettlementView are fetched anew after each duel.
 */
using Realm.Game.Combat.Result;
using Realm.Journeys.Daily;

namespace Realm.Journeys.Arena;

/// <summary>Duels of the arena: one is won, and the next rival comes; one is given up; the rest is paid for, and more challenges are bought.</summary>
public sealed class ClimbArena : HubJourney
{
    const uint Medals = 900005, Ring = 25001;
    const string Cards = "ArenaMainView/Heroes/grid/";

    static ArenaMode Ladder => ArenaMode.Instance;

    protected override void Play()
    {
        Begin(level: 55);
        Order("arena place 80");
        Order("give 900001 200");
        var entry = Entry(OpenHub(), Function.Arena);
        // Guides are on just for this entry and go off once IsInGuide has cleared, so that none
        // stands in the way of the later taps.
        Order("guides on");
        entry.Tap("btn");
        var window = Opened<ArenaView>();
        GuideSays("Beat one of these four");
        Until(() => !GuideScriptManager.IsInGuide, "the guide goes");
        Order("guides off");
        Until(() => window.Shows(Cards + "3/state_cur/btn_fight"), "four rivals stand there");
        Wait(2);
        Picture("four rivals");

        // Rival and place are noted before the duel, because a win changes both the list and
        // myRank. The hero must then hold the rival's rank, a smaller number than its own before.
        var rival = Ladder.challengerList[0];
        uint place = Ladder.myRank;
        Challenge(window, 0);
        Picture("three, two, one");
        Until(() => !MapMode.AIPause, "the duel begins");
        Until(() => Ladder.vsPlayerAttr!.CurHp < Ladder.vsPlayerAttr.Hp * 0.7, "the rival is hurt", 60);
        Picture("the duel");
        Until(() => SettlementView.Instance.IsOpened, "the duel is over", 120);
        var result = Opened<SettlementView>();
        // A challengeResult of 0 is a win; the duel given up below ends with 1.
        Require(Ladder.myArenaVo.challengeResult == 0);
        Require(Ladder.myRank == rival.rank && Ladder.myRank < place);
        Require(Owned(Medals) > 0);
        Wait(1);
        Picture("the result");
        result.Button("Continue").Tap();
        window = Opened<ArenaView>();
        Wait(0.9);
        Picture("the next rival comes");
        Wait(3);
        Require(!Ladder.challengerList.Exists(one => one.roleId == rival.roleId));

        // Given up.
        Challenge(window, 1);
        Until(() => !MapMode.AIPause, "the duel begins");
        Screen.Named("btn_exit").Tap();
        Asked("Give up").Ok();
        result = Opened<SettlementView>();
        // Giving up costs no place: the hero still holds the rank won from the first rival.
        Require(Ladder.myArenaVo.challengeResult == 1 && Ladder.myRank == rival.rank);
        Wait(1);
        Picture("a defeat");
        result.Button("Continue").Tap();
        window = Opened<ArenaView>();
        Until(() => Ladder.challengerList.Exists(one => one.result == 2), "who has won is marked");

        Order("attempt 18 3");
        Wait(1);
        window.Tap("ArenaMainView/Challenge/CD/btn_clear_cd");
        Asked("fight on").Ok();
        Until(() => Ladder.myArenaVo.cd == 0, "the hero has rested");
        Until(() => Ladder.myArenaVo.challengeRemainTimes == 0);
        // No challenge remains, so this button opens the offer to buy one instead of a duel.
        // Buying then takes challengeRemainTimes from 0 to 1.
        window.Tap(Cards + "0/state_cur/btn_fight");
        Opened<ConfirmView3>().Button("Buy").Tap();
        Until(() => Ladder.myArenaVo is { challengeRemainTimes: 1, buyTimes: 1 }, "one more is bought");

        SignInAnew();
        Until(() => Ladder.myRank == rival.rank && Ladder.myArenaVo is { score: > 0, buyTimes: 1 }, "all is kept");
    }

    /// <summary>
    /// Starts the duel on the given card, counted from 0, and returns in the midst of the
    /// countdown. The question is answered only when the hero is not on a wild map. Map and pause
    /// are awaited together, so that neither a pause elsewhere nor a ring without its countdown is
    /// enough.
    /// </summary>
    void Challenge(UIHand window, int card)
    {
        window.Tap($"{Cards}{card}/state_cur/btn_fight");
        if (!MapParser.Instance.IsWildMap) Asked("").Ok();
        Until(() => Me.mapId == Ring && MapMode.AIPause, "the countdown holds both");
        Wait(1.2);
    }
}
