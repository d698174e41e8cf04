/*
 * Carries what the pages that use up spare pieces share: the list to tick them in, the purchase
 * toggle and the lock around an attempt. A derived page supplies the candidates, the test for
 * enough and the request itself. Ticks land in selectEquip, and each change calls the page's
 * UpdateMaterial. An attempt starts in sendMsg, which clears isCan, and must end in Succeeded,
 * Failed or SetErrorMsg, or no further one can start. Derived pages that override Init,
 * RegisterUpdateHandler or closing have to call the base.
 */
namespace Realm.Game.Modules.Strengthening.Pieces;

/// <summary>A page whose operation uses up spare pieces of the bag, and can have what is missing bought.</summary>
public abstract class SparesPage<T> : PiecePage<T> where T : class, new()
{
    /// <summary>
    /// The list is padded to this many cells: 4 spare pieces give 4 filled cells and 11 empty ones.
    /// </summary>
    const int LeastCells = 15;
    const float FreeAfter = 1.5f;

    [Child("itemList")]                SceneObject equipListGo;
    [Child("itemList/scrollview/pos")] UIGrid gri_equipList;
    [Child("itemList/lab_desc1")]      protected UILabel lab_ItemListDesc;
    [Child("itemList/btn_autoAdd")]    Button btn_autoAdd;
    [Child("itemList/btn_ok")]         Button btn_ok;
    [Child("itemList/btn_close")]      Button closeList;

    /// <summary>
    /// Works on selectEquip itself, not on a copy, so that list must be changed in place and never
    /// replaced.
    /// </summary>
    SpareChooser<SpareCell, PGoods> chooser = null!;

    /// <summary>The pieces that the next attempt uses up.</summary>
    protected readonly List<PGoods> selectEquip = [];
    /// <summary>No attempt waits for its result.</summary>
    protected bool isCan = true;

    /// <summary>The toggle that has missing things bought.</summary>
    protected abstract AutoPurchase? Purchase { get; }
    /// <summary>The keys of what it says.</summary>
    protected abstract AutoPurchase.Texts PurchaseTexts { get; }
    /// <summary>More pieces would change nothing.</summary>
    protected abstract bool HasEnough { get; }
    protected abstract string EnoughWord { get; }

    protected abstract List<PGoods> Candidates { get; }
    /// <summary>Tells where spare pieces are to be had.</summary>
    protected abstract uint GetEquipid();
    protected abstract bool AskPrice();
    protected abstract void UpdateMaterial();
    protected abstract void PurchaseChanged();
    protected abstract void SendRequest(PGoods piece, List<uint> list, bool isAutoBuy);

