namespace Realm.Journeys.Pets;

/// <summary>Steps that the journeys of the pets' draws and equipment share.</summary>
public abstract class PetGearJourney : Journey
{
    protected UIHand OpenPets(string tab)
    {
        if (MainBottomRightView.Instance.IsHideIcon) Screen.Tap("right/btn_hide");
        Wait(1);
        Screen.Tap("bottomright/container/btn_fabao");
        var window = Opened<PetView>();
        window.Tap("toggles/" + tab);
        return window;
    }

    /// <summary>Looks at what a draw has brought.</summary>
    protected void TakePrizes(string picture = "")
    {
        Opened<CommonNewItemsAlertView>();
        Wait(3);
        if (picture.Length > 0) Picture(picture);
        Press(Key.Escape);
        Closed<CommonNewItemsAlertView>();
    }
}
