namespace Realm.Journeys.Equipment;

/// <summary>What the journeys of equipment share. Their hero is a knight.</summary>
public abstract class EquipmentJourney : Journey
{
    /// <summary>The lines of starred pieces: the place is added.</summary>
    protected const uint Moonlit = 102100100, Stormcrown = 102100200, Oathbound = 102100400;

    protected static uint WornAt(uint place, int set = 0) => RoleMode.Instance.getEquipByPos(place, set)?.goodsId ?? 0;
    protected static uint Shown(UIHand cell) => cell.Node("").Get<ItemContainer>()!.GoodsId;

    protected UIHand OpenBag()
    {
        var bag = Open<GoodsView>("btn_beibao");
        Opened<EquipList>();
        // A purse asks to be opened.
        Close<AutoUseMoneyItem>();
        return bag;
    }

    protected UIHand Slot(string path) => Opened<EquipList>()["Background/left/" + path];

    /// <summary>Gives pieces, and turns down the offers to put them on.</summary>
    protected void GiveQuietly(params uint[] pieces)
    {
        foreach (uint piece in pieces) Give(piece);
        Until(() => pieces.All(piece => GoodsMode.Instance.GetGoodsNum(piece) > 0));
        TurnDownOffers();
    }

    /// <summary>Clicks a piece of the bag, and then a button of its tips.</summary>
    protected void FromTips(UIHand bag, uint piece, string button = "Put on")
    {
        bag.Goods(piece).Tap();
        Opened<EquiptTipsView>().Button(button).Tap();
    }
}
