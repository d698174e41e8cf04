/*
 * Puts star gear on by three ways: from the star page, from the bag, and from the card that offers
 * new pieces. The page's counter, 1/2 or 2/2, is read after the changes to show that a piece was
 * really put on or taken off. Bag, list and page are separate windows, so closing one and waiting
 * for the next is part of the route. A last sign-in precedes the ring, which replaces the blade as
 * the second piece.
 */
namespace Realm.Journeys.Equipment;

/// <summary>The list's star button leads to the star page, where two pieces reach the first bonus and one is taken off again.</summary>
public sealed class WearStarGear : EquipmentJourney
{
    const uint Blade = 112000101, Mail = 112000202, Ring = 112000107;

    protected override void Play()
    {
        Begin(Job.Knight, level: 26);
        GiveQuietly(Blade, Mail);
        // Taken before anything is worn, so the gain can be held against the figure on the page.
        var power = Me.fightPoint;
        var bag = OpenBag();
        var list = Opened<EquipList>();
        Until(() => list.Shows("Background/TypeTog/btn_Star/hhhd"));
        list.Named("btn_Star").Tap();
        Opened<AlchemyView>();
        var page = Opened<StarEquipView>();
        Require(page.Shows("none") && page.Shows("equipList/1/hhhd") && !page.Shows("equipList/3/hhhd"));
        page.Tap("equipList/1");
        Picture("the pieces that fit the place");
        page["equipBag"].Goods(Blade).Tap();
        See("2 pieces  (1/2)", page);
        Close<AlchemyView>();
        Until(() => list.Shows("Background/role/model"), "the set is shown again");

        bag.Named("ckb_equip").Tap();
        bag.Goods(Mail).Tap();
        Opened<StarEquipTipsView>().Button("Put on").Tap();
        Closed<GoodsView>();
        // Putting a piece on from the bag closes the bag and opens the star page anew, so the
        // variable takes the new window.
        See("2 pieces  (2/2)", page = Opened<StarEquipView>());
        Expect(() => $"{Me.fightPoint - power:#,0}", page.Text("fight"));
        Wait(1);
        Picture("the first bonus is reached");

        page.Tap("equipList/1");
        Opened<StarEquipTipsView>().Button("Take off").Tap();
        See("2 pieces  (1/2)", page);
        // Nothing in the bag fits this place, so the tap leads to where such a piece is found.
        page.Tap("equipList/3");
        See("Glimmer Hollow", Opened<GoodsGuideToGetView>());

        SignInAnew();
        TurnDownOffers();
        Give(Ring);
        var card = Opened<EquipPutOnView>();
        // The blade that was taken off is offered once more, and comes first.
        if (card.Says("Starlit Blade")) card.Tap("anchor/btn_close");
        See("Starlit Ring", card);
        card.Tap("anchor/btn_equip");
        See("2 pieces  (2/2)", Opened<StarEquipView>());
        Picture("the card has put the ring on");
        Close<AlchemyView>();
        OpenDoor<AlchemyView>("btn_lianbaolu");
        // Sorting makes the result independent of the order of wearing: 112000107, the ring, comes
        // before 112000202, the mail.
        Expect(() => string.Join(' ', RoleMode.Instance.starEquip.Select(piece => piece.goodsId).Order()), $"{Ring} {Mail}");
    }
}
