using Realm.Game.Modules.Wars.Mines;

namespace Realm.Journeys.Quarry;

/// <summary>Somebody's digger is robbed in a duel. Then the hero's own is, and the loot comes back: once by the hero's own hand, once by a friend's.</summary>
public sealed class RobDigger : Journey
{
    const uint Quarry = 37101, Pit = 37102;

    static MiningWarMode Mode => MiningWarMode.Instance;

    protected override void Play()
    {
        Begin(level: 45);
        Travel(Quarry);
        Until(() => Mode.minerList.Count >= 5, "others' diggers are at work");
        Wait(2);
        Picture("diggers of others");
        // Each of them bears the sign of its loot.
        var near = Mode.minerList.MinBy(miner => Vector3.Distance(AppMap.Instance.GetMonster($"{miner.minerId}")!.Position, Hero.Position))!;
        new UIHand(Anywhere.Label($"{near.employerName}'s ").Window.Parent!).Tap("icon");
        var list = Opened<MiningPillageView>();
        Wait(0.5);
        Picture("whom to rob");
        ulong victim = Mode.minerList.MinBy(miner => miner.employerFightPoint)!.minerId;
        ushort left = Mode.info.pillageRemainTimes;
        list.Row(Mode.minerList.Find(miner => miner.minerId == victim)!.employerName).Tap("btn_pillage");
        Until(() => Me.mapId == Pit && MapMode.AIPause, "the duel is about to begin", 30);
        Wait(1);
        Picture("three, two, one");
        FightOut();
        Require(Mode is { HasWon: true, pillageResult.rewards.Count: 1 } && Mode.info.pillageRemainTimes == left - 1);
        Wait(0.8);
        Picture("the loot");
        Screen.Tap("BattleView/MiningWarBattleView/success/btn");
        Arrive(Quarry);
        Until(() => !Mode.minerList.Exists(miner => miner.minerId == victim), "who was robbed is out of reach");

        // Robbed oneself.
        AppNet.gameNet.send(Module_160.write_160_3());
        Until(() => Mode.finishTime > MiningWarMode.DigEnded, "a digger is at work");
        Order("quarry rob");
        Until(() => Mode.pillageList is [{ state: 0, replayId: not 0 }, ..], "it was robbed");
        Screen.Tap("BattleView/MiningWarBattleView/panel/tog_reward");
        Wait(0.5);
        Picture("a visitor");
        Screen.Tap("BattleView/MiningWarBattleView/panel/log/scrollview/log");
        var log = Opened<MiningLogView>();
        Wait(0.5);
        Picture("the log");
        log.Button("Take it back").Tap();
        Until(() => Me.mapId == Pit && !MapMode.AIPause, "the duel begins", 30);
        FightOut();
        Require(Mode is { HasWon: true, sizeBack.reward.Count: 1 });
        Wait(0.8);
        Picture("taken back");
        // The way leads out by itself.
        Arrive(Quarry);
        Until(() => Mode.pillageList.TrueForAll(story => story.state != 0), "it is settled");

        // By a friend.
        Order("quarry rob");
        Until(() => Mode.pillageList.Exists(story => story.state == 0), "it was robbed again");
        Screen.Tap("BattleView/MiningWarBattleView/panel/log/scrollview/log");
        Opened<MiningLogView>().Button("Call for help").Tap();
        Toast("call for help");
        Close<MiningLogView>();
        Order("quarry help");
        var thanks = Opened<MineAssistTipView>();
        Wait(0.5);
        Picture("a friend in need");
        thanks.Tap("btn_send");
        Closed<MineAssistTipView>();
        Require(Mode.pillageList.TrueForAll(story => story.state != 0));
    }

    void FightOut() => Until(() => Screen.Shows("BattleView/MiningWarBattleView/success"), "the duel is over", 130);
}
