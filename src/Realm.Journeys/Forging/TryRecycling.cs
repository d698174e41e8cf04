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

    /// <summary>Wing gear is only chosen by hand.</summary>
    public static int Spare => GoodsMode.Instance.GetCanDestroyEquipListInBag_C4()
        .Count(piece => piece.EquipRow is { color: <= Purple } row && row.EquipKind is not (GoodsConst.EquipType.WingEquip or GoodsConst.EquipType.StarEquip));

    protected override void Play()
    {
        OpenRecycling();
        var page = Opened<EquipDestory_NormalView>();
        Choose(page["btn_grade"], "Purple and below");
        if (KeepsBetter) Untick(page);
        int pieces = Spare;
        page.Tap("btn_collect");
        Wait(0.5);
        if (ConfirmMgr.Instance.CurrentConfirmView is { visible: true }) Asked("green arrow").Ok();
        Until(() => Spare < pieces, "old pieces are recycled");
        Close<GoodsView>();
    }

    void Untick(UIHand page)
    {
        var list = page.Node(Cells).Get<UIList>()!;
        for (int place = 0; place < list.Count; place++)
        {
            list.ScrollTo(place, instant: true);
            Frames(1);
            var cell = new UIHand(list.Entry(place)!);
            if (cell.Shows("uptips") && cell.Shows("go_flag")) cell.Tap();
        }
    }
}
