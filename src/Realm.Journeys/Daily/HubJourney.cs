using Realm.Journeys.Quests;

namespace Realm.Journeys.Daily;

/// <summary>Steps that the journeys through the hub share.</summary>
public abstract class HubJourney : QuestJourney
{
    protected const string Points = "activitys/liveness/active", Chests = "activitys/liveness/SliderScroll View/slider/items/";

    protected UIHand OpenHub()
    {
        // In the fields the buttons are folded away.
        if (!MainTopRightView.Instance.btnLilian.Owner.ActiveInTree) Screen.Button("More").Tap();
        Wait(0.5);
        return Open<ExperienceView>("btn_lilian");
    }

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
}
