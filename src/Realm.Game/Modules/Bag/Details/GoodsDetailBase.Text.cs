/*
 * Writes the scrolling text of the window: description and expiry, price, auction time, suit,
 * further sections, and what wings and mounts have been fed. The blocks do not depend on each
 * other; they read the item from sysItemVo, cureentGoods or OutPutGoodsid, or get it as an
 * argument. Only the auction time changes by itself, driven by Update, and when it runs out it has
 * the whole detail shown anew through showGoodsDetail.
 */
namespace Realm.Game.Modules.Bag.Details;

// The blocks of the text that scrolls. Each hides itself when the item has nothing for it.
public abstract partial class GoodsDetailBase<T>
{
    const string Text = "background/list/sv_/tab_", SuitColor = "[d248fa]", PriceColor = "[9d7354]";
    const int SecondsOfDay = 86400, SpentOnExpiry = 2;
    const uint WingAptitude = 100302, WingGrowth = 100303, MountAptitude = 100403, MountGrowth = 100404;

    [Child(Text + "/go_desc/lblUseTip")]         UILabel lblUseTip;
    [Child(Text + "/go_fare")]                   SceneObject go_fare;
    [Child(Text + "/go_fare/lab_fare")]          UILabel labfare;
    [Child(Text + "/go_lblMerge")]               SceneObject go_lblMerge;
    [Child(Text + "/AuctionDesc")]               SceneObject AuctionDescGo;
    [Child(Text + "/AuctionDesc/time")]          UILabel AuctionTime;
    [Child(Text + "/go_UseInfo")]                SceneObject go_UseInfo;
    [Child(Text + "/go_UseInfo/lab_useInfo")]    UILabel lab_useInfo;
    [Child(Text + "/go_Attr")]                   SceneObject go_Attr;
    [Child(Text + "/go_Attr/attr")]              UILabel lab_attr;
    [Child(Text + "/go_Attr/add")]               UILabel lab_add;
    [Child(Text + "/go_suitInfo")]               UITable table_suitInfo;
    [Child(Text + "/go_suitInfo/baseAttr/attr")] UILabel lab_suitBaseAttr;
    [Child(Text + "/go_suitInfo/suitAttr/attr")] UILabel lab_suitAttr;
    [Child(Text + "/go_suitInfo/suit/suit")]     UITable table_suit;
    [Child(Text + "/go_suitInfo/suit/suit/0")]   SceneObject suitMode;
    [Child(Text + "/tab_attr")]                  UITable tab_attr;
    [Child("background/temp_attr")]              SceneObject temp_attr;

    double timer;

    /// <summary>True for an item whose time has run out, and of which nothing is left but its story.</summary>
    bool ShowDescription(PGoods goods, SysItemVo item)
    {
        lblUseTip.text = item.desc;
        // What is only pictured has no clock yet.
        if (item is { type: not (int)GoodsType.Expire, time_type: < 1 } || goods.expire == 0) return false;
        bool isOver = GoodsConst.isExpire(goods);
        if (isOver && item.subtype == SpentOnExpiry) return true;
        string date = TimeUtil.GetSaidTime(goods.expire);
        // Green needs more than a day left: 86401 seconds are green, 86400 are already red.
        bool isFar = (long)ServerTime.Instance.Timestamp + SecondsOfDay < goods.expire;
        lblUseTip.text += "\n" + Word("GoodsDetailView_1000") + (isFar ? ColorConst.GreenText(date) : ColorConst.RedText(date))
            + (isOver ? Word("GoodsDetailView_1800") : "");
        return false;
    }

    /// <summary>
    /// Only a price in diamonds is shown, which means that need_goods must start with their id and
    /// an amount. Other needs leave the block hidden.
    /// </summary>
    void ShowPrice(SysItemVo item)
    {
        go_fare.Active = false;
        if (TableNumbers.List(item.need_goods) is not [(int)GoodsConst.DIAM_GOODS_ID, var cost, ..]) return;
        go_fare.Active = true;
        labfare.text = MeVo.instance.diamond < cost
            ? Word(Texts.PriceTooHigh, ColorConst.RedText($"{cost:#,0}"), PriceColor)
            : Word(Texts.Price, cost, PriceColor);
    }

    public override void Update()
    {
        // Lets the work through only after the game clock has moved on by 1, and not at all
        // without a gameObject.
        if (gameObject == null || Platform.Clocks.Game - timer < 1) return;
        timer = Platform.Clocks.Game;
        UpdateAuctionTime();
    }

    void UpdateAuctionTime()
    {
        if (cureentGoods is not { } goods) return;
        // goods.canAuction is a point in time, while the canAuction below is a flag. With 1000
        // against a server time of 940, 60 remain.
        long left = (long)goods.canAuction - ServerTime.Instance.Timestamp;
        AuctionDescGo.Active = canAuction && left > 0;
        if (AuctionDescGo.Active) AuctionTime.text = TimeUtil.GetRemainTime((int)left);
        else if (canAuction) showGoodsDetail(goods);
    }

    // ---- the suit that it leads to

