/*
 * Shows one record of goods, as an item or as a piece of equipment, with the buttons that fit it.
 * The long OpenView stores the record and the place, then opens the window; HandleAfterOpenView
 * leads to showGoodsDetail, which writes the texts, and Arrange and PlaceWindow then size and
 * place the window by them. Clicks send requests through GoodsMode, Equip1Control or GoodsSellView
 * and do not change the record. The bag's answers come back through Follow and Forget, which
 * refresh or close the window.
 */
using System.Text;
using Realm.Engine.Ui;

namespace Realm.Game.Modules.Bag;

/// <summary>One thing explained: what it is, what it does, and what can be done with it. It stands beside the cell that was tapped.</summary>
public sealed class GoodsDetailView : BaseView<GoodsDetailView>
{
    const float Width = 372, CellHalf = 48, Gap = 14;

    public override string url => "UI/Bag/GoodsDetailView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;
    public override bool waiting => false;

    [Child("bg")]                        UISprite bg;
    [Child("head")]                      UISprite head;
    [Child("item")]                      ItemContainer item;
    [Child("background/lblGoodsName")]   UILabel lblGoodsName;
    [Child("background/lblGoodsType")]   UILabel lblGoodsType;
    [Child("background/lblGoodsLvL")]    UILabel lblGoodsLvL;
    [Child("body/power")]                UILabel power;
    [Child("body/attr")]                 UILabel attr;
    [Child("body/attrValue")]            UILabel attrValue;
    [Child("body/lblUseTip")]            UILabel lblUseTip;
    [Child("background/Grid")]           UIGrid buttons;
    [Child("background/Grid/btn_use")]   Button btnUse;
    [Child("background/Grid/btn_wear")]  Button btnWear;
    [Child("background/Grid/btn_unuse")] Button btn_unuse;
    [Child("background/Grid/btn_sell")]  Button btnSell;
    [Child("close")]                     Button closeButton;

    static readonly Color32 Missing = new(255, 140, 140);

    /// <summary>
    /// The record on show. Follow swaps it for the newer one with the same id, so click handlers
    /// read it anew instead of keeping an old copy.
    /// </summary>
    PGoods? cureentGoods;
    bool isNoBag, isSource;
    Vector3 pos, localPos;

    /// <summary>What a link or a list shows.</summary>
    public override void OpenView(object? param)
    {
        if (param is PGoods goods) OpenView(Vector3.Zero, goods, isNoBag: true);
    }

    /// <param name="pos">Of the cell that was tapped, in the world; none puts the window in the middle.</param>
    /// <param name="goods">None: the one that was chosen in the bag.</param>
    /// <param name="isNoBag">It is only shown: nothing can be done with it.</param>
    /// <param name="isSource">Another window closes it.</param>
    public void OpenView(Vector3 pos, PGoods? goods, bool isGuideCompound = false, bool isNoBag = false, bool isSource = false, bool showAccess = true,
        float x = 0, float y = 0, bool IsAutoMoveUI = true)
    {
        cureentGoods = goods ?? GoodsView.Instance.currentGoods;
        if (cureentGoods == null) return;
        (this.pos, this.isNoBag, this.isSource, localPos) = (pos, isNoBag, isSource, new(x, y, 0));
        // The fields must be set by now, as HandleAfterOpenView and PlaceWindow read them.
        OpenView();
    }

    public override void Init()
    {
        closeButton.onClick += OnClickClose;
        btnUse.onClick = OnClickUse;
        btnWear.onClick = OnClickWear;
        btn_unuse.onClick = OnClickTakeOff;
        btnSell.onClick = OnClickSell;
        buttons.arrangement = GridArrangement.HorizontalCentered;
        buttons.Owner.LocalPosition = buttons.Owner.LocalPosition with { X = 0 };
    }

    public override void HandleAfterOpenView()
    {
        closeButton.Owner.Active = !isSource;
        if (cureentGoods != null) showGoodsDetail(cureentGoods);
    }

    public void showGoodsDetail(PGoods goods)
    {
        item.initContainer().setTipsActive(false);
        item.setGoods(goods.goodsId, goods.id);
        item.GoodsInfo = goods;
        item.updateGoodsSprite();
        item.setItemCount(Math.Max(1u, goods.count));
        // Both ways return the colour for the head. An id in neither table leaves the head and the
        // layout untouched.
        int color;
        if (BaseDataMgr.instance.getEquipVo(goods.goodsId) is { } equip) color = ShowEquip(goods, equip);
        else if (BaseDataMgr.instance.getGoodsVo(goods.goodsId) is { } vo) color = ShowItem(goods, vo);
        else return;
        head.color = GoodsConst.GetColor(color);
        // This comes last, because the heights are measured from the texts just written.
        Arrange();
    }

