namespace Realm.Journeys.Pets;

/// <summary>Steps that the journeys of pets share.</summary>
public abstract class PetGrowthJourney : Journey
{
    protected const uint Fox = 1, Cat = 2, Pom = 7;

    protected static PPet First => PetMode.Instance.AllPets[0].pPet!;
    protected static uint Held(uint goodsId) => GoodsMode.Instance.getGoodsCountInBag(goodsId, -1);

    /// <param name="tab">Of the main row, and then of the row of growth.</param>
    protected UIHand OpenPets(string tab = "")
    {
        if (MainBottomRightView.Instance.IsHideIcon) Screen.Tap("right/btn_hide");
        Wait(1);
        Screen.Tap("bottomright/container/btn_fabao");
        var window = Opened<PetView>();
        if (tab.Length > 0) window.Button(tab).Tap();
        return window;
    }

    /// <summary>What the pet was and is, and then how much stronger it has become.</summary>
    protected void SeeResult(string words, string picture = "")
    {
        See(words, Opened<petSynthesisTips>());
        if (picture.Length > 0) Picture(picture);
        Press(Key.Escape);
        Closed<petSynthesisTips>();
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
