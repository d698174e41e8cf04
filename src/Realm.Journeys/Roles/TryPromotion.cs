namespace Realm.Journeys.Roles;

/// <summary>The first medals buy the first title of strength.</summary>
public sealed class TryPromotion : RoleJourney, IFirstUse
{
    public int Opens => Function.PowerTitle;
    public bool IsPaid => Owned(Medal) > 1;

    protected override void Play() => BuyTitle(OpenLadder());
}