    /// <summary>
    /// HasEnough and EnoughWord are wrapped in lambdas so that they are read at each tap, when the
    /// recipe or the selection may have changed.
    /// </summary>
    public override void Init()
    {
        chooser = new(gri_equipList, selectEquip, LeastCells)
        {
            isEnough = () => HasEnough, onTooMany = () => MessageManager.Show(Word(EnoughWord)), onChange = UpdateMaterial,
        };
        Purchase!.SetUp(PurchaseTexts, AskPrice, PurchaseChanged);
        btn_ok.onClick = closeList.onClick = _ => equipListGo.Active = false;
        btn_autoAdd.onClick = _ => OnOkAll();
        equipListGo.ClosesOnEscape(() => equipListGo.Active = false);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(RoleMode.Instance, GoodsDataUpdated);
        Listen(GoodsMode.Instance, GoodsDataUpdated);
        Listen(Growth, GoodsDataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        equipListGo.Active = false;
        isCan = true;
        Purchase!.Open();
        createEquiptTog();
    }

    void GoodsDataUpdated(object sender, int code)
    {
        switch (sender)
        {
            case RoleMode when code == RoleMode.UPDATE_EQUIP: UpdatePosList(false); break;
            case GoodsMode when code == GoodsMode.UPDATE_GOODS:
                // The selection is brought up to date before UpdateMaterial, which counts it.
                GoodsMode.Instance.ForgetGone(selectEquip);
                UpdateMaterial();
                break;
            case AlchemyMode: UpdateHHHd(); break;
        }
    }

    /// <summary>The first of these goods that the bag has too few of.</summary>
    protected static uint? MissingMaterial(uint[][]? materials) => EquipFacts.Pairs(materials ?? [])
        .FirstOrDefault(row => GoodsMode.Instance.getGoodsCountInBag(row[0]) < row[1])?[0];

    // ---- spare pieces

    protected void UpateSelectEquip()
    {
        // An empty list is not shown; the player is led to a source of spare pieces instead.
        if (Candidates is { Count: > 0 } spare)
        {
            equipListGo.Active = true;
            chooser.Show(spare);
        }
        else
        {
            equipListGo.Active = false;
            GoodsGuideToGetView.Instance.OpenTheView(GetEquipid());
        }
    }

    protected void HideSpare() => equipListGo.Active = false;

    protected void RedrawSpare()
    {
        if (equipListGo.Active) chooser.Show(Candidates);
    }

    /// <summary>Another piece is shown: what was chosen for the last one is free again.</summary>
    protected void ForgetSpare()
    {
        selectEquip.Clear();
        RedrawSpare();
    }

    protected virtual void OnOkAll() => chooser.TickAll(Candidates);

    /// <summary>The instance ids of the chosen pieces.</summary>
    public List<ulong> getCurSelectMaterial() => selectEquip.ConvertAll(piece => (ulong)piece.id);

    // ---- the operation

    protected void sendMsg(List<uint> list)
    {
        // Allows is asked last, only when no attempt is running and a piece is chosen.
        if (!isCan || Chosen is not { } piece || !Purchase!.Allows()) return;
        (oldPgoods, isCan) = (piece.ShallowCopy(), false);
        // With the toggle on but nothing in the cost list, the request goes out as an ordinary
        // one.
        SendRequest(piece, list, Purchase.IsOn && Purchase.pkv_cost.Count > 0);
    }

    protected void Succeeded(byte type, string effectId)
    {
        Purchase!.Finished();
        UpdatePosList(false);
        ShowResult(type, effectId);
        // The lock outlasts the result by 1.5 seconds here, whereas Failed releases it at once.
        Opening.After(FreeAfter, Free);
    }

    protected void Failed(string effectId)
    {
        Purchase!.Finished();
        Free();
        UpdatePosList(false);
        CreateEffect(effectId);
    }

    /// <summary>
    /// A named method rather than a lambda, so that closing the page can cancel the timer that was
    /// started with it.
    /// </summary>
    void Free() => isCan = true;

    /// <param name="cancel">The server has refused a price or the operation.</param>
    public void SetErrorMsg(bool cancel)
    {
        isCan = true;
        // May be called on a page that has not been built yet; its toggle is then left alone, but
        // the lock is released all the same.
        if (isInited) Purchase?.SetErrorMsg(cancel);
    }

    /// <summary>
    /// An answer lost with the connection would leave isCan false for good, so a reconnect is
    /// treated like a refusal.
    /// </summary>
    public override void OnReConnect()
    {
        base.OnReConnect();
        SetErrorMsg(true);
    }

    public override void HandleBeforeCloseView()
    {
        // Otherwise a timer from this visit could release the lock of an attempt made after the
        // page is opened again.
        Platform.Timers.Cancel(Free);
        isCan = true;
        selectEquip.Clear();
        base.HandleBeforeCloseView();
    }

    sealed class SpareCell : UIEntry<Spare<PGoods>>
    {
        [Child("")]       ItemContainer cell;
        [Child("select")] SceneObject select;

        protected override void Show()
        {
            cell.Show(data.Thing);
            select.Active = data.IsChosen;
            // Cells that only pad the list have no thing and take no tap.
            cell.onClick = data.Thing is { } piece ? _ => data.Toggle(piece) : null;
        }
    }
}
