/*
 * Lists unworn pieces from PetEquiptMode, filtered by kind and by the quality tab, with the best
 * first. OpenView stores the set, place and kind, and opening then forces a tab on, whose change
 * handler fills the grid. A change of the bag fills it again under the same filters. Each piece
 * goes to its GearCell as a GearOffer that carries the set and place, so a click can offer it for
 * them.
 */
namespace Realm.Game.Modules.Pets.Equip;

/// <summary>The pieces that no pet wears: all of them, or those that fit one place of a set.</summary>
public sealed class PetEquiptBagView : BaseView<PetEquiptBagView>
{
    /// <summary>The first tab shows every quality.</summary>
    const int AllColors = 0, AllKinds = 0;

    public override string url => "UI/Pet/PetEquiptBagView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool isDestroy => true;
    public override bool CanCloseByMask => true;

    [Child("togs")]             UIGrid togs;
    [Child("go_none")]          SceneObject go_none;
    [Child("items/_sv")]        UIScrollView bag_sc;
    [Child("items/_sv/grid")]   UIGrid bag_grid;
    [Child("btn_remove")]       Button btn_remove;

    public byte EquiptPos;
    /// <summary>
    /// Compared with the pos of a table row: 0 passes all, 1 stands for places 1 to 5, and 2 for
    /// place 6 and, through Math.Min, for anything above.
    /// </summary>
    public int EquiptType = 1;
    public petEquiptType curType = petEquiptType.wind;
    int curEquiptColor = 1;
    List<PGoods> curEquiptData = [];
    UIToggle? CurSelectTog;

    /// <param name="pos">The place that a piece is wanted for; 0 lists every kind.</param>
    public void OpenView(petEquiptType curType, byte pos)
    {
        (this.curType, EquiptPos, EquiptType) = (curType, pos, pos == 0 ? AllKinds : PetEquiptMode.KindOf(Math.Min(pos, PetEquiptMode.SpecialPlace)));
        OpenView();
    }

    public override void Init()
    {
        btn_remove.onClick = _ => PetEquiptRemoveTipsView.Instance.OpenView();
        foreach (var tab in togs.Owner.Children) tab.Get<UIToggle>()!.onChange = OnTabChange;
    }

    public override void RegisterUpdateHandler() => Listen(PetEquiptMode.Instance, DataUpdated);

    public override void HandleAfterOpenView() => UpdateBagInfo();

    public override void DataUpdated(object sender, int code)
    {
        // The player may be in the middle of the list, so a change of the bag keeps the scroll
        // position; a new tab resets it.
        if (code == PetEquiptMode.UPDATE_EEQUIPBAG) UpdateBagItems(reset: false);
    }

    void UpdateBagInfo()
    {
        // A tab from an earlier opening is used again while it lives; otherwise the first one, for
        // every quality, is taken.
        if (!CurSelectTog.Alive()) CurSelectTog = togs.Owner.Child(AllColors)!.Get<UIToggle>();
        CurSelectTog!.ForceOn();
    }

    void OnTabChange(bool on)
    {
        // The handler also hears of tabs going off; only the one that goes on may set the filter.
        if (!on || UIToggle.current is not { } tab) return;
        (CurSelectTog, curEquiptColor) = (tab, int.Parse(tab.Owner.Name));
        UpdateBagItems(reset: true);
    }

    void UpdateBagItems(bool reset)
    {
        // Pieces without a table row drop out before their row is read. The rest sort by colour,
        // then level, then goods id, all descending.
        curEquiptData =
        [
            .. from piece in PetEquiptMode.Instance.PetEquipList
               let row = VoUtils.GetEquiptVo(piece)
               where row != null && (EquiptType == AllKinds || row.pos == EquiptType)
                     && (curEquiptColor == AllColors || GoodsConst.GetColorIndex(row.color) == curEquiptColor)
               orderby row.color descending, PetEquiptMode.LevelOf(piece) descending, piece.goodsId descending
               select piece,
        ];
        go_none.Active = curEquiptData.Count == 0;
        if (reset) bag_sc.ResetPosition();
        bag_grid.Fill<GearCell, GearOffer>(curEquiptData.ConvertAll(piece => new GearOffer(piece, curType, EquiptPos)));
    }
}
