using System.Text;

namespace Realm.Game.Common.Goods;

// What the player wears, compared and counted, and records made up for display.
public static partial class GoodsConst
{
    public static SysEquipVo? GetEquipVoById(uint Id) =>
        RoleMode.Instance.dicEquipt.Values.SelectMany(worn => worn).FirstOrDefault(piece => piece.id == Id) is { } found
            ? Equip(found.goodsId) : null;

    /// <summary>The piece with this instance id: worn, of the fight elf, in the bag, or of the player being looked at.</summary>
    public static PGoods? GetEquipPGoodsInfoById(uint id) =>
        RoleMode.Instance.getEquipById(id)
        ?? RoleMode.Instance.elfEquip.FirstOrDefault(piece => piece.id == id)
        ?? GoodsMode.Instance.EquipDic.Values.FirstOrDefault(piece => piece.id == id)
        ?? RoleMode.Instance.otherDicEquipt.Values.SelectMany(worn => worn).FirstOrDefault(piece => piece.id == id);

    public static PGoods? GetEquipByPos(byte pos, byte set) => WornSet(set).FirstOrDefault(piece => piece.equip.Count > 0 && piece.pos == pos);

    public static SysEquipVo? GetEquipBuyPos(int pos) => WornSet(0).FirstOrDefault(piece => piece.pos == pos) is { } piece ? Equip(piece.goodsId) : null;

    static IReadOnlyList<PGoods> WornSet(int set) => RoleMode.Instance.GetCurEquipSetList((byte)set, isRoleEquip: true);

    /// <summary>Whether the player may wear the piece and gains power by it.</summary>
    public static bool CompareOnBodyEquipt(PGoods? bagSrc)
    {
        if (bagSrc == null || !IsEquip(bagSrc.goodsId) || Equip(bagSrc.goodsId) is not { } equip) return false;
        var me = MeVo.instance;
        if (me.Level < equip.lvl || me.job != equip.job || !EquiptIsOpen(equip.transfer)) return false;
        var worn = WornSet(equip.transfer).FirstOrDefault(piece => Equip(piece.goodsId)?.pos == equip.pos);
        return worn == null || FightPoint(bagSrc) > FightPoint(worn);

        static uint FightPoint(PGoods piece) => piece.equip is [var data, ..] ? data.fightPoint : 0;
    }

    /// <summary>Too low in grade or quality to be bound by wearing, or bound already.</summary>
    public static bool IsConfineEquipt(PGoods bagSrc) => Equip(bagSrc.goodsId) is { } equip && (!IsFine(equip) || bagSrc.bind != 0);

    /// <summary>Wearing the piece would bind it, and the player should know.</summary>
    public static bool BindTipsShow(PGoods goodsVo) =>
        Equip(goodsVo.goodsId) is { type: (int)EquipType.Common } equip && IsFine(equip) && goodsVo.bind == 0;

    static bool IsFine(SysEquipVo equip) =>
        BaseDataMgr.instance.GetDataById<SysMiscClient>(1009) is not { num: [[var grade, var quality, ..], ..] } || equip.grade >= grade && equip.color >= quality;

    /// <summary>How many worn pieces are of the same suit stage as this worn one, itself included.</summary>
    public static int CheackEquiptEuitActionCount(PGoods _pGoodsInfo)
    {
        if (RoleMode.Instance.getEquipById(_pGoodsInfo.id) == null || Suit(_pGoodsInfo) is not { } suit) return 0;
        return WornSet(Equip(_pGoodsInfo.goodsId)?.transfer ?? 0).Count(piece => Suit(piece)?.transfer == suit.transfer);
    }

    /// <summary>How many badges of a combination are worn, and which.</summary>
    public static int CheackEquipBadgeActionCount(SysSuitAttVo _vo, byte set, out List<uint> actionId)
    {
        var badges = RoleMode.Instance.GetCurEquipSetList(set, isBadgeEquip: true);
        actionId = [.. _vo.compose.Select(row => row[0]).Where(id => badges.Any(badge => badge.goodsId == id))];
        return actionId.Count;
    }

    // Records for display

    public static PGoods GetEquipPGoodsInfoByGoodsId(uint goodsId) => BuildEquipPGoodsInfo(goodsId, 0, 0, 0, null);

    public static PGoods BuildEquipPGoodsInfo(uint goodsId, uint trans, byte transLvl, byte transExp, List<PEquipAppraise>? appraiseAttr)
    {
        var goods = new PGoods { goodsId = goodsId, count = 1, canAuction = 0 };
        if (!IsEquip(goodsId))
        {
            goods.type = (ushort)(Item(goodsId)?.type ?? 0);
            return goods;
        }
        var piece = new PEquip { transLvl = transLvl, transExp = transExp };
        if (appraiseAttr != null) piece.appraiseAttr = appraiseAttr;
        goods.equip.Add(piece);
        goods.trans = trans;
        goods.type = (ushort)(Equip(goodsId)?.type ?? 0);
        return goods;
    }

    /// <summary>Copies what a piece has grown to; the target needs its own equipment data.</summary>
    public static void CopyEquipAttr(PGoods target, PGoods src)
    {
        target.id = src.id;
        target.bind = src.bind;
        target.goodsId = src.goodsId;
        target.praise = src.praise;
        target.canAuction = src.canAuction;
        target.trans = src.trans;
        if (target.equip is not [var to, ..] || src.equip is not [var from, ..]) return;
        to.appraiseAttr = from.appraiseAttr;
        to.transLvl = from.transLvl;
        to.transExp = from.transExp;
        to.fightPoint = from.fightPoint;
    }

    // Texts

    public static string getEquipAttrStr(PGoods goodsInfo) => goodsInfo.equip is [var piece, ..] ? getEquipAttrStr(piece.appraiseAttr) : "";
    public static string getEquipAttrStr(List<PEquipAppraise> attrs) => Lines(attrs, attr => AttrName(attr) + AttrValue(attr));
    public static string getEquipAttrName(List<PEquipAppraise> attrs) => Lines(attrs, AttrName);
    public static string getEquipAttrValue(List<PEquipAppraise> attrs) => Lines(attrs, AttrValue);

    static string AttrName(PEquipAppraise attr) => PlayerConst.getPropertyNameById(attr.type, false) + "：";
    static string AttrValue(PEquipAppraise attr) => attr.isPerc ? VoUtils.GetAttr(attr.val, 0ul) : attr.val.ToString();

    static string Lines(List<PEquipAppraise> attrs, Func<PEquipAppraise, string> line)
    {
        var text = new StringBuilder();
        foreach (var attr in attrs) text.Append(ColorUtils.GetEquipColor(attr.color, line(attr))).Append('\n');
        return text.ToString();
    }

    /// <summary>A piece as a link in the chat: the command, the owner and the piece ride along.</summary>
    public static string GetEquipLinkName(uint goodsId, ulong roleId, uint equipId, uint suit)
    {
        if (Equip(goodsId) is not { } equip) return "";
        int quality = BaseDataMgr.instance.GetDataById<SysEquipSuit>(suit) is { color_last: [var color, ..] } ? color : equip.color;
        string stars = equip.star is [var star, ..] && (EquipType)equip.type is not (EquipType.ChuanSEquip or EquipType.Badge)
            ? string.Format(Word("GoodsConst_3600"), star) : "";
        return stars + string.Format(Word("GoodsConst_3700"), "showEquipt", roleId, equipId, ColorUtils.GetEquipColor(quality, equip.name));
    }
}
