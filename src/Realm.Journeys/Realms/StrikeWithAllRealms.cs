/*
 * Goes from the window of other realms past the rewards to the lord, strikes for a while, and ends
 * the fight by order. Leave then returns the hall, where the ranking and the hero's own reward are
 * checked.
 */
using Realm.Journeys.Lords;

namespace Realm.Journeys.Realms;

/// <summary>On Sundays all realms strike one lord. The window of other realms leads there, and shows the places among all heroes.</summary>
public sealed class StrikeWithAllRealms : LordsJourney
{
    protected override void Play()
    {
        Begin(level: 52);
        Order("day");
        Until(() => Lord.isCrossDay, "it is Sunday");
        var window = Open<WorldServerBossView>("btn_WorldServer");
        window.Button("Together").Tap();
        See("Every Sunday", window);
        Wait(1);
        Picture("all realms strike one lord");
        window.Button("Places and rewards").Tap();
        Opened<ServerActivity_CTL_RankAwardView>().Button("Hero rewards").Tap();
        Wait(1);
        Picture("what a place pays");
        Press(Key.Escape);
        window.Button("To the lord").Tap();
        SetOut(Opened<ChallengeTheLordsView>());
        int turns = 0;
        // The condition counts its own checks. It compares before adding, so the first 150 checks,
        // with turns from 0 to 149, say no and the 151st ends the fight.
        Fight(() => turns++ == 150);
        Order("kill");
        var hall = Leave();
        // Both are needed: a score shows that the hero's own blows counted, a serverId above 1
        // that another realm is ranked.
        Until(() => Score > 0 && Lord.GetPersonRankList().Exists(line => line.serverId > 1), "heroes of other realms have struck it, too");
        Wait(1.5);
        Close<CommonNewItemsAlertView>();
        Picture("who stands where among all realms");
        Require(hall.Shows("windows/btns_left/personReward_rank"), "one's own place pays");
    }
}
