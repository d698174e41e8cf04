/*
 * Follows one wing slot from locked to empty, filled, improved and cleared again. Orders raise the
 * grade where the slot or the automatic dressing depends on it. The bag, read through GoodsMode,
 * and the worn pieces, read through WingMode, are checked against each other, so that a piece is
 * in one place or the other.
 */
using Realm.Journeys.Mounts;

namespace Realm.Journeys.Wings;

/// <summary>A piece goes into its slot, a better one replaces it, and it stays until it is taken off.</summary>
public sealed class WearWingPieces : MountJourney
{
    const uint Plain = 701002010, Masterwork = 701005010, Harness = 702002010;
    const string Slot = "advanced/left/equip/0";

    protected override void Play()
    {
        Begin(level: 28);
        var window = OpenDoor<WingView>("btn_wing");
        See("Grade 2", window[Slot]);
        window.Tap(Slot);
        Toast("from grade 2");
        Order("wings 2");
        Wait(0.5);
        window.Tap(Slot);
        // The slot is open now but the bag holds nothing for it, so the tap leads to where pieces
        // come from.
        See("Sky Iron", Opened<GoodsGuideToGetView>());
        Close<GoodsGuideToGetView>();
        // The first pass fills the empty slot, and the second puts the better piece over the plain
        // one. Power is noted anew in each pass, so the second must rise above the first.
        foreach (uint piece in (uint[])[Plain, Masterwork])
        {
            var (power, own) = (Me.fightPoint, WingMode.Instance.GetZhanli());
            Give(piece);
            Until(() => window.Shows(Slot + "/hhhd"), "the slot has its dot");
            window.Tap(Slot);
            Picture("what fits");
            window.Button("Put on").Tap();
            Until(() => Me.fightPoint > power && WingMode.Instance.GetZhanli() > own && !window.Shows(Slot + "/hhhd"), "it is on");
        }
        // The plain piece that was replaced is back in the bag, and the worn one is not counted
        // there.
        Require(GoodsMode.Instance.GetAllWingEquips() is [{ goodsId: Plain }]);
        window.Tap(Slot);
        See("Masterwork", Opened<OtherEquipTipsView>());
        Picture("its tips");

        SignInAnew();
        // The slot that the window names 0 is position 1 in the message.
        Until(() => WingMode.Instance is { WingEquipList: [{ goodsId: Masterwork }], winginfo.wingEquips: [{ pos: 1 }] }, "it is still on");

        // From this grade on a better piece goes on by itself, but never one that was taken off.
        Order("wings 3");
        Wait(1);
        // Noted after the order, since a new grade may change the power by itself.
        ulong dressed = Me.fightPoint;
        window = OpenDoor<WingView>("btn_wing");
        window.Tap(Slot);
        Opened<OtherEquipTipsView>().Button("Take off").Tap();
        Until(() => Me.fightPoint < dressed && window.Shows(Slot + "/flag") && Owned(Masterwork) == 1, "it is in the bag again");
        Close<WingView>();
        // Two seconds beyond the automatic delay, so a piece that was wrongly put back on would be
        // noticed.
        Wait(EquipPutOnMode.Instance.AutoEquipTime + 2);
        Require(Owned(Masterwork) == 1);
        Give(Harness);
        Opened<EquipPutOnView>();
        Picture("a new piece is offered");
        // Nobody taps the offer, yet the harness goes on. As the only piece in the list, it also
        // shows that the one taken off has stayed off.
        Until(() => WingMode.Instance.WingEquipList is [{ goodsId: Harness }], "the new piece goes on");
    }
}
