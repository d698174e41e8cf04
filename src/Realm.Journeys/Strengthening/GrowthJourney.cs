/*
 * Opens the growth window for its journeys, and holds the path prefix to which they add a tab's
 * name.
 */
using Realm.Journeys.Forging;

namespace Realm.Journeys.Strengthening;

/// <summary>What the journeys of growing gear share.</summary>
public abstract class GrowthJourney : WorkshopJourney
{
    protected const string Tabs = "Alchemy/alchemyTog/chb_menu_";

    protected UIHand OpenGrowth() => OpenDoor<AlchemyView>("btn_lianbaolu");

    /// <summary>
    /// Expects a piece at that place; the result is not checked for null.
    /// </summary>
    protected static PGoods Worn(int place) => RoleMode.Instance.getEquipByPos((uint)place, 0)!;
}
