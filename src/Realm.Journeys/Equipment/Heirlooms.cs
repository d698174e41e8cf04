/*
 * Opens a casket for its weapon, wears it from the bag, then adds the ring on the page of
 * inherited pieces. The suit count follows this path: 1/2 with the sword alone, 2/2 with the ring,
 * and 1/2 again once the ring is taken off after the new sign-in.
 */
namespace Realm.Journeys.Equipment;

/// <summary>An inherited weapon comes out of its casket and is worn; on its page the ring completes a suit.</summary>
public sealed class Heirlooms : EquipmentJourney
{
    const uint Casket = 191050, Sword = 103100110, Ring = 103100810;

    protected override void Play()
    {
        Begin(Job.Knight, level: 32);
        GiveQuietly(Casket, Ring);
        var bag = OpenBag();
        bag.Goods(Casket).Tap();
        Opened<GoodsDetailView>().Named("btn_use").Tap();
        Until(() => GoodsMode.Instance.GetGoodsNum(Sword) == 1);
        Wait(1);
        // The notice of new items may or may not be up, so it is closed only if it is.
        if (CommonNewItemsAlertView.Instance.IsOpened) Close<CommonNewItemsAlertView>();
        FromTips(bag, Sword);
        Expect(() => (Shown(Slot("L2/1")), Me.WeaponId), (Sword, Sword));
        Picture("the list shows the inherited weapon");
        Close<GoodsView>();

        var page = OpenPage();
        See("Founder's Oath (1/2)", page);
        Until(() => page.Shows("left/R/8/hhhd"));
        Wait(1);
        page.Tap("left/R/8");
        // An earlier notice of gained power has to be gone first, or its figure could be taken for
        // that of the ring.
        Until(() => !FightVUpView.Instance.IsOpened);
        var power = Me.fightPoint;
        page["equipBag"].Goods(Ring).Tap();
        See("Max Attack: 90", Opened<ChuanShiSuitAwakeView>());
        // The expected text is worked out once, when this call is made, so the new power must have
        // arrived by then. It gets the same colour codes as the label.
        Expect(() => FightVUpView.Instance.FindInChild<UILabel>("lab_")?.text,
            FightVUpView.ConvertToColorStr($"+{Me.fightPoint - power}", "f_"));
        Picture("the suit awakens");
        Close<ChuanShiSuitAwakeView>();

        SignInAnew();
        See("Founder's Oath (2/2)", page = OpenPage());
        // The suit was complete before the sign-in and must not be announced a second time.
        Never(() => ChuanShiSuitAwakeView.Instance.IsOpened);
        Picture("both are worn after a new sign-in");
        page.Tap("left/R/8");
        Opened<EquiptTipsView>().Button("Take off").Tap();
        See("Founder's Oath (1/2)", page);
    }

    /// <summary>No tab leads there; a script does.</summary>
    UIHand OpenPage()
    {
        AlchemyView.Instance.InitOpenView(AlchemyType.ChuanSEquip, 0);
        Opened<AlchemyView>();
        return Opened<ChuanShiEquipView>();
    }
}
