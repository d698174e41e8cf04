namespace Realm.Game.Common.Goods;

// What the player has and what things cost; potions; where to get more.
public static partial class GoodsConst
{
    /// <summary>The highest grade that the automatic destruction offers.</summary>
    public static readonly int MAX_STAGE = 10;
    /// <summary>Potions that the automatic use may take, in this order.</summary>
    public static readonly uint[] Auto_AddHp_Goods = [Auto_AddHp_GoodId1, Auto_AddHp_GoodId2, Auto_AddHp_GoodId3, Auto_AddHp_GoodId4, Auto_AddHp_GoodId5];
    public static readonly uint[] Auto_AddMp_Goods = [Auto_AddMp_GoodId1, Auto_AddMp_GoodId2, Auto_AddMp_GoodId3, Auto_AddMp_GoodId4, Auto_AddMp_GoodId5];

    /// <summary>How much the player has, and whether it is money or counted in the bag.</summary>
    public static uint[] GetItemNumAndTypeById(uint id) => id switch
    {
        DIAM_GOODS_ID => [MeVo.instance.GetMoneyByType((int)StoreShopConst.MoneyType.Diamond), ItemVo.Currency],
        BIND_DIAM_GOODSID => [MeVo.instance.GetMoneyByType((int)StoreShopConst.MoneyType.Diam_Bind_First), ItemVo.Currency],
        GOLD_GOODS_ID => [MeVo.instance.gold, ItemVo.Currency],
        MAGIC_CRYSTAL => [MeVo.instance.magicCrystal, ItemVo.Currency],
        _ => [GoodsMode.Instance.getGoodsCountInBag(id), ItemVo.Counted],
    };

    /// <summary>Whether the player can pay rows of [goods, amount].</summary>
    public static bool IsEnough(int[][]? items, bool showTip) => Array.TrueForAll(items ?? [], row => GetItemNumAndTypeById((uint)row[0])[0] >= row[1]);

    public static bool IsEnough(uint[][]? items, bool showTip) => Array.TrueForAll(items ?? [], row => GetItemNumAndTypeById(row[0])[0] >= row[1]);

    public static ItemVo GetItemVO(uint id)
    {
        uint[] owned = GetItemNumAndTypeById(id);
        return new ItemVo { icon = Item(id)?.icon.ToString() ?? "", num = owned[0], itemType = (byte)owned[1] };
    }

    public static string GetCostType(SysPriceVo priceVo) =>
        (priceVo.diam is [var price, ..] ? price : 0) + LanguageManager.GetWord(priceVo.money == 2 ? "GoodsConst_3200" : "GoodsConst_3300");

    /// <summary>Without enough gold the player is shown a bag of gold to open, or where to get some.</summary>
    public static bool isGoldEnough(int gold, Action? callback)
    {
        if (MeVo.instance.gold >= (long)gold) return true;
        if (GoodsMode.Instance.GetPGoodsByGoodsId(QIAN_DAI_ZI) is { } bagOfGold)
        {
            GoodsDetailView.Instance.OpenView(bagOfGold);
            return false;
        }
        GoodsGuideToGetView.Instance.OpenTheView(GOLD_GOODS_ID);
        callback?.Invoke();
        return false;
    }

    /// <summary>Without enough diamonds the player is asked whether to go to the shop.</summary>
    public static bool isDiamEnough(int diam, Action? callback, StoreShopConst.MoneyType type)
    {
        if (MeVo.instance.GetMoneyByType((int)type) >= (long)diam) return true;
        ConfirmMgr.Instance.ShowSelectOneAlert(Word("GoodsConst_800"), ConfirmCommands.SELECT_ONE, () =>
        {
            UIGuideConst.openByUIGuideID(Function.Recharge);
            callback?.Invoke();
        }, Word("GoodsConst_900"), null, Word("GoodsConst_1000"));
        return false;
    }

    // Potions

    public static bool IsAutoEatHpGoodsId(uint eatid) => Auto_AddHp_Goods.Contains(eatid);
    public static bool IsAutoEatMpGoodsId(uint eatid) => Auto_AddMp_Goods.Contains(eatid);
    public static bool IsAutoEatGoodsId(uint eatid) => IsAutoEatHpGoodsId(eatid) || IsAutoEatMpGoodsId(eatid);
    public static bool IsDrug(uint id) => Item(id) is { type: 18, subtype: 11 };

    /// <summary>Not while there is nothing to heal.</summary>
    public static bool CheckUseAutoEatGoods(uint goodsId)
    {
        var me = MeVo.instance;
        string full = IsAutoEatHpGoodsId(goodsId) && me.CurHp == me.Hp ? "GoodsConst_3400"
            : IsAutoEatMpGoodsId(goodsId) && me.CurMp == me.Mp ? "GoodsConst_3500" : "";
        if (full == "") return true;
        MessageManager.Show(LanguageManager.GetWord(full));
        return false;
    }

    /// <summary>Where goods are to be had: rows of [place, star], with one or three more numbers.</summary>
    public static List<GuideSourceItemVO> GetGoodsData(uint goodsId)
    {
        List<GuideSourceItemVO> sources = [];
        if (BaseDataMgr.instance.GetDataById<SysGuideProduct>(goodsId) is not { } product) return sources;
        foreach (int[] row in TableNumbers.Rows(product.guide_to))
        {
            if (row.Length < 2) continue;
            var source = new GuideSourceItemVO(goodsId, row[0], row[1]);
            if (row.Length == 5) (source.parm1, source.parm2, source.OtherId) = (row[2], row[3], row[4]);
            else if (row.Length == 3) source.OtherId = row[2];
            sources.Add(source);
        }
        return sources;
    }
}
