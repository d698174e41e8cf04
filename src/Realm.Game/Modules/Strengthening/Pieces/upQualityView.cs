/*
 * Moves a worn piece into a better suit by means of a seal from the bag. ShowChosen drops the last
 * seal and calls UpdateEquipInfo, which decides whether the piece can be raised and lets
 * ShowMaterial draw the preview. ChooseMaterial lists the seals that fit, and picking one runs
 * UpdateEquipInfo again with _selectItem set. ShowMaterial also derives _curSuitId, which OnOk
 * sends; while it is 0, OnOk shows where to find a seal instead. Success is reported by
 * SynthesisMode, and a change of the worn pieces redraws the page.
 */
namespace Realm.Game.Modules.Strengthening.Pieces;

/// <summary>A seal raises the quality of a worn piece: it joins a better suit.</summary>
public sealed class upQualityView : PiecePage<upQualityView>
{
    /// <summary>
    /// Compared with the type of a suit, not with the colour of the piece. A piece without a suit
    /// has no type and so never counts as being at the top.
    /// </summary>
    const int TopQuality = 3;
    const byte QualityResult = 3;
    const string Success = "10065";

    static readonly Vector3 Aside = new(-8, 100, 0), Alone = new(157, 100, 0);

    public override int panelID => Function.EquipQuality;

    [Child("btn_rule")]                 Button btn_rule;
    [Child("nowIcon")]                  ItemContainer nowIcon;
    [Child("nowIcon/pos")]              UISprite nowIconPos;
    [Child("nowIcon/name")]             UILabel nowName;
    [Child("icon")]                     ItemContainer nextIcon;
    [Child("icon/pos")]                 UISprite nextIconPos;
    [Child("icon/name")]                UILabel nextName;
    [Child("icon/attr")]                AttributeList nextGain;
    [Child("material")]                 ItemContainer materialIcon;
    [Child("material/lab_name")]        UILabel materialItemName;
    [Child("material/hhhd")]            SceneObject materialDot;
    [Child("material/add")]             Button btn_addMaterial;
    [Child("btn_ok")]                   Button btn_ok;
    [Child("noCanUp")]                  UILabel lab_noCanUp;
    [Child("peak")]                     SceneObject peak;
    [Child("itemList")]                 SceneObject go_itemList;
    [Child("itemList/scrollview/grid")] UIGrid gri_items;
    [Child("itemList/btn_close")]       Button closeList;

    PGoods? _curPoods => Chosen;
    /// <summary>The chosen seal.</summary>
    PGoods? _selectItem;
    /// <summary>
    /// The suit that the chosen seal leads to, 0 while there is none. ShowMaterial sets it on each
    /// redraw, so it cannot outlive the seal or the piece it was found for.
    /// </summary>
    uint _curSuitId;

    protected override string SetWord => "upQualityView_200";
    protected override Dictionary<byte, bool> Dots => Growth.UpQualityHHHd;

    /// <summary>
    /// The trans of a piece is the id of its suit; without a matching row the result is null.
    /// </summary>
    static SysEquipSuit? SuitOf(PGoods piece) => BaseDataMgr.instance.GetDataById<SysEquipSuit>(piece.trans);

    /// <summary>The colours of pieces that can be raised stand in the first row.</summary>
    static SysEquipSuit? _EquipSuitVo => BaseDataMgr.instance.GetItem<SysEquipSuit>(row => row.id != 0);

    public override void Init()
    {
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(panelID);
        (btn_addMaterial.onClick, btn_ok.onClick) = (_ => ChooseMaterial(), _ => OnOk());
        closeList.onClick = _ => go_itemList.Active = false;
        go_itemList.ClosesOnEscape(() => go_itemList.Active = false);
    }

