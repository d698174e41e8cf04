using Realm.Game.Combat.Result;

namespace Realm.Journeys.Bosses;

/// <summary>The first fight for a leader of the world is won among copies of others.</summary>
public sealed class TryBosses : BossJourney, IFirstUse
{
    public int Opens => 296;

    protected override void Play()
    {
        var window = OpenLeaders();
        window.Row("Old Barnacle").Tap();
        Wait(1);
        window.Button("To the fight").Tap();
        Until(() => MapParser.Instance.IsFalseWildLeaderMap && Stands(), "the bay is reached");
        FightOn(() => SuccessView.Instance.IsOpened);
        GoOn(() => MapParser.Instance.IsFalseWildLeaderMap);
    }
}
