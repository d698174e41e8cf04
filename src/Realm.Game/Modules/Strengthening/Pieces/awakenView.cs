/*
 * Raises the awakening level of a worn piece, with a success rate made up of the level's own rate
 * and that of the ticked spare pieces. ShowChosen finds the row of the next level, and curAwakenVo
 * is null when there is none to reach. OnOk sends only when the rate is full or the purchase
 * toggle covers the rest; otherwise it offers to switch the toggle on. The reply passes from
 * awakenControl to awakenMode and comes back through ResultCame, while a refusal goes straight to
 * SetErrorMsg.
 */
namespace Realm.Game.Modules.Strengthening.Pieces;

/// <summary>Awakening: a fine piece gains attributes, and its polish grows. Spare pieces raise the chance, or it is bought.</summary>
public sealed class awakenView : SparesPage<awakenView>
{
    /// <summary>
    /// Rates are counted in hundredths of a percent: 10,000 is certain, and 7,550 divided by
    /// Percent is shown as 75, as whole numbers drop the rest.
    /// </summary>
    const uint Certain = 10_000, Percent = 100;
    const byte AwakenQuote = 2, AwakenResult = 2;
    const string Success = "10068", Failure = "10067", BagSpark = "10548";

    /// <summary>How high the note stands: below the attributes, or alone.</summary>
    const float NoteBelow = -170, NoteAlone = -50;

    public override int panelID => Function.EquipAwaken;

    [Child("none")]                                SceneObject go_none;
    [Child("none/tip")]                            UILabel lab_none;
    [Child("none/sign")]                           SceneObject sign;
    [Child("item_icon")]                           ItemContainer item_icon;
    [Child("item_icon/pos")]                       UISprite pos;
    [Child("item_icon/name")]                      UILabel itemName;
    [Child("item_icon/Lvl")]                       UILabel lab_itemLvl;
    [Child("attribute")]                           SceneObject go_attribute;
    [Child("attribute/old")]                       AwakenLevel old;
    [Child("attribute/new")]                       AwakenLevel next;
    [Child("material")]                            SceneObject go_material;
    [Child("material/cost")]                       Cost ic_cost;
    [Child("material/costName")]                   UILabel costName;
    [Child("material/successRate/lab_successRate")] UILabel lab_successRate;
    [Child("material/successRate/btn_bag")]        Button btn_bag;
    [Child("material/successRate/btn_bag/effect")] EffectSlot btnBagEffect;
    [Child("material/autoTog")]                    AutoPurchase autoTog;
    [Child("material/btn_awaken")]                 Button btn_awaken;

    PGoods? curMainPgoods => Chosen;
    SysEquipVo? curMainEquipVo;
    /// <summary>The next level; none when the piece cannot have one.</summary>
    SysEquipAwaken? curAwakenVo;

    uint OwnRate => curAwakenVo?.suc ?? 0;
    /// <summary>
    /// Summed anew from the ticked pieces at each read, so nothing has to be kept in step when the
    /// selection changes.
    /// </summary>
    uint AddedRate => (uint)selectEquip.Sum(spare => (long)ChanceOf(spare));
    /// <summary>
    /// Capped at certainty: an own rate of 3,000 with two pieces of 2,500 gives 8,000, and with
    /// three it gives 10,000 instead of 10,500.
    /// </summary>
    uint curSuccessRate => Math.Min(OwnRate + AddedRate, Certain);

    protected override string SetWord => "awakenView_300";
    protected override Dictionary<byte, bool> Dots => Growth.showAwakenTips;
    protected override AutoPurchase? Purchase => autoTog;
    protected override AutoPurchase.Texts PurchaseTexts =>
        new("awakenView_200", "awakenView_100", "awakenView_1600", "awakenView_1500", "awakenView_1700", "awakenView_1800")
        {
            Comma = "awakenView_1400",
        };
    /// <summary>
    /// There is no fixed number of pieces here; ticking stops once the rate is full. A piece may
    /// overshoot, since the test comes before it is added.
    /// </summary>
    protected override bool HasEnough => IsMaxSuccessRate();
    protected override string EnoughWord => "awakenView_1300";
    protected override List<PGoods> Candidates => curMainEquipVo is { } row ? awakenMode.Instance.GetEquipCompose(row) : [];

    static readonly uint[] SpareSources = [170204, 170205, 170301, 170302, 170303];

    /// <summary>
    /// One source for each set; a set beyond the end of the table falls back to the first.
    /// </summary>
    protected override uint GetEquipid() => SpareSources[curSet < SpareSources.Length ? curSet : 0];

    public bool IsMaxSuccessRate() => curSuccessRate >= Certain;

