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
}
