namespace Realm.Game.Modules.Equipment;

/// <summary>The pop-up with the pieces of the bag that fit an empty place: the block "piecebag".</summary>
public sealed class PiecePicker
{
    const int LeastCells = 15;

    /// <param name="Goods">None for a cell that only fills the pop-up.</param>
    sealed record Offer(PGoods? Goods, bool IsBetter, Action<PGoods, SceneObject> Choose);

    [Child("")]                SceneObject root;
    [Child("btn_close")]       Button btn_closeEquipList;
    [Child("beside")]          Button beside;
    [Child("scrollview")]      UIScrollView sc_attr;
    [Child("scrollview/grid")] UIGrid gri_equipList;
    [Child("none")]            SceneObject none;

    public PiecePicker(SceneObject node)
    {
        Binder.Bind(this, node);
        btn_closeEquipList!.onClick = beside!.onClick = _ => Hide();
        node.ClosesOnEscape(Hide);
    }

    /// <param name="choose">Gets the piece and its cell, when the pop-up has gone.</param>
    public void Show(List<PGoods> pieces, Func<PGoods, bool> isBetter, Action<PGoods, SceneObject> choose)
    {
        (root.Active, none.Active) = (true, pieces.Count == 0);
        gri_equipList.Fill<OfferItem, Offer>([.. Enumerable.Range(0, Math.Max(LeastCells, pieces.Count))
            .Select(i => i < pieces.Count ? new Offer(pieces[i], isBetter(pieces[i]), Chosen) : new Offer(null, false, Chosen))]);
        sc_attr.ResetPosition();

        void Chosen(PGoods piece, SceneObject cell)
        {
            Hide();
            choose(piece, cell);
        }
    }

    public void Hide() => root.Active = false;

    sealed class OfferItem : UIEntry<Offer>
    {
        [Child("")]       ItemContainer cell;
        [Child("uptips")] SceneObject uptips;

        protected override void Show()
        {
            cell.Show(data.Goods);
            uptips.Active = data.IsBetter;
            cell.onClick = data.Goods is { } piece ? _ => data.Choose(piece, node) : null;
        }
    }
}