    void setSuitItemInfo()
    {
        // A JobBox with more than two rows stands for the token of the player's job, and a
        // SuitToken for itself. Anything else gives 0, which finds no suit and hides the block.
        uint token = sysItemVo?.Kind switch
        {
            ItemKind.JobBox when TableNumbers.Rows(sysItemVo.other).Length > 2 => ForMyJob(sysItemVo),
            ItemKind.SuitToken => (uint)sysItemVo.id,
            _ => 0,
        };
        var suit = token == 0 ? null : BaseDataMgr.instance.GetItem<SysEquipSuit>(row => row.item_id == token);
        table_suitInfo.Owner.Active = suit != null;
        if (suit == null) return;
        (lab_suitBaseAttr.text, lab_suitAttr.text) = (Lines(suit.attribute), Lines(suit.front_attr));
        // Hides the parent, so that the heading does not stand above an empty text.
        lab_suitAttr.Owner.Parent!.Active = lab_suitAttr.text.Length > 0;
        foreach (var (i, stage) in VoUtils.GetGameObjList(table_suit.Owner, suitMode, suit.suit_num.Length).Index())
        {
            stage.Write("num", Word(Texts.SuitStage, SuitColor, suit.suit_num[i]));
            // Stages count from 0, so i = 1, the second stage, reads attr2.
            stage.Write("val", SuitColor + Lines(i switch { 1 => suit.attr2, 2 => suit.attr3, 3 => suit.attr4, _ => suit.attr1 }));
        }

        static string Lines(uint[][] attributes) => TipsText.AttributeLines(attributes, "   + ");
    }

    // ---- further sections, with the goods that they speak of

    void ShowGoodsAttr()
    {
        var tips = BaseDataMgr.instance.GetDataById<SysItemTips>(OutPutGoodsid);
        // Only sections with exactly a heading and a text are kept.
        string[][] sections = [.. TipsText.Sections(tips).Where(parts => parts.Length == 2)];
        foreach (var (n, row) in VoUtils.GetGameObjList(tab_attr.Owner, temp_attr, sections.Length).Index())
        {
            row.Write("lab_attrK", Texts.HeadingColor + sections[n][0]);
            row.Write("lab_attrV", sections[n][1]);
            // The section's number picks its goods from show; if there is no such entry, ShowItem
            // gets null and empties the grid. tips is not tested, since a section can only come
            // from an existing row.
            ShowItem(row.Find("grid_")!.Get<UIGrid>()!, tips!.show.ElementAtOrDefault(n));
        }
    }

    /// <summary>
    /// Pairs are goods id and count; shorter ones are dropped.
    /// </summary>
    static void ShowItem(UIGrid grid, uint[][]? pairs) =>
        grid.Fill<GoodsCell, (uint, ulong)>([.. from pair in pairs ?? [] where pair.Length >= 2 select (pair[0], (ulong)pair[1])]);

    // ---- what wings and mounts are fed with

    void updateUseInfo()
    {
        go_UseInfo.Active = go_Attr.Active = sysItemVo?.Kind is ItemKind.Aptitude or ItemKind.Growth;
        if (!go_UseInfo.Active) return;
        var (wings, mounts) = (WingMode.Instance, MountMode.Instance);
        (long used, long limit) = OutPutGoodsid switch
        {
            WingAptitude => (wings.winginfo?.talent ?? 0, wings.CurSysGrow?.aptitude_max.ElementAtOrDefault(1) ?? 0),
            WingGrowth => (wings.winginfo?.grow ?? 0, wings.GetMaxCZ()),
            MountAptitude => (mounts.m_CurMountInfo?.talent ?? 0,
                mounts.mountDic.Find(row => row.level == mounts.m_CurMountInfo?.level)?.aptitude_max.ElementAtOrDefault(1) ?? 0),
            MountGrowth => (mounts.m_CurMountInfo?.grow ?? 0, mounts.GetMaxCZ()),
            _ => (0u, 0),
        };
        // Without wings or a mount there is no limit yet.
        lab_useInfo.text = limit == 0 ? "" : $"{Word(Texts.Used)}{used}/{limit}";
        UpdateUseAttrInfo();
    }

    /// <summary>
    /// Names and sums stand in two labels, and line n of one belongs to line n of the other because
    /// both run through the same attributes. The sums are pushed right by 25 blanks.
    /// </summary>
    void UpdateUseAttrInfo()
    {
        const int Indent = 25;
        var attributes = OutPutGoodsid switch
        {
            WingAptitude or WingGrowth => WingMode.Instance.GetItemSAttr(),
            MountAptitude or MountGrowth => MountMode.Instance.GetItemSAttr(),
            _ => [],
        };
        lab_attr.text = string.Join('\n', attributes.Keys.Select(id => "[bea98e]" + PlayerConst.getPropertyNameById((int)id, false)));
        lab_add.text = string.Join('\n', attributes.Values.Select(sum => $"{"",Indent}[ffffff]{sum.value}[129f31](+{Gain(sum.pkv)})"));

        // The share of the shown goods is the first entry if its key matches, otherwise the
        // second, or 0 without one. With 100302 giving 5 and then 100303 giving 8, goods 100303
        // yields 8.
        uint Gain(List<PKeyValue> items) => items is [var first, ..] && first.key == OutPutGoodsid ? first.val
            : items.ElementAtOrDefault(1)?.val ?? 0;
    }
}
