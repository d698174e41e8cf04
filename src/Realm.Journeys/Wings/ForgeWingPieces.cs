/*
 * Forges one ordinary and one best piece, then destroys pieces first by choice and then by
 * quality. The materials given at the start cover exactly these two forgings. Two more pieces are
 * added before the destroying begins, so that its counts are known.
 */
using Realm.Journeys.Mounts;

namespace Realm.Journeys.Wings;

/// <summary>Pieces are forged, ordinary and best, and the surplus is destroyed by hand and by quality.</summary>
public sealed class ForgeWingPieces : MountJourney
{
    const uint SkyIron = 100304, StormCore = 100305, PlainHarness = 702002010, SuperbVane = 703004010;

    static int Pieces => GoodsMode.Instance.GetAllWingEquips().Count;

    protected override void Play()
    {
        Begin(level: 28);
        Give(SkyIron, 4);
        Give(StormCore, 3);
        var mounts = OpenDoor<MountView>("btn_mount");
        mounts.Tap("toggles/ckb_equip");
        mounts.Button("Forge").Tap();
        var forge = Opened<WingEquipForgeView>();
        // Two quick taps must forge once. The four sky iron are then used up, and the next tap is
        // refused.
        forge["forge/btn_forge"].DoubleTap();
        See("0/4", forge);
        Wait(0.5);
        forge.Tap("forge/btn_forge");
        Toast("enough");
        forge["forge/grade"].Tap("face");
        forge.Button("Grade 2").Tap();
        forge.Button("Bronze Charm").Tap();
        forge.Button("Best").Tap();
        See("Masterwork Bronze Charm", forge);
        Picture("the best forging");
        Wait(0.5);
        forge.Tap("forge/btn_forge");
        Until(() => Pieces == 2 && Owned(StormCore) == 0, "both are made");

        Give(PlainHarness);
        Give(SuperbVane);
        Wait(1);
        // A banner for an achievement would catch the tap meant for the tab.
        Until(() => !ViewManager.OpenViews.OfType<AchievementMessageView>().Any(), "no banner lies over the tabs");
        forge.Tap("toggles/ckb_destroy");
        forge["destroy"].Goods(SuperbVane).Tap();
        // Two forged and two given make four pieces, one of them chosen. After it is destroyed the
        // count reads 0/3.
        See("1/4", forge["destroy/lab_num"]);
        Picture("one is chosen");
        forge.Tap("destroy/btn_destroy");
        See("Sky Iron", Opened<CommonNewItemsAlertView>());
        Close<CommonNewItemsAlertView>();
        See("0/3", forge["destroy/lab_num"]);
        forge.Tap("destroy/tog_blue");
        forge.Tap("destroy/btn_destroy");
        // The fourth digit from the right is compared: 702002010 / 1000 = 702002, which ends in 2
        // and must go, while a piece with 4 or more there may stay.
        Until(() => GoodsMode.Instance.GetAllWingEquips().TrueForAll(piece => piece.goodsId / 1000 % 10 >= 4), "no blue one is left");
    }
}
