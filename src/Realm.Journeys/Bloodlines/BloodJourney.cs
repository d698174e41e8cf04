/*
 * Opens the bloodline page from the role window and collects a soul that has just woken, for the
 * journeys that derive from it. OpenBlood returns the role window, and ClaimSoul needs that same
 * hand, because it taps the level-up button by its path inside it.
 */
using Realm.Journeys.Roles;

namespace Realm.Journeys.Bloodlines;

/// <summary>Steps that the journeys of the bloodline share.</summary>
public abstract class BloodJourney : RoleJourney
{
    protected const uint BloodExperience = 900030;
    protected const string Main = "Blood/blood/levelUp";

    protected static BloodMode Blood => BloodMode.Instance;

    protected UIHand OpenBlood()
    {
        var role = OpenRole();
        role.Tap("left/ckb_blood");
        Until(() => BloodView.Instance.IsOpened, "the bloodline opens");
        return role;
    }

    /// <summary>The soul that has woken introduces itself.</summary>
    protected void ClaimSoul(UIHand role, int souls)
    {
        role.Tap(Main);
        var reveal = Opened<CommonGetTreasureView>();
        Wait(2);
        Picture("a soul has woken");
        reveal.Button("Continue").Tap();
        Closed<CommonGetTreasureView>();
        // The count expected includes the new soul; while the list is null the wait simply goes
        // on.
        Until(() => Blood.posseseedSoulList?.Count == souls, "the soul is there");
    }
}
