/*
 * Holds the goods and the steps that the workshop journeys have in common. OpenRecycling goes
 * through the bag and hands back the window whose pages they visit.
 */
using Realm.Journeys.Equipment;

namespace Realm.Journeys.Forging;

/// <summary>What the journeys of recycling, synthesis and forging share.</summary>
public abstract class WorkshopJourney : EquipmentJourney
{
    protected const uint Ember = 110001, Stone = 100210, Dust = 100300, Crystals = 900004, Gold = 900003;
    /// <summary>White, green, blue, purple and orange armour.</summary>
    protected const uint Travellers = 101100102, Meadow = 101100202, Embered = 101100302, Glimmer = 101100402, Sunforged = 101100502;

    protected UIHand OpenRecycling()
    {
        OpenBag().Tap("menu/tog_forge");
        return Opened<EquipDestroyView>();
    }

    /// <summary>
    /// The popup is opened first, and the row is then found by its text.
    /// </summary>
    protected static void Choose(UIHand dropDown, string choice)
    {
        dropDown.Tap("face");
        dropDown["popup"].Row(choice).Tap();
    }

    /// <summary>
    /// Closes the window of gains as well, so that the next step can reach the page behind it.
    /// </summary>
    protected void TakeGains(string name)
    {
        See(name, Opened<CommonNewItemsAlertView>());
        Close<CommonNewItemsAlertView>();
    }
}
