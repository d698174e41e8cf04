using Realm.Journeys.Quests;

namespace Realm.Journeys.Daily;

/// <summary>Steps that the journeys through the hub share.</summary>
public abstract class HubJourney : Newcomer
{
    protected const string Points = "activitys/liveness/active", Chests = "activitys/liveness/SliderScroll View/slider/items/";

    protected const uint Herbs = 20101;
    const string Pick = "anchor/go_1/btn_collect";

    protected UIHand OpenHub() => Open<ExperienceView>("btn_lilian");

    protected UIHand OpenTimedPage()
    {
        var hub = OpenHub();
        hub.Button("Timed").Tap();
        return hub;
    }

    /// <summary>The entry of an activity, scrolled into view.</summary>
    protected UIHand Entry(UIHand hub, uint id)
    {
        string path = $"activitys/list/right/Grid/{id}";
        Until(() => hub.Shows(path), $"the hub lists activity {id}");
        // The list is filled over a few frames, and may change its order meanwhile.
        Wait(0.3);
        return hub[path];
    }

    /// <summary>Follows the hub to the herbs.</summary>
    protected void PickHerb(UIHand hub)
    {
        Entry(hub, Herbs).Tap("btn");
        Arrive(Maps.Sunmeadow);
        Until(() =>
        {
            // A blow, or the story that calls, makes the hero begin again.
            if (!TakesOrders() || CollectView.Instance.IsShow)
            {
                HoldKeys();
                return false;
            }
            if (MapParser.Instance.MapId != Maps.Sunmeadow) Reach(Maps.Sunmeadow);
            if (!Steer(new(5.6f, 2.7f, 0), 0.2f)) return false;
            if (CollectTrapView.Instance.IsOpened) Frames(10);
            if (CollectTrapView.Instance is { IsOpened: true, gameObject: { } sign } && new UIHand(sign).Shows(Pick)) new UIHand(sign).Tap(Pick);
            return CommonNewItemsAlertView.Instance.IsOpened;
        }, "a herb is picked");
        See("Duskmint", Opened<CommonNewItemsAlertView>());
        Close<CommonNewItemsAlertView>();
    }
}
