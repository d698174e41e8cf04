/*
 * Puts on weapons by each way the prompt allows: by a tap, by waiting, and by reaching the level a
 * piece needs. Offers left from the first part are settled in town before the power is read, so
 * that the gain belongs to the one sword given next.
 */
namespace Realm.Journeys.Equipment;

/// <summary>Better pieces are offered with their gain and go on after five seconds, or at a click.</summary>
public sealed class BetterWeapon : EquipmentJourney
{
    const uint EmberSword = 101100301, GlimmerSword = 101100401;

    protected override void Play()
    {
        Begin(Job.Knight, map: Maps.Sunmeadow);
        Order("exp 60000");
        LetFunctionsLand();
        Fight(() => EquipPutOnView.Instance.IsOpened, "a monster leaves a piece for an empty place");
        var found = Opened<EquipPutOnView>();
        // The id of this very piece is kept, because the prompt is gone once it is worn.
        uint piece = EquipPutOnView.Instance.curGoods!.id;
        found.Tap("anchor/btn_equip");
        Until(() => RoleMode.Instance.getEquipById(piece) != null, "the find is worn");
        Travel(Maps.Town);
        SettleOffers();

        var power = Me.fightPoint;
        Give(EmberSword);
        var card = Opened<EquipPutOnView>();
        string gain = card.Text("anchor/gain/value");
        See("Put on (4)", card);
        Picture("the prompt shows the gain");
        // The prompt has just shown 4, so 2.5 seconds end before its countdown does.
        Never(() => WornAt(1) == EmberSword, seconds: 2.5);
        Until(() => Me.WeaponId == EmberSword, "it goes on by itself");
        Closed<EquipPutOnView>();
        Expect(() => $"+{Me.fightPoint - power:#,0}", gain);

        Give(GlimmerSword);
        // At this level no prompt may come; level 22 then puts the sword on without one.
        Never(() => EquipPutOnView.Instance.IsOpened, seconds: 2);
        Level(22);
        Until(() => Me.WeaponId == GlimmerSword, "what was found too early goes on at its level");

        SignInAnew();
        OpenBag();
        Expect(() => Shown(Slot("L/1")), GlimmerSword);
        Expect(() => Me.WeaponId, GlimmerSword);
        Wait(1);
        Picture("the bag shows it worn, and the figure holds it");
    }
}
