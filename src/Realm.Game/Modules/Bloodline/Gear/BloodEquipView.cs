/*
 * Draws the slot cells with their auras and joining lines, hosts the three pages that work on
 * curPos, and flies a newly worn piece into its slot. HandleAfterOpenView settles curPos, then
 * opens the page for funcType. Changes of data only set isOld; the next Update redraws the cells
 * and turns the open page to curPos. A choice in the bag sends the request to wear a piece; once
 * Mode names that piece as dressed, FlyIn starts a timer that ends by resetting it and redrawing.
 * Closing cancels the timer.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>
/// The page of blood gear in the window in which equipment grows: eight slots around the soul, and beside them what can be done for the
/// chosen one.
/// </summary>
public sealed class BloodEquipView : BaseView<BloodEquipView>
{
    /// <summary>
    /// The order must match that of pages.Add in Init, because the values are cast to and from page
    /// indexes.
    /// </summary>
    public enum FuncType { Intensify, Compound, Exchange }

    const float FlightSeconds = 0.6f, DressSeconds = 0.5f, SoulSize = 1.3f, BesideCell = 52;
    const byte First = 1;
    const string Aura = "10451", DressEffect = "10502", Sealed = "[f5a556]";

    /// <summary>The slots of the columns, from above.</summary>
    static readonly int[] leftPos = [1, 2, 4, 6], rightPos = [3, 10, 8, 5];

    public override string url => "UI/Alchemy/BloodEquipView.assetbundle";
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override int panelID => Function.BloodEquip;
    public override bool waiting => false;

    [Child("Background/left/L")]         SceneObject left;
    [Child("Background/left/R")]         SceneObject right;
    [Child("Background/left/auras")]     SceneObject auras;
    [Child("Background/left/links")]     SceneObject linkRoot;
    [Child("Background/left/links/0")]   SceneObject linkTemplate;
    [Child("soul")]                      TurningModel soul;
    [Child("emblem")]                    SceneObject emblem;
    [Child("BloodEquipAttrView")]        SceneObject powerPanel;
    [Child("funcBtns/btn_Intensify")]    UIToggle btn_Intensify;
    [Child("funcBtns/btn_Compound")]     UIToggle btn_Compound;
    [Child("funcBtns/btn_Exchange")]     UIToggle btn_Exchange;
    [Child("funcBtns/btn_Intensify/hhhd")] SceneObject hhhd_Intensify;
    [Child("funcBtns/btn_Compound/hhhd")] SceneObject hhhd_Compound;
    [Child("go_child")]                  PageHost pages;
    [Child("equipBag")]                  SceneObject equipBag;
    [Child("flying")]                    ItemContainer bloodEquipCell;
    [Child("dressing")]                  EffectSlot bloodEquipDressEffectGo;

    /// <summary>
    /// Cells by slot number. It is filled once in Init, and the drawing code expects the slots of
    /// both columns in it.
    /// </summary>
    readonly Dictionary<int, ItemContainer> equipList = [];
    /// <summary>
    /// A pool that only grows: SetLineLink takes links from the front and hides the rest.
    /// </summary>
    readonly List<SceneObject> links = [];
    SceneObject? parent;
    PiecePicker? picker;
    FuncType funcType;
    /// <summary>The slot that the pages work on.</summary>
    byte curPos = First;
    /// <summary>For scripts that put the page into a window of their own: what follows its closing, and hears of each page.</summary>
    Action<IView>? exitCB, openCB;
    /// <summary>The piece that is on its way into its slot, or 0.</summary>
    uint flying;
    int flightTimer;
    /// <summary>
    /// isOld asks for a redraw of cells and page, wantsSoul for one of the soul; the next Update
    /// serves both and clears them.
    /// </summary>
    bool isOld, wantsSoul;

    static BloodMode Mode => BloodMode.Instance;

    public FuncType OpenType => funcType;

    // ---- opening

    public void setParent(SceneObject? parent) => this.parent = mParentObject = parent;

    /// <summary>
    /// A type beyond the last page is cut down to it: 7 opens Exchange. Both fields are set before
    /// opening, since HandleAfterOpenView reads them.
    /// </summary>
    public void OpenView(uint type, byte pos)
    {
        (funcType, curPos) = ((FuncType)Math.Min(type, (uint)FuncType.Exchange), pos);
        OpenView();
    }

    /// <summary>It never stands alone.</summary>
    public override void OpenView()
    {
        // With the surrounding window closed, that window is opened at this page instead, provided
        // CheckOpen allows it.
        if (AlchemyView.Instance.IsOpened) base.OpenView();
        else if (CheckOpen()) AlchemyView.Instance.InitOpenView(AlchemyType.BloodEquip, 0);
    }

    public override void Init()
    {
        picker = new(equipBag);
        WornCells.Collect(equipList, left, right);
        // The template itself serves as the first link, so a single line needs no clone.
        links.Add(linkTemplate);
        pages.Add<BloodEquipIntensifyView>(btn_Intensify, function: 0, open: OpenPage);
        pages.Add<BloodEquipCompoundView>(btn_Compound, function: 0, open: OpenPage);
        // Unlike the other two, this page is opened without OpenPage, so the slot it settles on is
        // not copied back to curPos.
        pages.Add<BloodEquipExchangeView>(btn_Exchange, function: 0, open: page => page.OpenView(curPos));
        pages.onChange = () =>
        {
            // A negative Index, as when no page is open, counts as Intensify. The dots come after
            // it because they depend on funcType.
            funcType = (FuncType)Math.Max(0, pages.Index);
            UpdateDots();
            openCB?.Invoke(Page);
        };
        BloodEquipAtrrView.Instance.gameObject = powerPanel;
        SetSubViewInfo(BloodEquipAtrrView.Instance, UISubViewGroupType.None);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(BloodRuinMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        gameObject!.LocalPosition = Vector3.Zero;
        LiftPanelsOver(parent);
        picker!.Hide();
        bloodEquipCell.SetActive(false);
        // A slot that was asked for stays when it wears something. The first one is nobody's wish.
        if (curPos == First || !Mode.HasEquip(curPos)) curPos = Mode.FirstPos(pos => funcType == FuncType.Compound ? Mode.CanCompoundByPos(pos) : Mode.CanStenByPos(pos));
        BloodEquipAtrrView.Instance.OpenView();
        // curPos must be settled by now, because opening the page hands it over.
        pages.Open((int)funcType);
        wantsSoul = true;
        UpdateBloodEquipInfo();
    }

    // For scripts, too.
    public void SetExitCB(Action<IView>? cb, Action<IView>? opencb) => (exitCB, openCB) = (cb, opencb);

    public void OnExitBtnClick(SceneObject? go)
    {
        // The callback comes after the closing, so it finds funcType and curPos already reset. A
        // plain CloseView does not call it.
        CloseView();
        exitCB?.Invoke(this);
    }

    public void CloseCurView() => pages.Close();

    /// <summary>The open page.</summary>
    IView Page => funcType switch
    {
        FuncType.Compound => BloodEquipCompoundView.Instance, FuncType.Exchange => BloodEquipExchangeView.Instance, _ => BloodEquipIntensifyView.Instance,
    };

    /// <summary>It may turn to a slot where there is more to do.</summary>
    void OpenPage<T>(BloodSlotPage<T> page) where T : class, new()
    {
        // A page that finds its slot empty moves to its default one. Reading Pos back keeps the
        // next redraw from turning it to the old slot again.
        page.OpenView(curPos);
        curPos = page.Pos;
    }

    // ---- what changes

    /// <summary>A single drop brings several changes, and a bag full of them hundreds: all are drawn once, in the next frame.</summary>
    public override void DataUpdated(object sender, int code) => isOld = true;

    public override void Update()
    {
        base.Update();
        if (isOld)
        {
            // The cells come first, then the page; this call also clears isOld.
            UpdateBloodEquipInfo();
            UpdateShow(curPos);
        }
        if (!wantsSoul) return;
        wantsSoul = false;
        emblem.Active = MeVo.instance.soulId == 0;
        if (MeVo.instance.soulId is not 0 and var worn) soul.Show(DisplayCreater.CreateSoul(worn), SoulSize);
        else soul.Clear();
    }

    /// <summary>Turns the open page to a slot.</summary>
    public void UpdateShow(byte pos)
    {
        // Kept even if the page is not open and ignores UpdatePos, so that the next one opened
        // starts at this slot.
        curPos = pos;
        switch (funcType)
        {
            case FuncType.Intensify: BloodEquipIntensifyView.Instance.UpdatePos(pos); break;
            case FuncType.Compound: BloodEquipCompoundView.Instance.UpdatePos(pos); break;
            case FuncType.Exchange: BloodEquipExchangeView.Instance.UpdatePos(pos); break;
        }
    }

    void UpdateDots()
    {
        // A slot has a dot if the open page can do something for it or, whichever page is open, if
        // it is unsealed, passes PosHasEquip and GetBloodEquipByePos finds at least one piece for
        // it.
        foreach (var (place, cell) in equipList)
            cell.FindChild("hhhd")!.SetActive_EX(
                funcType == FuncType.Intensify && Mode.CanStenByPos((byte)place) || funcType == FuncType.Compound && Mode.CanCompoundByPos((byte)place)
                || Mode.PosHasEquip(place) && Mode.IsEquipPosOpened(place) && Mode.GetBloodEquipByePos(place).Count > 0);
        hhhd_Compound.SetActive_EX(Mode.CompoundHHHD);
        hhhd_Intensify.SetActive_EX(Mode.CanStren);
    }

    // ---- the slots

    void UpdateBloodEquipInfo()
    {
        isOld = false;
        Mode.GetDressedEquipInfo(out uint dressed, out var start);
        // The list holds only worn pieces, so all cells are emptied first; otherwise a piece that
        // was taken off would stay on show.
        foreach (var (place, cell) in equipList) ShowEmpty(place, cell);
        foreach (var piece in Mode.equipList)
        {
            // Pieces without a row or with a slot that has no cell here are passed over.
            if (piece.EquipRow is not { } row || !equipList.TryGetValue(row.pos, out var cell)) continue;
            // The piece just put on is not drawn: its slot looks vacant until the flight ends.
            // Comparing with flying keeps a redraw in mid-flight from starting the flight over.
            if (dressed == 0 || piece.id != dressed) SetBloodCell(piece, cell);
            else if (piece.id != flying) FlyIn(piece, cell, start);
        }
        foreach (var cell in equipList.Values) cell.onClick = OnEquipPosClick;
        SetLineLink();
        UpdateDots();
    }

    void ShowEmpty(int place, ItemContainer cell)
    {
        bool opened = Mode.IsEquipPosOpened(place);
        cell.ShowVacant();
        cell.SetActive("place", opened);
        cell.SetActive("go_lock", !opened);
        // The slot number is the key of the row, and a sealed slot must have one, or this throws.
        if (!opened) cell.Write("lab_name", Sealed + BaseDataMgr.instance.GetDataById<SysBloodActivate>(place)!.name);
        // SetBloodCell starts the aura again for a slot that is worn.
        AuraOf(place).Stop();
    }

    /// <summary>
    /// Expects a child of auras named after the slot number, with an EffectSlot on it.
    /// </summary>
    EffectSlot AuraOf(int place) => auras.Find(place.ToString())!.Get<EffectSlot>()!;

    void SetBloodCell(PGoods goods, ItemContainer cell)
    {
        int level = Mode.GetBloodEquipStrenLv(goods.pos);
        cell.ShowWorn(goods, level == 0 ? "" : "+" + level);
        AuraOf(goods.EquipRow!.pos).Show(Aura, true);
    }

    /// <summary>Lines between worn pieces of one grade. A second grade in the same column is joined on the other side.</summary>
    void SetLineLink()
    {
        // Counts the links in use across both columns; those beyond it are left from an earlier
        // drawing and get hidden.
        int used = 0;
        Join(leftPos, side: 1);
        Join(rightPos, side: -1);
        foreach (var rest in links.Skip(used)) rest.Active = false;

        void Join(int[] column, int side)
        {
            // Grouping keeps the order from above, which Place needs for a positive height. If
            // slots 1, 2, 4 and 6 have grades 5, 4, 5 and 4, then 1 and 4 are joined on the right
            // of the cells, 2 and 6 on the left.
            foreach (var grade in column.Select(Mode.getBloodEquipByPos).OfType<PGoods>().GroupBy(piece => piece.EquipRow!.grade))
            {
                ItemContainer[] cells = [.. grade.Select(piece => equipList[piece.EquipRow!.pos])];
                for (int i = 1; i < cells.Length; i++) Place(cells[i - 1].Owner, cells[i].Owner, side);
                // A grade with a single piece draws no line and so does not use up a side.
                if (cells.Length > 1) side = -side;
            }
        }

        void Place(SceneObject upper, SceneObject lower, int side)
        {
            if (used == links.Count) links.Add(linkTemplate.Clone(linkRoot));
            var (link, from, to) = (links[used++], linkRoot.ToLocal(upper.Position), linkRoot.ToLocal(lower.Position));
            link.Active = true;
            // Half way between the two cells and as long as their distance: heights of 120 and -80
            // give a centre of 20 and a length of 200.
            link.LocalPosition = new(from.X + side * BesideCell, (from.Y + to.Y) / 2, 0);
            link.Get<UISprite>()!.height = (int)(from.Y - to.Y);
        }
    }

    // ---- a new piece flies into its slot

    void FlyIn(PGoods piece, ItemContainer cell, Vector3 start)
    {
        var flier = bloodEquipCell.Owner;
        // The start is a position in the world; only the depth of the flier is kept.
        flying = piece.id;
        (flier.Active, flier.Position) = (true, start with { Z = flier.Position.Z });
        bloodEquipCell.Show(piece.goodsId);
        // The tween moves the local position, so the target is converted into the space of the
        // page.
        TweenPosition.Begin(flier, FlightSeconds, gameObject!.ToLocal(cell.Owner.Position));
        // When a second piece is put on in mid-flight, the timer of the first would end the new
        // flight too early.
        Platform.Timers.Cancel(flightTimer);
        flightTimer = Opening.After(FlightSeconds, () =>
        {
            // The order matters: DestroyBloodEquipCell resets the dressed piece, and only then
            // does the redraw put it into its cell. Redrawn before that, it would not be shown
            // there.
            ShowBloodEquipDressEffect(piece.EquipRow!.pos);
            DestroyBloodEquipCell();
            UpdateBloodEquipInfo();
        });
    }

    /// <summary>The flight is over, or nobody watches it any more.</summary>
    public void DestroyBloodEquipCell()
    {
        // Does nothing without a flight, so closing can call it in any case.
        if (flying == 0) return;
        flying = 0;
        bloodEquipCell.SetActive(false);
        Mode.ResetDressedEquip();
        Mode.UpdateEquipList();
    }

    void ShowBloodEquipDressEffect(int pos)
    {
        bloodEquipDressEffectGo.Owner.Position = equipList[pos].Owner.Position;
        bloodEquipDressEffectGo.Play(DressEffect, DressSeconds);
    }

    // ---- clicks

    void OnEquipPosClick(SceneObject go)
    {
        // The cells must be named after their slot numbers, or the parse throws.
        byte place = byte.Parse(go.Name);
        // The page turns to the slot whether or not the bag opens.
        if (Mode.PosHasEquip(place) && Mode.IsEquipPosOpened(place)) OpenEquipBag(place);
        UpdateShow(place);
    }

    /// <summary>
    /// Lists the pieces for the slot; picking one sends its id together with the position of the
    /// cell it was picked from.
    /// </summary>
    public void OpenEquipBag(int pos) => picker!.Show(Mode.GetBloodEquipByePos(pos), piece => Mode.IsBetter(piece, false),
        (piece, cell) => BloodControl.Instance.BloodEquipPuton(piece.id, cell.Position));

    /// <summary>The main action is that of the page.</summary>
    public override void OnReturn() => pages.OnReturn();

    public override void HandleBeforeCloseView()
    {
        // Otherwise the timer would fire after closing and draw on a closed page. Ending the
        // flight next also resets the dressed piece, so it does not fly again at the next opening.
        Platform.Timers.Cancel(flightTimer);
        DestroyBloodEquipCell();
        if (BagGoodsSelecterView.Instance.IsOpened) BagGoodsSelecterView.Instance.CloseView();
        if (BloodEquipEvolveView.Instance.IsOpened) BloodEquipEvolveView.Instance.CloseView();
        (funcType, curPos) = (FuncType.Intensify, First);
        base.HandleBeforeCloseView();
    }
}
