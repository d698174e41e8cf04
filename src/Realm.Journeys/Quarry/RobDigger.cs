/*
 * Plays three robberies: the hero robs somebody, wins back the loot of an own digger, and has a
 * friend settle the next theft. WinDuel runs the first two and takes the way into the duel as an
 * action, so that a lost duel can be begun again. After a win it leaves the result on the screen
 * for Play to look at. In pillageList, a story with state 0 is still open, and the later steps
 * wait for that state to change.
 */
using Realm.Journeys.Chat;

namespace Realm.Journeys.Quarry;

/// <summary>Somebody's digger is robbed in a duel. Then the hero's own is, and the loot comes back: once by the hero's own hand, once by a friend's.</summary>
public sealed class RobDigger : ChatJourney
{
    const uint Quarry = 37101, Pit = 37102;
    const string Leave = "BattleView/MiningWarBattleView/success/btn", Visitors = "BattleView/MiningWarBattleView/panel/log/scrollview/log";

    static MiningWarMode Mode => MiningWarMode.Instance;

    protected override void Play()
    {
        Begin(level: 45);
        Travel(Quarry);
        Until(() => Mode.minerList.Count >= 5, "others' diggers are at work");
        Wait(2);
        Picture("diggers of others");
        ulong victim = 0;
        // Rob runs anew at each attempt, so victim ends up as the digger robbed in the duel that
        // was won.
        WinDuel(() => victim = Rob());
        Require(Mode.pillageResult is { rewards.Count: 1 } && Mode.info.pillageRemainTimes < 5);
        Wait(0.8);
        Picture("the loot");
        Screen.Tap(Leave);
        Arrive(Quarry);
        Until(() => !Mode.minerList.Exists(miner => miner.minerId == victim), "who was robbed is out of reach");

        // Robbed oneself.
        AppNet.gameNet.send(Module_160.write_160_3());
        Until(() => Mode.finishTime > MiningWarMode.DigEnded, "a digger is at work");
        Order("quarry rob");
        // The first story must be open and have a replay; an empty list does not match, so the
        // wait goes on.
        Until(() => Mode.pillageList is [{ state: 0, replayId: not 0 }, ..], "it was robbed");
        Screen.Tap("BattleView/MiningWarBattleView/panel/tog_reward");
        Wait(0.5);
        Picture("a visitor");
        Screen.Tap(Visitors);
        Opened<MiningLogView>();
        Wait(0.5);
        Picture("the log");
        Close<MiningLogView>();
        WinDuel(() => TapLink(Strip, "Take your loot back"));
        Require(Mode.sizeBack is { reward.Count: 1 });
        Wait(0.8);
        Picture("taken back");
        // The way leads out by itself.
        Arrive(Quarry);
        Until(() => Mode.pillageList.TrueForAll(story => story.state != 0), "it is settled");

        // By a friend.
        Order("quarry rob");
        Until(() => Mode.pillageList.Exists(story => story.state == 0), "it was robbed again");
        Screen.Tap(Visitors);
        Opened<MiningLogView>().Button("Call for help").Tap();
        Toast("call for help");
        Close<MiningLogView>();
        // Stands in for the friend: the order settles the theft, and the thanks open for the hero.
        Order("quarry help");
        var thanks = Opened<MineAssistTipView>();
        Wait(0.5);
        Picture("a friend in need");
        thanks.Tap("btn_send");
        Closed<MineAssistTipView>();
        Require(Mode.pillageList.TrueForAll(story => story.state != 0));
    }

    /// <summary>Chooses the weakest employer, from the list behind the sign of any digger's loot.</summary>
    ulong Rob()
    {
        // The nearest digger merely serves to open the list, and need not be the one who is
        // robbed. The wait for five diggers in Play keeps the search from coming up empty.
        var near = Mode.minerList.MinBy(miner => Vector3.Distance(AppMap.Instance.GetMonster($"{miner.minerId}")!.Position, Hero.Position))!;
        new UIHand(Anywhere.Label($"{near.employerName}'s ").Window.Parent!).Tap("icon");
        var list = Opened<MiningPillageView>();
        Wait(0.5);
        Picture("whom to rob");
        // The lowest fight point gives the best chance in the duel; the id goes back to Play,
        // which checks that this digger has left the list.
        var victim = Mode.minerList.MinBy(miner => miner.employerFightPoint)!;
        list.Row(victim.employerName).Tap("btn_pillage");
        return victim.minerId;
    }

    /// <summary>They are even fights: one may be lost.</summary>
    void WinDuel(Action begin)
    {
        // Up to four duels. A win returns at once; a loss leaves the pit and waits for the quarry,
        // where begin can be run again.
        for (int tries = 0; tries < 4; tries++)
        {
            begin();
            Until(() => Me.mapId == Pit && MapMode.AIPause, "the duel is about to begin", 30);
            Wait(1);
            Picture("three, two, one");
            Until(() =>
            {
                // The first duel is fought unaided. From the second on, a hero with 400 of 1000
                // hit points is filled up, as that is below half.
                if (tries > 0 && Me.CurHp < Me.Hp / 2 && !Screen.Shows(Leave)) Order("hp 99999999");
                return Screen.Shows(Leave);
            }, "the duel is over", 130);
            if (Mode.HasWon) return;
            Screen.Tap(Leave);
            Arrive(Quarry);
            Wait(1.5);
        }
        // Reached after four duels without a win, so this is where the journey fails.
        Require(Mode.HasWon);
    }
}
