/*
 * Opens the ladder from the hub, challenges one entry of its list, waits for the duel to be won
 * and sees the hero home.
 */
using Realm.Game.Combat.Result;
using Realm.Journeys.Daily;

namespace Realm.Journeys.Dungeons;

/// <summary>The first on the ladder is there to be beaten.</summary>
public sealed class TryBraveChallenge : HubJourney, IFirstUse
{
    public int Opens => Function.BraveChallenge;

    protected override void Play()
    {
        Entry(OpenHub(), Function.BraveChallenge).Tap("btn");
        var window = Opened<BraveChallengeView>();
        Wait(1);
        window["list/sv_/grid_/1/btn_go"].Tap();
        Wait(0.5);
        // The question does not have to come, so it is answered only if it is visible after half a
        // second.
        if (ConfirmMgr.Instance.CurrentConfirmView is { visible: true }) Asked("").Ok();
        Until(() => SuccessView_BraveChallenge.Instance.IsOpened, "the duel is won", 150);
        Wait(1);
        Close<SuccessView_BraveChallenge>();
        // Either the wild map is reached, or the hero is out of the dungeon and stands.
        Until(() => MapParser.Instance.IsWildMap || !IsInDungeon && Stands(), "the way leads home", 60);
    }
}
