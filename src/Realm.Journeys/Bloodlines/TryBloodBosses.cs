using Realm.Game.Combat.Result;
using Realm.Journeys.Bosses;

namespace Realm.Journeys.Bloodlines;

/// <summary>They can smell what a hero wears, and the first of them says what it would take, or fights.</summary>
public sealed class TryBloodBosses : BossJourney, IFirstUse
{
    public int Opens => 364;

    protected override void Play()
    {
        OpenPage("Blood Bosses", "BloodBossView").Button("Challenge it").Tap();
        Until(() => WasTold || IsThere && Stands(), "it answers");
        if (IsThere)
        {
            FightOn(() => SuccessView.Instance.IsOpened);
            GoOn(() => IsThere);
            return;
        }
        Toast("Your blood gear is too weak");
        Close<DungeonBossView>();
    }

    static bool IsThere => MapParser.Instance.MapId is >= 17501 and <= 17505;
}