    int ShowItem(PGoods goods, SysItemVo vo)
    {
        lblGoodsName.text = ColorUtils.GetGoodsColorName(vo);
        lblGoodsType.text = LanguageManager.GetWord(vo.can_use ? "GoodsDetailView_3000" : "GoodsDetailView_3100");
        ShowLevel(vo.lvl);
        power.text = "";
        ShowAttributes(StringUtils.GetArrayStringToInt2(vo.attr).Select(pair => Array.ConvertAll(pair, number => (uint)number)));
        lblUseTip.text = vo.desc;
        // A record that GoodsMode does not hold, such as one from a link, gets no buttons even if
        // isNoBag is false.
        bool mine = !isNoBag && GoodsMode.Instance.GetPGoodsById(goods.id) != null;
        ShowButtons(use: mine && vo.can_use, sell: mine && vo.can_sell);
        return vo.color;
    }

    int ShowEquip(PGoods goods, SysEquipVo equip)
    {
        lblGoodsName.text = ColorUtils.GetEquipColor(equip.color, equip.name);
        string place = GoodsConst.GetEquipPosName(equip.pos);
        // Job 0 means that the piece is bound to no job, so only its place is named.
        lblGoodsType.text = equip.job == 0 ? place : $"{place} · {PlayerConst.getJobNameById(equip.job)}";
        lblGoodsType.color = VoUtils.IsJobCanEquip(equip) ? ColorConst.WHITE_COLOR : Missing;
        ShowLevel(equip.lvl);
        var worn = RoleMode.Instance.getEquipByPos((uint)equip.pos, equip.transfer);
        bool isWorn = worn != null && worn.id == goods.id;
        // A piece that is worn itself is not compared with itself: worn is passed as null, and
        // isWorn keeps the gain from being shown.
        ShowPower(goods, isWorn ? null : worn, isWorn);
        ShowAttributes(equip.attribute);
        lblUseTip.text = equip.desc;
        bool inBag = !isNoBag && GoodsMode.Instance.GetPGoodsById(goods.id) != null;
        ShowButtons(wear: inBag && VoUtils.IsJobCanEquip(equip), takeOff: isWorn && !isNoBag, sell: inBag);
        return equip.color;
    }

    void ShowLevel(int level)
    {
        // Level 0 or 1 is no requirement worth a line. For level 30 a player of level 25 sees the
        // text in the Missing colour.
        lblGoodsLvL.text = level > 1 ? Word("GoodsDetailView_3200", level) : "";
        lblGoodsLvL.color = MeVo.instance.Level < level ? Missing : ColorConst.WHITE_COLOR;
    }

    /// <summary>With what the player would gain or lose by putting the piece on.</summary>
    void ShowPower(PGoods goods, PGoods? worn, bool isWorn)
    {
        // Signed, so that a loss can be told: 1200 against a worn 1500 gives −300, written in red.
        // With nothing worn the whole power counts as gain.
        long own = Power(goods), gain = own - Power(worn);
        string text = own == 0 ? "" : Word("GoodsDetailView_Power", own);
        power.text = own == 0 || isWorn || isNoBag || gain == 0 ? text : text + (gain > 0 ? $"  [7BE08F]+{gain}[-]" : $"  [FF8C8C]−{-gain}[-]");

        static long Power(PGoods? goods) => goods?.equip is [var piece, ..] ? piece.fightPoint : 0;
    }

    void ShowAttributes(IEnumerable<uint[]> attributes)
    {
        var (names, values) = (new StringBuilder(), new StringBuilder());
        foreach (var pair in attributes)
        {
            // A pair that is too short is skipped in both columns; names and values are separate
            // labels and must keep the same number of lines.
            if (pair is not [var id, var value, ..]) continue;
            if (names.Length > 0) (_, _) = (names.Append('\n'), values.Append('\n'));
            names.Append(VoUtils.GetRoleAttr((int)id));
            values.Append('+').Append(VoUtils.GetAttr(value, (PropertyConst)id));
        }
        (attr.text, attrValue.text) = (names.ToString(), values.ToString());
    }

    void ShowButtons(bool use = false, bool wear = false, bool takeOff = false, bool sell = false)
    {
        btnUse.SetActive(use);
        btnWear.SetActive(wear);
        btn_unuse.SetActive(takeOff);
        btnSell.SetActive(sell);
        buttons.Reposition();
    }

    /// <summary>The lines follow each other, and the window is as high as they are.</summary>
    void Arrange()
    {
        float at = power.Owner.LocalPosition.Y;
        if (power.text != "") at -= power.printedSize.Y + 8;
        foreach (var line in (ReadOnlySpan<UILabel>)[attr, attrValue]) line.Owner.LocalPosition = line.Owner.LocalPosition with { Y = at };
        if (attr.text != "") at -= attr.printedSize.Y + 10;
        lblUseTip.Owner.LocalPosition = lblUseTip.Owner.LocalPosition with { Y = at };
        at -= lblUseTip.printedSize.Y + 18;
        if (buttons.Owner.Children.Any(button => button.Active))
        {
            buttons.Owner.LocalPosition = buttons.Owner.LocalPosition with { Y = at - 24 };
            at -= 64;
        }
        // The background hangs from its top edge, so its height is the way from there down to the
        // last line: from 0 to −320 makes 320.
        bg.height = (int)(bg.Owner.LocalPosition.Y - at);
        PlaceWindow(bg.height);
    }