    public override void RegisterUpdateHandler()
    {
        // Unlike the pages that use up spare pieces, this one does not follow changes of the bag:
        // the seals are looked up when the list is opened.
        Listen(RoleMode.Instance, GoodsDataUpdated);
        Listen(SynthesisMode.Instance, GoodsDataUpdated);
        Listen(Growth, GoodsDataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        go_itemList.Active = false;
        createEquiptTog();
    }

    void GoodsDataUpdated(object sender, int code)
    {
        switch (sender)
        {
            case RoleMode when code == RoleMode.UPDATE_EQUIP:
                UpdatePosList(false);
                UpdateHHHd();
                break;
            case SynthesisMode when code == SynthesisMode.UPDATE_UPQUALITYSUCCESFUL: ShowResult(QualityResult, Success); break;
            case AlchemyMode: UpdateHHHd(); break;
        }
    }

    /// <summary>The tabs lose their dots at the first change, until the page opens again.</summary>
    protected override void UpdateHHHd()
    {
        foreach (var dot in EquiptToghhhd.Values) dot.Active = false;
    }

    // ---- the piece

    protected override bool HasDot(PGoods piece) => Growth.CheckUpQualityTip(curSet, piece);

    protected override void ShowChosen()
    {
        // The seal was picked for the piece shown before, so both it and the open list are dropped
        // before anything is drawn.
        _selectItem = null;
        go_itemList.Active = false;
        // The dot on the material belongs to the first look at a piece. Once a seal is picked,
        // Choose passes false and the dot goes out.
        UpdateEquipInfo(ChosenHasDot);
    }

    void UpdateEquipInfo(bool showtips)
    {
        bool canGoUp = false, isTop = false;
        lab_noCanUp.text = "";
        nowIcon.Show(_curPoods);
        nowIconPos.spriteName = _curPoods == null ? "pos" + equipPos : "";
        nowName.text = _curPoods == null ? Word("upQualityView_300") : NameOf(_curPoods);
        if (_curPoods?.EquipRow is { } vo)
        {
            isTop = SuitOf(_curPoods)?.type >= TopQuality;
            // Only the first and the last colour of the row count, both included: with 5 and 7 at
            // the ends, a piece of colour 6 qualifies and one of colour 4 does not. A missing or
            // empty row lets no piece through.
            canGoUp = !isTop && _EquipSuitVo?.color_front is [var lowest, ..] range && vo.color >= lowest && vo.color <= range[^1];
            // The text tells a piece at its top from one whose colour does not qualify. With no
            // piece in the slot it stays empty, as set above.
            lab_noCanUp.text = canGoUp ? "" : Word(isTop ? "upQualityView_600" : "upQualityView_700");
        }
        peak.Active = isTop;
        setItemInfo(canGoUp);
        ShowMaterial(canGoUp, showtips);
    }

    void setItemInfo(bool canGoUp)
    {
        nextIcon.Owner.Active = materialIcon.Owner.Active = btn_ok.Owner.Active = canGoUp;
        nowIcon.Owner.LocalPosition = canGoUp ? Aside : Alone;
    }

    void ShowMaterial(bool canGoUp, bool showtips)
    {
        // The suit is found by the goods id of the seal. If no suit names that seal, everything
        // below behaves as if none had been picked.
        var target = canGoUp && _selectItem is { } seal
            ? BaseDataMgr.instance.GetItem<SysEquipSuit>(row => row.item_id == seal.goodsId) : null;
        _curSuitId = target?.id ?? 0;
        // The preview is a copy with another suit; setting trans on the worn piece itself would
        // change what the player is wearing before the server has agreed.
        var raised = target == null ? null : _curPoods!.ShallowCopy();
        raised?.trans = target!.id;
        nextIcon.Show(raised);
        nextIconPos.spriteName = raised == null ? "pos" + equipPos : "";
        nextName.text = raised == null ? Word("upQualityView_400") : NameOf(raised);
        nextGain.Show(target?.attribute);
        materialIcon.Show(target == null ? null : _selectItem);
        materialDot.Active = showtips;
        materialItemName.text = target == null ? Word("upQualityView_500")
            : GoodsConst.GetGoods16Color(_selectItem!.goodsId) + GoodsConst.GetGoodsName(_selectItem.goodsId);
        // The button to add a seal gives way once one is in place.
        btn_addMaterial.Owner.Active = target == null;
    }

    // ---- its seal

    void ChooseMaterial()
    {
        if (_curPoods?.EquipRow is not { } vo)
        {
            MessageManager.Show(Word("upQualityView_100"));
            return;
        }
        // One entry for each suit open to the piece, except the one it has. Suits whose seal is
        // not in the bag yield null and are dropped by OfType.
        List<PGoods> seals = [.. Growth.SuitsFor(vo).Where(suit => suit.id != _curPoods.trans)
            .Select(suit => GoodsMode.Instance.GetPGoodsByGoodsId(suit.item_id)).OfType<PGoods>()];
        // Without a seal the list stays closed and its source is shown. The cells are filled even
        // then, which empties them of earlier seals.
        if (seals.Count == 0) ShowSource(vo);
        go_itemList.Active = seals.Count > 0;
        gri_items.Fill<SealCell, PGoods>(seals, Choose);

        void Choose(PGoods seal)
        {
            go_itemList.Active = false;
            // Set before UpdateEquipInfo, which reads it to find the target suit.
            _selectItem = seal;
            UpdateEquipInfo(false);
        }
    }

    /// <summary>Tells where the seal for the next step is to be had.</summary>
    void ShowSource(SysEquipVo vo)
    {
        // Asks for the next step: type 1 leads to 2 and 2 to 3, while a piece without a suit
        // starts at 1. If no suit of that type is open to the piece, nothing opens.
        int wanted = SuitOf(_curPoods!)?.type switch { 1 => 2, 2 => 3, _ => 1 };
        if (Growth.SuitsFor(vo).FirstOrDefault(suit => suit.type == wanted) is { } next)
            GoodsGuideToGetView.Instance.OpenTheView(next.item_id);
    }

    public override void OnReturn() => btn_ok.PressByKey();

    void OnOk()
    {
        if (IsBusy || _curPoods?.EquipRow is not { } vo) return;
        // Kept before the request, as the piece may have changed by the time ShowResult is called.
        oldPgoods = _curPoods.ShallowCopy();
        // A press without a seal is not an error: it leads to the source of the seal needed next.
        if (_curSuitId != 0) SynthesisControl.Instance.requestUpColor(_curPoods.id, _curSuitId);
        else ShowSource(vo);
    }

    sealed class SealCell : UIEntry<PGoods>
    {
        [Child("item")]     ItemContainer item;
        [Child("lab_name")] UILabel lab_name;

        protected override void Show()
        {
            item.Show(data);
            // Follows Show, and leaves the icon without a click of its own; the choice belongs to
            // the whole cell, for which Fill was given Choose.
            item.SetClickEventViable(false);
            lab_name.text = GoodsConst.GetGoods16Color(data.goodsId) + GoodsConst.GetGoodsName(data.goodsId);
        }
    }
}
