/*
 * Lets the player pick wing equipment from the bag and send it off to be destroyed, with a preview
 * of the gains. equipListInBag holds what the bag offers and chooseList what is picked, matched by
 * piece id. Taps and the four toggles change the picks through Choose, and ShowChoice then redraws
 * cells, count and gains from both lists. An answer about destroying starts over with ReadBag,
 * while other bag changes only drop picks that are gone.
 */
namespace Realm.Game.Modules.Wings;

/// <summary>The forge's second tab: pieces of wing equipment are chosen, by hand or by quality, and destroyed for material.</summary>
public sealed class WingEquipDestoryView : BaseView<WingEquipDestoryView>
{
    const int Purple = 4, Red = 5;

    public override bool IsLazyUI => true;

    [Child("equip/grid")]  UIGrid grid;
    [Child("items")]       SceneObject equipGo;
    [Child("lab_num")]     UILabel lab_num;
    [Child("tog_all")]     UIToggle tog_all;
    [Child("tog_red")]     UIToggle tog_red;
    [Child("tog_pur")]     UIToggle tog_pur;
    [Child("tog_blue")]    UIToggle tog_blue;
    [Child("btn_destroy")] Button btn_destroy;

    List<PGoods> equipListInBag = [];
    /// <summary>[piece, 1]</summary>
    readonly List<PKeyValue> chooseList = [];

    /// <summary>What the chosen pieces will give.</summary>
    Dictionary<uint, ulong> targetDic => equipListInBag.Where(IsChosen)
        .SelectMany(piece => BaseDataMgr.instance.GetDropItems((uint)(RowOf(piece)?.destroy ?? 0), true) ?? [])
        .AggregateBy(gain => (uint)gain[0], 0UL, (sum, gain) => sum + gain[1]).ToDictionary();

    static SysEquipVo? RowOf(PGoods piece) => BaseDataMgr.instance.getEquipVo(piece.goodsId);
    bool IsChosen(PGoods piece) => chooseList.Exists(chosen => chosen.key == piece.id);

    public override void Init()
    {
        tog_all.onChange = on => ChooseAll(on, static _ => true);
        tog_red.onChange = on => ChooseAll(on, static color => color == Red);
        tog_pur.onChange = on => ChooseAll(on, static color => color == Purple);
        // Blue takes all colours below 4, including the 0 that ChooseAll gives a piece without a
        // table row.
        tog_blue.onChange = on => ChooseAll(on, static color => color < Purple);
        btn_destroy.onClick = _ => Equip1Control.Instance.EquipDestroy(chooseList, false);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Equip1Mode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, OnGoodsChanged);
    }

    public override void HandleAfterOpenView() => ReadBag();

    public override void DataUpdated(object sender, int code)
    {
        if (code == Equip1Mode.UPDATE_EQUIP_DESTORY) ReadBag();
    }

    /// <summary>Destroyed pieces leave the bag only after the answer. What is chosen of the others stays chosen.</summary>
    void OnGoodsChanged(object sender, int code)
    {
        if (code != GoodsMode.UPDATE_GOODS) return;
        equipListInBag = GoodsMode.Instance.GetAllWingEquips();
        // The bag is read anew first; against the old list, pieces that have left would still be
        // found and stay chosen.
        chooseList.RemoveAll(chosen => !equipListInBag.Exists(piece => piece.id == chosen.key));
        ShowChoice();
    }

    void ReadBag()
    {
        chooseList.Clear();
        // Set silently, or each toggle would run ChooseAll over the old list while it is being
        // replaced.
        foreach (var tick in (UIToggle[])[tog_all, tog_red, tog_pur, tog_blue]) tick.Set(false, notify: false);
        equipListInBag = GoodsMode.Instance.GetAllWingEquips();
        ShowChoice();
    }

    void ChooseAll(bool on, Func<int, bool> fits)
    {
        foreach (var piece in equipListInBag.Where(piece => fits(RowOf(piece)?.color ?? 0))) Choose(piece, on);
        ShowChoice();
    }

    void Choose(PGoods piece, bool on)
    {
        // The check keeps a piece from being listed twice, say when it was tapped before its
        // quality was ticked; the count and the request both rely on that.
        if (!on) chooseList.RemoveAll(chosen => chosen.key == piece.id);
        else if (!IsChosen(piece)) chooseList.Add(new() { key = piece.id, val = 1 });
    }

    void OnClickPiece(PGoods piece)
    {
        Choose(piece, !IsChosen(piece));
        ShowChoice();
    }

    void ShowChoice()
    {
        grid.Fill<PieceCell, (PGoods, bool)>(equipListInBag.ConvertAll(piece => (piece, IsChosen(piece))));
        btn_destroy.onlyRefuses = chooseList.Count == 0;
        lab_num.text = $"{chooseList.Count}/{equipListInBag.Count}";
        // targetDic is summed anew on each read, so it is copied once for the loop. Gains of one
        // item are added up: pieces giving 5 and 3 fill one slot with 8. Slots beyond the last
        // gain get 0 and 0.
        var gains = targetDic.ToArray();
        foreach (var (index, cell) in equipGo.Children.Index())
            cell.Get<ItemContainer>()!.Show(gains.ElementAtOrDefault(index).Key, gains.ElementAtOrDefault(index).Value);
    }

    sealed class PieceCell : UIEntry<(PGoods Piece, bool IsChosen)>
    {
        [Child("cell")]   ItemContainer cell;
        [Child("choose")] SceneObject choose;

        const float HoldSeconds = 0.35f;

        int holdTimer;
        bool wasHeld;

        protected override void Show()
        {
            // The cell's own tips are turned off after this, so that OnPress alone decides when
            // they appear.
            cell.Show(data.Piece);
            (cell.isCanShowTips, cell.onPress, cell.onClick, choose.Active) = (false, OnPress, OnClick, data.IsChosen);
        }

        /// <summary>Holding shows its tips for as long, and chooses nothing.</summary>
        void OnPress(SceneObject go, bool down)
        {
            // Runs on press and release alike. Letting go after 0.2 seconds cancels the timer
            // before the tips open; after 0.5 they are open and get closed.
            Platform.Timers.Cancel(holdTimer);
            if (down) (wasHeld, holdTimer) = (false, node.Scope.After(HoldSeconds, ShowTips));
            else if (wasHeld) OtherEquipTipsView.Instance.CloseView();
        }

        void ShowTips()
        {
            wasHeld = true;
            OtherEquipTipsView.Instance.OpenView(data.Piece, Vector3.Zero, EquiptTipsState.NoBtns, false);
        }

        void OnClick(SceneObject go)
        {
            // wasHeld stays set after the release until the next press, so the click that ends a
            // long hold is ignored.
            if (!wasHeld) Instance.OnClickPiece(data.Piece);
        }
    }
}
