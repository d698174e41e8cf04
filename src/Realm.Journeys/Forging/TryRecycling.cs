/*
 * Empties the bag of old gear for whatever hero is playing, so it works from counts taken on the
 * spot and not from fixed numbers. Play opens the window once and hands it on: common pieces go
 * first, then the orange ones if they are wanted. Spare and HasOrange decide which part runs, and
 * they are asked again afterwards to see that pieces have gone.
 */
using Realm.Game.Common.Goods;

namespace Realm.Journeys.Forging;

/// <summary>What the hero has outgrown fills the bar.</summary>
public sealed class TryRecycling : WorkshopJourney, IFirstUse
{
    const string Cells = "sv_/grid_";
    const int Purple = 4;

    public int Opens => Function.Dismantle;

    /// <summary>What was found too early to be worn stays in the bag.</summary>
    public bool KeepsBetter { get; init; } = true;

    /// <summary>Goes on to the page for orange pieces.</summary>
    public bool TakesOrange { get; init; }

    /// <summary>
    /// Only common pieces with transfer 0 count, in line with the "Tier 0" that RecycleOrange
    /// chooses.
    /// </summary>
    static bool HasOrange => GoodsMode.Instance.GetCanDestroyEquipListInBag_C5().Exists(piece => piece.EquipRow is { EquipKind: GoodsConst.EquipType.Common, transfer: 0 });
    public static bool HasAny => Spare > 0 || HasOrange;

    /// <summary>Wing gear is only chosen by hand.</summary>
    public static int Spare => GoodsMode.Instance.GetCanDestroyEquipListInBag_C4()
        .Count(piece => piece.EquipRow is { color: <= Purple } row && row.EquipKind is not (GoodsConst.EquipType.WingEquip or GoodsConst.EquipType.StarEquip));

    protected override void Play()
    {
        var host = OpenRecycling();
        if (Spare > 0) RecycleCommon();
        if (TakesOrange && HasOrange) RecycleOrange(host);
        Close<GoodsView>();
    }

    void RecycleCommon()
    {
        var page = Opened<EquipDestory_NormalView>();
        Choose(page["btn_grade"], "Purple and below");
        if (KeepsBetter) Untick(page);
        // Counted before the tap, as the wait below compares with it.
        int pieces = Spare;
        page.Tap("btn_collect");
        Wait(0.5);
        // The question comes up only for some pieces, so it is answered if it is there and
        // otherwise passed over.
        if (ConfirmMgr.Instance.CurrentConfirmView is { visible: true }) Asked("green arrow").Ok();
        // One piece fewer is enough, since those that were unticked stay in the bag and still
        // count as spare.
        Until(() => Spare < pieces, "old pieces are recycled");
    }

    void RecycleOrange(UIHand host)
    {
        host.Tap("go_funcRoot/btn_highter");
        var page = Opened<EquipDestory_HighterView>();
        Choose(page["window/bottom/btn_grade"], "Tier 0");
        page.Tap("window/bottom/btn_destory");
        Wait(0.5);
        if (ConfirmMgr.Instance.CurrentConfirmView is { visible: true }) Asked("better").Ok();
        CloseGains();
        Require(!HasOrange, "orange pieces are recycled");
    }

    /// <summary>
    /// Goes through the list cell by cell and takes the tick off pieces that are marked as an
    /// improvement.
    /// </summary>
    void Untick(UIHand page)
    {
        var list = page.Node(Cells).Get<UIList>()!;
        for (int place = 0; place < list.Count; place++)
        {
            // The cell is brought into view and given a frame before it is read.
            list.ScrollTo(place, instant: true);
            Frames(1);
            var cell = new UIHand(list.Entry(place)!);
            // A tap turns the tick over, so a cell without one is left alone; tapping it would
            // choose the very piece that is to be kept.
            if (cell.Shows("uptips") && cell.Shows("go_flag")) cell.Tap();
        }
    }
}
