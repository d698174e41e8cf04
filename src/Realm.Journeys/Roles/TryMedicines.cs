namespace Realm.Journeys.Roles;

/// <summary>The first title of strength allows a pill.</summary>
public sealed class TryMedicines : RoleJourney, IFirstUse
{
    public int Opens => Function.Medicine;

    protected override void Play()
    {
        ulong hp = Me.Hp;
        OpenMedicines().Button("Take one").Tap();
        Until(() => Me.Hp > hp, "the pill has helped");
        Close<RoleView>();
    }
}