    public override void Init()
    {
        base.Init();
        (btn_awaken.onClick, btn_bag.onClick) = (_ => OnOk(), _ => UpateSelectEquip());
    }

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(awakenMode.Instance, ResultCame);
    }

    void ResultCame(object sender, int code)
    {
        // Anything but success counts as a failure; awakenMode sends just these two codes.
        if (code == awakenMode.UPDATE_SYNTHESISSUCCESFUL) Succeeded(AwakenResult, Success);
        else Failed(Failure);
    }

    // ---- the piece

    protected override bool HasDot(PGoods piece) => awakenMode.Instance.CanGrow(piece);

    protected override void ShowChosen()
    {
        curMainEquipVo = curMainPgoods?.EquipRow;
        // Null has three causes: no piece, a piece below the conditions, or one with no further
        // level. The next lines tell the last from the others, because it still has attributes to
        // show.
        curAwakenVo = curMainPgoods != null && awakenMode.CheckEquipCanAwaken(curMainEquipVo)
            ? VoUtils.GetEquipAwakenVo(curMainPgoods, curMainPgoods.awakenLvl + 1u) : null;
        ForgetSpare();
        item_icon.Show(curMainPgoods);
        pos.spriteName = curMainPgoods == null ? "pos" + equipPos : "";
        itemName.text = curMainPgoods == null ? VoUtils.GetEquipPosName(equipPos) : NameOf(curMainPgoods);
        bool highest = curAwakenVo == null && awakenMode.CheckEquipAwakenMax(curMainPgoods), shows = curAwakenVo != null || highest;
        lab_itemLvl.text = shows ? Word("awakenView_700", curMainPgoods!.awakenLvl) : "";
        (go_attribute.Active, go_material.Active, go_none.Active) = (shows, curAwakenVo != null, curAwakenVo == null);
        // At the highest level the note shares the page with the attributes and has to move below
        // them. Only Y changes; the other coordinates are kept.
        go_none.LocalPosition = go_none.LocalPosition with { Y = highest ? NoteBelow : NoteAlone };
        sign.Active = !highest;
        lab_none.text = highest ? Word("awakenView_800") : awakenMode.getCanAwakenConditions();
        if (shows) UpdateAttribute();
        if (curAwakenVo == null) HideSpare();
        UpdateMaterial();
    }

    /// <summary>
    /// Also runs at the highest level, where the second column is given a level that has no row.
    /// </summary>
    void UpdateAttribute()
    {
        old.Show(curMainPgoods!, curMainPgoods!.awakenLvl);
        next.Show(curMainPgoods, curMainPgoods.awakenLvl + 1u);
    }

    // ---- the next level

    protected override void UpdateMaterial()
    {
        // There is one cell: of several materials it shows the last.
        if (curAwakenVo?.item is [.., [var goods, var need, ..]])
        {
            ic_cost.Show(goods, need);
            costName.text = GoodsConst.GetGoodsName(goods);
        }
        // The rate is not redrawn here: UpdateSuccessRate is reached only through PurchaseChanged,
        // the callback that Init of the base gives to the toggle.
        autoTog.Refresh();
    }

    /// <summary>
    /// Pieces with a suit use a second column of rates. The open set picks the entry, and a piece
    /// without a row or an entry adds 0, so it can be ticked without raising the chance.
    /// </summary>
    uint ChanceOf(PGoods spare) => VoUtils.GetEquipAwakenProgressVo(spare) is { } row
        ? (spare.trans != 0 ? row.progress1 : row.progress).ElementAtOrDefault(curSet) : 0;

    protected override void PurchaseChanged() => UpdateSuccessRate();

    void UpdateSuccessRate()
    {
        // A purchase counts as certain whatever is ticked, and the label then says 100 instead of
        // the computed rate.
        bool bought = autoTog.IsBuyAuctionItem, certain = bought || IsMaxSuccessRate();
        string color = certain ? "[00cc2d]" : "[fff5df]";
        lab_successRate.text = $"{color}{Word("awakenView_1100")}{(bought ? Percent : curSuccessRate / Percent)}%";
        btn_awaken.onlyRefuses = !certain;
        // The bag sparkles only when spare pieces are all that is missing: the rate is not full,
        // but the material is there.
        btnBagEffect.Show(BagSpark, !certain && ic_cost.IsEnough);
        lab_ItemListDesc.text = Word("awakenView_1200", selectEquip.Count, OwnRate / Percent, AddedRate / Percent);
    }

    // ---- awakening

    protected override void OnOkAll()
    {
        if (curAwakenVo == null) MessageManager.Show(Word("SynthesisView_100"));
        else base.OnOkAll();
    }

    public override void OnReturn() => btn_awaken.PressByKey();

    void OnOk()
    {
        if (curAwakenVo == null)
        {
            MessageManager.Show(Word("SynthesisView_100"));
            return;
        }
        // The material comes first, and all of its rows are checked although the cell shows one.
        // At 80% without a purchase nothing is sent: the player is offered the toggle, or nothing
        // happens if RequestAutoBuy is already set.
        if (!autoTog.IsOn && MissingMaterial(curAwakenVo.item) is { } missing) GoodsGuideToGetView.Instance.OpenTheView(missing);
        else if (IsMaxSuccessRate() || autoTog.IsBuyAuctionItem) sendMsg(selectEquip.ConvertAll(piece => piece.id));
        else if (!autoTog.RequestAutoBuy)
            ConfirmMgr.Instance.ShowSelectOneAlert(Word("awakenView_400"), "",
                autoTog.SwitchOn, Word("awakenView_500"), null, Word("awakenView_600"));
    }

    protected override bool AskPrice()
    {
        if (curMainPgoods == null || curAwakenVo == null) return false;
        // Here the quote names the piece by its own id, as awakening has no recipe to name.
        SynthesisControl.Instance.RequestAutoBuyInfo(AwakenQuote, curMainPgoods.id, (byte)curMainEquipVo!.pos, getCurSelectMaterial());
        return true;
    }

    /// <summary>
    /// The list holds only the spare pieces; the awakened one travels separately.
    /// </summary>
    protected override void SendRequest(PGoods piece, List<uint> list, bool isAutoBuy) =>
        awakenControl.Instance.requesAwaken(piece.id, list, isAutoBuy);
}
