/*
 * Holds the battles, duels and digs that the week's quiet mornings are filled with, one method for
 * each. AtAnyHour pairs them with their names, and the loop in Play takes them in that order, one
 * a day. Each opens its own entry, acts until something is scored or won, and returns through
 * ComeBack to the meadow. Most then collect what was earned, from a letter, a window or the bag.
 * SitOut bridges the long stretches in which the hero has nothing left to do, and At turns a
 * server time into one that Await can use.
 */
using Realm.Game.Combat.Result;

namespace Realm.Journeys.Daily;

// Battles, duels and digs that have no hours. Escorts are not among them: they are quests of the story, and a grown hero is past those. FarQuests
// plays one. Two players meet in a guild war in Together/FightOnTwoSides.
public sealed partial class OneWeek
{
    const uint StarField = 16001, FirstRound = 16002, Court = 12001, Wall = 23201, Ring = 97201, Quarry = 37101;
    const uint Glove = 100015, Whetstone = 100002, Gold = 900003;
    const float Totem = 37.6f, BeforeTotem = 8.4f;

    (string, Action)[] AtAnyHour =>
    [
        ("the star battlefield", FightOverStars), ("the battle royale", OutlastSome), ("the war for the crown", DuelForRank),
        ("the quarry", DigForWhetstones), ("the lords' challenge", StrikeTheLord), ("the guild war", HoldTheTotem),
    ];

    void FightOverStars()
    {
        OpenEntry<StarCraftView>(112).Button("To the battlefield").Tap();
        Arrive(StarField);
        Until(() => !MapMode.DisableInput, "the battle begins");
        // The pattern also fails while there is no score yet, so a missing one just keeps the hero
        // fighting. The first points are enough; the rest of the battle is sat out.
        Fight(() => StarCraftMode.Instance.score is { myScore: > 0 }, "a monster pays points");
        Picture("the star battlefield");
        SitOut(() => StarCraftOverView.Instance.IsOpened, "the battle is over", minutes: 9);
        var result = Opened<StarCraftOverView>();
        See("Claimed", result);
        Picture("the stars have fallen");
        result["btnclose"].Tap();
        ComeBack();
        Read("Star battlefield");
    }

    /// <summary>However far that leads.</summary>
    void OutlastSome()
    {
        // The client notes whom it leads out.
        ExpectError("踢出地图");
        OpenEntry<PUBGView>(109).Button("To the battle").Tap();
        Arrive(FirstRound);
        // Until battleInfo arrives the comparison is false. The next step reads it without a check
        // and relies on this wait.
        Until(() => PUBGMode.Instance.battleInfo?.round == 1 && !MapMode.DisableInput, "the round begins");
        Duel(() => PUBGMode.Instance.battleInfo!.myScore > 0, "wounds pay points");
        Picture("the battle royale");
        SitOut(() => MapParser.Instance.IsCommonMap(), "the hero is out, or has won", minutes: 12);
        ComeBack();
        Read("Battle royale");
    }

    void DuelForRank()
    {
        Give(Glove);
        // Kept from before the duel, as the claim at the end must raise it by exactly one.
        byte rank = Me.nobility;
        var window = Open<KingWarView>("btn_KingWar");
        window.Tap("toggles/ckb_war");
        window.Tap("KingWarView/PhaseOne/war/challenge/btn_go");
        // The pause has to be seen first. Waiting for its end alone could succeed before the
        // countdown has begun.
        Until(() => Me.mapId == Ring && MapMode.AIPause, "the countdown holds both");
        Until(() => !MapMode.AIPause, "the duel begins");
        Until(() => Screen.ShowsNamed("button_continue"), "the duel is won", 130);
        Picture("a duel for a rank");
        // The window is taken up again before the way back, and the reward is claimed in it from
        // the meadow.
        window = Opened<KingWarView>();
        ComeBack();
        window.Tap("KingWarView/PhaseOne/war/getAward/btn_get");
        Asked("new rank").Ok();
        Until(() => Me.nobility == rank + 1, "all see the rank");
        CloseGains();
    }

    void DigForWhetstones()
    {
        long owned = Owned(Whetstone);
        Entry(OpenHub(), Function.MiningEntry).Tap("btn");
        Opened<MiningEnterView>().Tap("btn_enter");
        Arrive(Quarry);
        Opened<MiningWarView>().Tap("btn_start");
        Asked("better digger").Ok();
        // DigEnded is the value finishTime holds when no dig runs, so anything above it means that
        // the digger works.
        Until(() => MiningWarMode.Instance.finishTime > MiningWarMode.DigEnded, "the digger is at work");
        Wait(2);
        Picture("the quarry");
        Screen.Named("btn_exit").Tap();
        ComeBack();
        // The dig goes on without the hero, who waits in the meadow. At adds the seconds still to
        // go by the server's time: with 600 left, Await gets a moment ten minutes from now.
        Await(At(MiningWarMode.Instance.finishTime));
        Until(() => MiningWarMode.Instance.finishTime == MiningWarMode.DigEnded, "the digger is done");
        Wait(2);
        Screen.Named("MiningDig").Tap();
        var reward = Opened<HireMinersView>();
        // The window can be open before its rewards have come; claiming waits for them.
        Until(() => MiningWarMode.Instance.rewardInfo.rewards.Count > 0, "the foreman has counted");
        reward.Tap("btn_get");
        Until(() => Owned(Whetstone) > owned, "the whetstones are in the bag");
        CloseGains();
    }