    /// <summary>Beside the cell, on the side with more room, and wholly on the screen.</summary>
    void PlaceWindow(float height)
    {
        if (gameObject is not { } window) return;
        var place = localPos;
        // A place given by x and y goes before the cell. With neither, place stays zero and the
        // window lands in the middle.
        if (place == Vector3.Zero && pos != Vector3.Zero && window.Parent is { } parent)
        {
            place = parent.ToLocal(pos);
            // The offset is 48 + 14 + 186 = 248: a cell at X 200 lies right of the middle, so the
            // window's centre goes to −48. The next line sets the window's top level with the
            // cell's top.
            place.X += (place.X > 0 ? -1 : 1) * (CellHalf + Gap + Width / 2);
            place.Y += CellHalf - height / 2;
        }
        // How far the centre may move: a screen 1280 wide gives (1280 − 372) / 2 − 14 = 440. A
        // window larger than the screen would give a negative limit, on which Clamp throws, hence
        // the zero.
        float x = Math.Max(0, (UIRoot.Width - Width) / 2 - Gap), y = Math.Max(0, (UIRoot.Height - height) / 2 - Gap);
        // The layout's middle is the middle of its full height.
        float shift = height / 2 - bg.Owner.LocalPosition.Y;
        // The limits hold for the visible middle, and shift is added after them. With a height of
        // 400 and the background's top at 300 it is −100, which brings that top to 200 above the
        // place.
        window.LocalPosition = new(Math.Clamp(place.X, -x, x), Math.Clamp(place.Y, -y, y) + shift, 0);
    }

    // ---- what can be done

    void OnClickUse(SceneObject sender)
    {
        if (cureentGoods is not { } goods || BaseDataMgr.instance.getGoodsVo(goods.goodsId) is not { } vo) return;
        // A max_use of 0 sets no limit; with 10, a stack of 25 offers 10.
        int count = vo.max_use != 0 ? (int)Math.Min(vo.max_use, goods.count) : goods.count;
        // The window stays open here; Follow or Forget updates or closes it when the server's
        // answer comes.
        GoodsMode.Instance.UseGoods(goods, count, false, 0, btnUse, null, pos);
    }

    void OnClickWear(SceneObject sender)
    {
        if (cureentGoods is not { } goods || BaseDataMgr.instance.getEquipVo(goods.goodsId) is not { } equip) return;
        // The wear button depends on the job alone, so the level is checked here, and the window
        // stays open after a refusal.
        if (MeVo.instance.Level < equip.lvl)
        {
            MessageManager.ShowError(Word("GoodsDetailView_500", equip.lvl));
            return;
        }
        Equip1Control.Instance.requestTakeOnEquip(goods, GoodsMode.GOODS_REPOS, RoleMode.Instance.curSet, true);
        CloseView();
    }

    void OnClickTakeOff(SceneObject sender)
    {
        if (cureentGoods is { } goods) Equip1Control.Instance.requestTakeOffEquip(goods.id, RoleMode.Instance.curSet);
        CloseView();
    }

    void OnClickSell(SceneObject sender)
    {
        if (cureentGoods is not { } goods) return;
        // GoodsSellView opens without an argument, so the choice is left in GoodsView. The
        // question for equipment keeps its own goods and still works after this window has closed.
        GoodsView.Instance.currentGoods = goods;
        // There is one of each piece, and no list of prices.
        if (GoodsConst.IsEquip(goods.goodsId))
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("GoodsDetailView_SellEquip", GoodsConst.GetItemName(goods.goodsId, true)),
                "OK_CANCEL", () => GoodsSellView.Sell(goods.id, 1));
        else GoodsSellView.Instance.OpenView();
        CloseView();
    }

    // ---- what the bag hears of it

    public void Follow(List<PGoods> changed)
    {
        if (!IsOpened || cureentGoods is not { } shown || changed.Find(goods => goods.id == shown.id) is not { } now) return;
        if (GoodsView.Instance.IsOpened) GoodsView.Instance.currentGoods = now;
        cureentGoods = now;
        // A record that has run out closes the window. If the window has no object yet, the new
        // record is only kept, and HandleAfterOpenView shows it later.
        if (now.count == 0) CloseView();
        else if (gameObject != null) showGoodsDetail(now);
    }

    public void Forget(List<uint> ids)
    {
        if (IsOpened && cureentGoods is { } shown && ids.Contains(shown.id)) CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        GoodsMode.Instance.mergeGoodsId = 0;
        base.HandleBeforeCloseView();
    }
}
