/*
 * Draws the four piece slots of the wing window and puts on a piece from the bag. UpdateWingEquip
 * fills the slots from the server's record, and a click on one goes through OnClickSlot, which
 * opens the bag, shows the worn piece or says what is missing. ShowEquipBag remembers the slot and
 * the pieces offered for it, OnEquipSelect marks one, and OnEuipBtnClick sends its icon flying and
 * leaves the request to Land. InitEquipment has to run first, since it binds the buttons. Slot
 * positions count from 1, the children of slots from 0.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Wings;

// The four slots, and the pieces of the bag that fit one.
public sealed partial class WingView
{
    const string PieceBag = "advanced/go_bag/", PutOnEffect = "10502";
    /// <summary>The piece whose grade opens the slots, and Sky Iron, which an empty slot points to when nothing fits.</summary>
    const uint FirstPiece = 701005010, ForEmptySlot = 100304;
    /// <summary>
    /// FlightSeconds times both the tween and the call of Land, so the copy is removed just as it
    /// arrives.
    /// </summary>
    const float FlightSeconds = 0.5f, EffectSeconds = 0.7f;

    [Child(Left + "equip")]              SceneObject slots;
    [Child(Left + "upEffect")]           EffectSlot go_upEffect;
    [Child("advanced/go_bag")]           SceneObject go_bag;
    [Child(PieceBag + "list/sv_")]       UIScrollView sv_;
    [Child(PieceBag + "list/sv_/grid_")] UIGrid grid_;
    [Child(PieceBag + "btn_equip")]      Button btn_equip;
    [Child(PieceBag + "btn_bagClose")]   Button btn_bagClose;

    List<PGoods> offered = [];
    PGoods? selePgoods;
    /// <summary>The slot that the bag is open for.</summary>
    SceneObject? sellectParent;

    /// <summary>
    /// An unknown FirstPiece gives 0, and then the slots are open at every grade. The row's level
    /// is the wing's grade: with a needed 5, grade 4 is locked and grade 5 open.
    /// </summary>
    static int needLvl => BaseDataMgr.instance.getEquipVo(FirstPiece)?.lvl ?? 0;
    static bool SlotsAreOpen => (wingnow?.level ?? 0) >= needLvl;

    ItemContainer[] EquipList => [.. slots.Children.Select(slot => slot.Get<ItemContainer>()!)];

    void InitEquipment()
    {
        (btn_equip.onClick, btn_bagClose.onClick) = (OnEuipBtnClick, _ => CloseBag());
        go_bag.ClosesOnEscape(CloseBag, onReturn: btn_equip.PressByKey);
        foreach (var (index, cell) in EquipList.Index())
            cell.Owner.Find("flag")!.Get<Button>()!.onClick = _ => OnClickSlot((byte)(index + 1));
    }

    static PGoods? WornAt(int pos) => winginfo.wingEquips.Find(piece => piece.pos == pos);

    public void UpdateWingEquip()
    {
        // The order of the children decides the position: the first child, index 0, stands for
        // position 1.
        foreach (var (index, cell) in EquipList.Index())
        {
            byte pos = (byte)(index + 1);
            cell.Show(WornAt(pos));
            (cell.isCanShowTips, cell.onClick) = (false, _ => OnClickSlot(pos));
            cell.Owner.Find("flag")!.Active = WornAt(pos) == null;
            cell.Owner.Find("hhhd")!.Active = GoodsMode.Instance.HasWingEquipInBag(pos);
        }
    }

    public void UpdateWingEquipInfo()
    {
        foreach (var slot in slots.Children)
        {
            var note = slot.Find("NeedLvl")!;
            (note.Active, note.Get<UILabel>()!.text) = (!SlotsAreOpen, Word("WingView_2100", needLvl));
        }
    }

    /// <summary>
    /// The order of the cases matters. A worn piece lets the bag open even while the slots are
    /// locked, provided the bag has something for that position; otherwise its tips are shown. An
    /// empty slot leads to the bag, to where a piece can be got, or to the grade that is still
    /// needed.
    /// </summary>
    void OnClickSlot(byte pos)
    {
        var worn = WornAt(pos);
        if ((worn != null || SlotsAreOpen) && GoodsMode.Instance.HasWingEquipInBag(pos)) ShowEquipBag(pos);
        else if (worn != null) onItemRepeatePress(null, worn);
        else if (SlotsAreOpen) Nurture.WhereToGet(ForEmptySlot);
        else MessageManager.Show(Word("WingView.SlotsLocked", needLvl));
    }

    // ---- the bag

    public List<PGoods> GetEquip(byte pos) => GoodsMode.Instance.GetEquipListByTypePos(GoodsConst.EquipType.WingEquip, pos);

    public void ShowEquipBag(byte pos)
    {
        (go_bag.Active, sellectParent, offered) = (true, slots.Child(pos - 1), GoodsMode.Instance.GetWingEquip(pos, winginfo.grade));
        // Needs offered to be set already, because the grid is drawn from it. With nothing on
        // offer the choice becomes null, and the equip button then only closes the bag.
        OnEquipSelect(offered.FirstOrDefault());
        sv_.ResetPosition();
    }

    public void OnEquipSelect(PGoods? piece)
    {
        selePgoods = piece;
        grid_.Fill<PieceCell, (PGoods, bool)>(offered.ConvertAll(one => (one, one == piece)));
    }

    public void CloseBag() => go_bag.Active = false;

    sealed class PieceCell : UIEntry<(PGoods Piece, bool IsChosen)>
    {
        [Child("cell")]  ItemContainer cell;
        [Child("power")] UILabel power;
        [Child("on")]    SceneObject on;

        protected override void Show()
        {
            cell.Show(data.Piece);
            (cell.isCanShowTips, cell.onClick) = (false, _ => Instance.OnEquipSelect(data.Piece));
            (on.Active, power.text) = (data.IsChosen, data.Piece.equip.FirstOrDefault()?.fightPoint.ToString("N0") ?? "");
        }
    }

    /// <summary>A copy of the icon flies to the slot; what was chosen at the click goes on when it lands.</summary>
    public void OnEuipBtnClick(SceneObject? go)
    {
        // Finds the cell by the mark that PieceCell.Show lights, passing over inactive cells.
        // Without one no icon flies, but the piece is still put on after the same delay.
        var chosen = grid_.Owner.Children.FirstOrDefault(cell => cell.Active && cell.Find("on")!.Active);
        if (selePgoods is { } piece && sellectParent is { } slot)
        {
            var flying = chosen?.Find("cell")!.Get<ItemContainer>()!.spriteIcon?.Owner.Clone(slot);
            if (flying != null)
            {
                flying.Position = chosen!.Position;
                TweenPosition.Begin(flying, FlightSeconds, Vector3.Zero);
            }
            // The timer hangs on the login, not on the window, so Land may run after the window
            // has closed. It gets the piece and slot of the click, since the fields can change
            // during the flight.
            Main.Session.After(FlightSeconds, () => Land(piece, slot, flying));
        }
        CloseBag();
    }

    [OutlivesWindow]
    void Land(PGoods piece, SceneObject slot, SceneObject? flying)
    {
        // Comes before the check below, or a copy would stay behind when the window was closed in
        // flight.
        if (flying.Alive()) flying.Destroy();
        if (!IsOpened || !slot.Alive()) return;
        // The bag may have changed during the flight, so the request goes out only if the id still
        // stands for the same goods and the piece may be worn. The slot is redrawn when the record
        // changes, not here.
        if (GoodsMode.Instance.GetGoodsInPos(piece.id)?.goodsId == piece.goodsId && Mode.CheckEquipCanOnPut(piece.goodsId, true))
            WingControl.Instance.request10(0, piece.id);
        go_upEffect.Owner.Position = slot.Position;
        go_upEffect.Play(PutOnEffect, EffectSeconds);
    }

    // ---- tips

    public void onItemRelease(SceneObject? go, object? data) => OtherEquipTipsView.Instance.CloseView();

    public void onItemRepeatePress(SceneObject? go, object? data)
    {
        if (data is PGoods piece) OtherEquipTipsView.Instance.OpenView(piece, Vector3.Zero, EquiptTipsState.NoBtns, false);
    }
}
