/*
 * Leads from the main screen into the role window and on to its pages, each opener returning the
 * hand of the view it reached.
 */
namespace Realm.Journeys.Roles;

/// <summary>Steps that the journeys of the role window share.</summary>
public abstract class RoleJourney : Journey
{
    protected const uint Medal = 117001;

    protected UIHand OpenRole() => Open<RoleView>("btn_head");

    protected UIHand OpenLadder()
    {
        OpenRole().Tap("left/ckb_roleTitle");
        return Opened<TitleView>();
    }

    protected UIHand OpenMedicines()
    {
        // The medicine tab is tapped on the title page, so the ladder is opened first.
        OpenLadder();
        Opened<RoleView>().Tap("RoleTitle/tog/ckb_medicine");
        return Opened<MedicineView>();
    }

    /// <summary>
    /// Leaves the role window closed, because wearing the title closes it.
    /// </summary>
    protected void BuyTitle(UIHand ladder)
    {
        ladder.Button("Promote").Tap();
        See("Promoted!", ladder);
        Wait(2);
        Picture("the promotion plays");
        ladder.Button("Wear it with pride").Tap();
        Closed<RoleView>();
    }
}
