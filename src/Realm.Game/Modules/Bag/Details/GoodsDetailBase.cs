/*
 * Shows one item in a card with its text, sources and buttons, and beside it a preview if the item
 * has one. A derived window calls Open, which picks the goods, stores the request in fields and
 * only then calls OpenView, because HandleAfterOpenView reads those fields back. That method
 * places the window, fills it through showGoodsDetail and sizes it through Arrange.
 * showGoodsDetail can run again while the window is open, when the stack changes, and so first
 * resets what depends on the stack. HandleBeforeCloseView puts the flags, the place and the use
 * counts back and empties the preview.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Bag.Details;

/// <summary>One item explained: what it is, what it grants, where it is found and what can be done with it.</summary>
public abstract partial class GoodsDetailBase<T> : BaseView<T> where T : class, new()
{
    /// <summary>The edges of what is drawn, seen from the window's own place, which lies to the right of it.</summary>
    const float PreviewLeft = -866, CardLeft = -534, CardRight = -154, ScreenMargin = 8;
    /// <summary>
    /// Added to the x that a caller chose if a preview is shown and IsAutoMoveUI is set, since the
    /// preview takes up room on the left.
    /// </summary>
    const float PreviewShift = 180;
    /// <summary>
    /// Arrange adds these up. Without sources and buttons the fixed part is 128 + 2 * 16 = 160,
    /// which leaves the text between 56 and 620 - 160 = 460.
    /// </summary>
    const int MostHeight = 620, PreviewHeight = 440, HeadHeight = 128, LeastTextHeight = 56, SourcesHeight = 124, Padding = 16;

    public override string url => "UI/Bag/GoodsDetailView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;
    public override bool waiting => false;
    public override bool CanCloseByMask => true;

    [Child("mask")]                         SceneObject mask;
    [Child("ImageView")]                    SceneObject preview;
    [Child("bg")]                           UISprite background;
    [Child("Box")]                          UISprite Bg_Box;
    [Child("Floor")]                        UISprite Bg_Floor;
    [Child("Floor/glow")]                   EffectSlot TipsEffect;
    [Child("background/frame")]             UISprite frame;
    [Child("background/sprite_icon")]       UISprite ItemIcon;
    [Child("background/num")]               UILabel lblCount;
    [Child("background/bind")]              UILabel bind;
    [Child("background/lblGoodsName")]      UILabel lblGoodsName;
    [Child("background/lblGoodsType")]      UILabel lblGoodsType;
    [Child("background/lblGoodsType/desc")] UILabel lblGoodsTypeDesc;
    [Child("background/lblGoodsLvL")]       UILabel lblGoodsLvL;
    [Child("background/list/sv_")]          UIScrollView sv_;
    [Child("background/list/sv__bar")]      UISprite scrollTrack;
    [Child(Text)]                           UITable tab_;
    [Child("close")]                        Button closeButton;

    readonly GoodsDetailImageView ImageView = new();

    /// <summary>What is shown.</summary>
    public PGoods? cureentGoods;
    /// <summary>
    /// The table row of cureentGoods, looked up in Open. It can be null, and then showGoodsDetail
    /// skips ShowItem.
    /// </summary>
    SysItemVo? sysItemVo;
    bool isNoBag, isSource, isMoveUI, IsAutoMoveUI, showsPreview;
    Vector3 localPos;
    protected Vector3 pos;
    protected bool canAuction, isShowPreview, isDisPlay;

    // ---- in what the two windows differ

    protected abstract DetailTexts Texts { get; }
    protected virtual bool OffersBatch => true;
    /// <summary>
    /// If true, Place uses x 150 instead of -40 beside the sources of goods for which NeedsWideRoom
    /// holds.
    /// </summary>
    protected virtual bool MakesRoomForPreview => false;
    protected virtual bool HidesSealedSources => false;
    protected virtual bool OffersSale(SysItemVo item) => item.can_sell;
    protected abstract void GoToSynthesis(SysItemVo item);

    // ---- opening

    /// <summary>Goods that no table knows open nothing.</summary>
    protected void Open(PGoods? goods, bool isNoBag, bool isSource, Vector3 localPos, bool IsAutoMoveUI)
    {
        // Goods given by the caller win over those chosen in the bag; with neither there is
        // nothing to open.
        if ((goods ?? GoodsView.Instance.currentGoods) is not { } shown || GoodsConst.GetGoodsName(shown.goodsId).Length == 0) return;
        // Equipment goes to its own window. Returning before the fields are written leaves the
        // state of this one as it was.
        if (GoodsConst.IsEquip(shown.goodsId))
        {
            EquiptTipsView.Instance.OpenViewById(shown.goodsId, EquiptTipsState.NoBtns, PopupRule.A_AutoRule, 0, 0, null, isSource);
            return;
        }
        (cureentGoods, isMoveUI, canAuction) = (shown, goods != null, shown.canAuction != 0);
        (this.isNoBag, this.isSource, this.localPos, this.IsAutoMoveUI) = (isNoBag, isSource, localPos, IsAutoMoveUI);
        sysItemVo = BaseDataMgr.instance.getGoodsVo(shown.goodsId);
        (voList, OutPutGoodsid) = (GetGoodsData(shown.goodsId), shown.goodsId);
        OpenView();
    }

    public override void Init()
    {
        ImageView.buildView(preview);
        closeButton.onClick += OnClickClose;
        InitButtons();
        btn_OutPut.onClick = OnOutPut;
        outputView.Active = false;
    }

    public override void AfterInit()
    {
        base.AfterInit();
        btnShow.SetActive(false);
        btn_output.SetActive(false);
    }

    public override void HandleAfterOpenView()
    {
        // Null if the window was opened without Open having chosen any goods.
        if (cureentGoods is not { } goods)
        {
            CloseView();
            return;
        }
        access.Active = go_lblMerge.Active = false;
        closeButton.SetActive(!isSource);
        // Beside the bag the next cell can be clicked at once; anywhere else a click beside the detail puts it away.
        mask.Active = isNoBag && !isSource;
        // Settled before Place and Arrange, which both read it: a preview extends the window to
        // the left and gives the card a least height.
        showsPreview = sysItemVo != null && GoodsMode.Instance.IsShowImage(sysItemVo);
        if (showsPreview) ImageView.Show(sysItemVo!);
        else ImageView.Hide();
        Place(goods);
        showGoodsDetail(goods);
        UpdateAuctionTime();
        setAccessTo();
        setSuitItemInfo();
        ShowGoodsAttr();
        updateUseInfo();
        sv_._Reset_(Vector3.Zero);
        // Measured again, because showGoodsDetail has already arranged the card as it stood before
        // the calls that follow it here.
        Arrange();
        UpdateItemFloorAndBox();
    }

    /// <summary>
    /// The first case that holds decides: beside the sources, where the caller said, for goods the
    /// caller passed, or for those chosen in the bag. A localPos of zero counts as none given, so a
    /// caller cannot ask for exactly that place.
    /// </summary>
    void Place(PGoods goods)
    {
        Vector3 place = isSource ? new(MakesRoomForPreview && GoodsGuideToGetView.NeedsWideRoom(goods.goodsId) ? 150 : -40, 30, 0)
            : localPos != Vector3.Zero ? localPos + new Vector3(showsPreview && IsAutoMoveUI ? PreviewShift : 0, 0, 0)
            : isMoveUI ? new(showsPreview ? 435 : 300, 0, 0)
            : new(showsPreview ? 375 : 150, 60, 0);
        float edge = UIRoot.Width / 2 - ScreenMargin;
        // Keeps the drawn edges 8 inside the screen. With a width of 1280 edge is 632, so x stays
        // between -632 + 534 = -98 and 632 + 154 = 786; with a preview the lower bound is -632 +
        // 866 = 234. The right edge is applied last and wins if both cannot hold.
        place.X = Math.Min(Math.Max(place.X, -edge - (showsPreview ? PreviewLeft : CardLeft)), edge - CardRight);
        // Its z says which window lies over which.
        gameObject!.LocalPosition = place with { Z = gameObject.LocalPosition.Z };
    }

    /// <summary>Text, sources and buttons follow each other, and the card is as high as they are. A long text scrolls.</summary>
    void Arrange()
    {
        // The table must lay out its rows before its size is read below.
        tab_.RepositionAll();
        btnparent.Reposition();
        // Two buttons to a line, rounded up: 3 buttons take 2 lines, none take 0.
        int buttonLines = (UIWidgetContainer.GetActiveChildrenCount(btnparent.Owner) + 1) / 2;
        int sourcesHeight = AccessTo.Active ? SourcesHeight : 0;
        int fixedHeight = HeadHeight + sourcesHeight + (int)(buttonLines * btnparent.cellHeight) + 2 * Padding;
        // With a preview the whole card is at least 440 high, so a fixedHeight of 160 gives the
        // text at least 280.
        int least = showsPreview ? Math.Max(LeastTextHeight, PreviewHeight - fixedHeight) : LeastTextHeight;
        // The + 1 makes up for the fraction that the cast drops. Math.Clamp throws if the least
        // exceeds the most, so fixedHeight must not pass 620 - 56 = 564.
        int textHeight = Math.Clamp((int)tab_.size.Y + 1, least, MostHeight - fixedHeight);

        sv_.SetViewHeight(textHeight);
        scrollTrack.height = textHeight;
        background.height = Bg_Box.height = fixedHeight + textHeight;

        // The y just under the text, counted down from a top at 310. A text of 56 gives 310 - 128
        // - 56 - 16 = 110; the sources are then centred on 110 - 62 = 48, and the first button
        // line begins under them, or at 110 if they are hidden.
        float below = MostHeight / 2f - HeadHeight - textHeight - Padding;
        AccessTo.LocalPosition = AccessTo.LocalPosition with { Y = below - SourcesHeight / 2f };
        btnparent.Owner.LocalPosition = new(0, below - sourcesHeight - btnparent.cellHeight / 2, 0);
    }

    /// <summary>
    /// The colour comes from OutPutGoodsid, which Open sets. An effect id of 0 switches the glow
    /// off.
    /// </summary>
    void UpdateItemFloorAndBox()
    {
        int color = GoodsConst.GetGoodsColorInt(OutPutGoodsid), effect = GoodsConst.GetTipsEffectId(color);
        Bg_Floor.SetCommon(GoodsConst.GetTipsFloor(color));
        Bg_Box.SetCommon(GoodsConst.GetTipsBox(color, false));
        frame.SetCommon(UIUtils.getItemRoundFrameBg(color));
        TipsEffect.Show(effect.ToString(), effect != 0);
    }

    // ---- name, kind and level

    /// <summary>All that depends on the stack.</summary>
    public void showGoodsDetail(PGoods goods)
    {
        (combimeGoodId, currentUseCount, curCanUseMaxCount, _IsMerge, CanMerge) = (0, 1, 1, false, false);
        bind.Owner.Active = false;
        // Blank if the id is 0 or the count is below 2; larger counts are grouped by thousands.
        lblCount.text = goods.id != 0 && goods.count > 1 ? $"{goods.count:#,0}" : "";
        if (sysItemVo is { } item) ShowItem(goods, item);
        Arrange();
    }

    void ShowItem(PGoods goods, SysItemVo item)
    {
        // A box with a content for each job wears the icon of what it holds for the player's job,
        // or its own if that item has no row. The name still comes from the box.
        var pictured = item.Kind == ItemKind.JobBox ? BaseDataMgr.instance.getGoodsVo(ForMyJob(item)) : null;
        ItemIcon.SetItemIcon((pictured ?? item).icon);
        lblGoodsName.text = ColorUtils.GetGoodsColorName(item);
        if (item.Kind == ItemKind.SuitToken) ShowType(Texts.SuitJob, PlayerConst.getJobNameById(item.job), item.job == MeVo.instance.job);
        else if (item.Kind == ItemKind.JobBox) ShowType(Texts.BoxJob, PlayerConst.getJobNameById(MeVo.instance.job));
        else ShowType(Texts.Type, Word(item.type == (int)GoodsType.GiftBag ? Texts.Box : Texts.Item));
        ShowLevel(item.lvl);
        bool isSpent = ShowDescription(goods, item);
        // Null or a length of 1 or less counts as nothing to display.
        isDisPlay = item.display is { Length: > 1 };
        isShowPreview = GoodsConst.isShowPreview(goods.goodsId);
        ShowPrice(item);
        // Not asked for a spent item. showGoodsDetail has reset the merge fields, so none is left
        // over from the item before.
        if (!isSpent) CheckIsMerge(goods);
        CountUses(goods, item);
        ShowButtons(goods, item);
    }

    /// <summary>What a box for every job holds for the player's.</summary>
    static uint ForMyJob(SysItemVo box) => TableNumbers.FirstOfRow(box.other, MeVo.instance.job - 1);

    /// <summary>
    /// ShowItem passes false for a suit token of another job, whose job name then turns red.
    /// </summary>
    void ShowType(string captionKey, string type, bool fits = true)
    {
        (lblGoodsTypeDesc.text, lblGoodsType.text) = (Word(captionKey), type);
        lblGoodsType.color = fits ? Color32.White : new(232, 18, 3);
    }

    /// <summary>
    /// A level equal to the player's is still white: an item of level 30 turns bad at 29, not at
    /// 30.
    /// </summary>
    void ShowLevel(int level)
    {
        lblGoodsLvL.text = level + Word(Texts.Level);
        lblGoodsLvL.color = Layouts.Color(MeVo.instance.Level < level ? "bad" : "white");
    }

    // ---- closing

    /// <summary>Beside the sources it has no close button: the two are one window to the player.</summary>
    public override void OnEscape()
    {
        // The sources window handles the key while it is open; once it is closed this window
        // handles it alone.
        if (isSource && GoodsGuideToGetView.Instance.IsOpened) GoodsGuideToGetView.Instance.OnEscape();
        else base.OnEscape();
    }

    /// <summary>
    /// The goods and their table row are kept; only flags, place and counts return to their
    /// defaults. The preview is emptied before the base class closes the view.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (isMoveUI, isSource, pos) = (false, false, Vector3.Zero);
        (combimeGoodId, curCanUseMaxCount, currentUseCount) = (0, 1, 1);
        GoodsMode.Instance.mergeGoodsId = 0;
        ImageView.Clear();
        base.HandleBeforeCloseView();
    }
}