    void StrikeTheLord()
    {
        Open<ChallengeShowView>("btn_challenge").Button("To the court").Tap();
        Opened<ChallengeTheLordsView>().Button("To the fight").Tap();
        Arrive(Court);
        int turns = 0;
        // The condition counts its own calls. It compares before it adds, so it is false 200 times
        // and true on the 201st; the length of the fight depends on how often Fight asks, not on
        // damage done.
        Fight(() => turns++ == 200, "some blows score");
        Picture("the lords' challenge");
        Order("lord 2");
        // Either outcome will do, since the score and not a victory is what the ranking check
        // needs.
        Fight(() => MapControl.Instance.isSceneFightOver, "the hero falls, or the lord does");
        Opened<DamageinfoView>()["btn_close"].Tap();
        ComeBack();
        CloseGains();
        Until(() => ChallengeTheLordsModel.Instance.GetPersonRankInfo()?.score > 0, "the blows are in the ranking");
        Close<ChallengeTheLordsView>("windows/btn_close");
        // The herald comes after the challenge has ended, so the hero waits for its end time
        // first.
        Await(At(ChallengeTheLordsModel.Instance.cacheData.endTime));
        Until(() => ChallengeLeaderCompleteView.Instance.IsOpened, "the herald tells how the guilds have done");
        Picture("how the guilds have done");
        Opened<ChallengeLeaderCompleteView>().Button("To the auction").Tap();
        Opened<AuctionView>();
        Read("The lords' chal");
    }

    void HoldTheTotem()
    {
        var war = FamilyWarModel.Instance;
        var hall = Open<GuildView>("btn_zongpai");
        hall.Button("Activities").Tap();
        hall.Button("Guild war").Tap();
        Until(() => FamilyWarView.Instance.IsOpened);
        hall.Tap("FamilyWarView/btn_Apply");
        Toast("Your guild is in the war");
        SitOut(() => war.GetCurState() == 2, "the first fight is announced", minutes: 3);
        hall.Button("To the fight").Tap();
        Arrive(Wall);
        // The hero may be on the wall before the fight is open; walking waits for both.
        Until(() => war.IsInFightTime() && Stands(), "the fight begins");
        WalkTo(Totem, BeforeTotem);
        // A fallen hero ends this step too, so nothing after it may count on a score.
        Fight(() => war.warInfo is { score: > 0 } || Hero.IsDie, "the hero scores at the totem");
        Picture("the guild war");
        SitOut(() => !MapParser.Instance.IsGuildWar, "the war is over", minutes: 20);
        ComeBack();
        Read("Guild war");
    }

    // ---- what all of them need

    static DateTime At(uint timestamp) => Now.AddSeconds(timestamp - (long)ServerTime.Instance.Timestamp);

    /// <summary>Stands by, in long frames, until it is over.</summary>
    void SitOut(Func<bool> isOver, string what, double minutes)
    {
        // The latest moment is fixed once, and isOver is asked before any time passes, so a state
        // already reached returns at once. Each round passes four seconds: three minutes allow
        // about 45 rounds before the journey fails with what it waited for.
        for (var latest = Now.AddMinutes(minutes); !isOver(); Pass(TimeSpan.FromSeconds(4)))
            if (Now > latest) throw new JourneyException($"it never came to this: {what}");
    }

    /// <summary>The hero is where it was before.</summary>
    void ComeBack()
    {
        // The map alone is not enough: the next step needs a hero who stands and can act.
        Until(() => MapParser.Instance.MapId == Maps.Sunmeadow && Stands(), "the way leads back to the meadow");
        Wait(2);
    }

    /// <summary>Takes what a letter brings. Long titles are cut off in the list.</summary>
    void Read(string title)
    {
        CloseAll();
        var letters = Open<FriendView>("btn_friend");
        letters.Tap("toggles/ckb_mail");
        letters["mail/left/mails/content"].Row(title).Tap();
        Wait(0.5);
        // Read with the letter open and right before the button, so that the rise in gold can be
        // put down to this letter.
        long before = Owned(Gold);
        letters.Tap("mail/right1/btn_queding");
        Until(() => Owned(Gold) > before, $"the letter \"{title}\" pays");
        CloseAll();
    }
}
