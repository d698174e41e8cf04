namespace Realm.Journeys.Events;

/// <summary>The first maps lie in the bag, and one of them is followed to its cross.</summary>
public sealed class TryDigging : TreasureJourney, IFirstUse
{
    public int Opens => Function.DigTreasure;

    protected override void Play()
    {
        long maps = Owned(Map);
        Read();
        DigAtCross();
        Opened<DiggerView>();
        Until(() => Owned(Map) < maps, "the map is used up");
        Until(() => CommonNewItemsAlertView.Instance.IsOpened, "something was in the ground");
        Close<CommonNewItemsAlertView>();
    }
}
