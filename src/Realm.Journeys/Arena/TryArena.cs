/*
 * Plays one duel on the ladder, from the arena entry through the first rival's fight button to the
 * settlement window, which is waited for with a limit of 200 and closed whoever has won.
 */
using Realm.Game.Combat.Result;
using Realm.Journeys.Daily;

namespace Realm.Journeys.Arena;

/// <summary>One duel on the ladder, whoever wins it.</summary>
public sealed class TryArena : HubJourney, IFirstUse
{
    public int Opens => Function.Arena;

    protected override void Play()
    {
        Entry(OpenHub(), Function.Arena).Tap("btn");
        var window = Opened<ArenaView>();
        Until(() => window.Shows("ArenaMainView/Heroes/grid/0/state_cur/btn_fight"), "rivals stand there");
        Wait(2);
        window.Tap("ArenaMainView/Heroes/grid/0/state_cur/btn_fight");
        Wait(0.5);
        // The question may not come, so it is answered only when visible.
        if (ConfirmMgr.Instance.CurrentConfirmView is { visible: true }) Asked("").Ok();
        Until(() => SettlementView.Instance.IsOpened, "the duel is over", 200);
        Wait(1);
        Opened<SettlementView>().Button("Continue").Tap();
        Opened<ArenaView>();
        Close<ArenaView>();
    }
}
