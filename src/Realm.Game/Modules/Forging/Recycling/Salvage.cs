namespace Realm.Game.Modules.Forging.Recycling;

/// <summary>What the pages that recycle share: what a choice would yield, and the way to the request.</summary>
static class Salvage
{
    /// <summary>Every piece yields some of it, beside what its page is about.</summary>
    public const uint WingDust = 100300;
    public const uint StarCurrency = 900201;

    public static uint StarsOwned => RoleMode.GetGoodsVirtual(GoodsConst.GoodsVirtualType.star);

    /// <param name="chosen">Records of the bag with their counts.</param>
    public static ulong Yield(IEnumerable<PKeyValue> chosen, uint goodsId)
    {
        ulong sum = 0;
        foreach (var piece in chosen)
            if (RowOf(piece) is { } row)
                foreach (ulong[] drop in BaseDataMgr.instance.GetDropItems((uint)row.destroy, true) ?? [])
                    if (drop is [var id, var count, ..] && id == goodsId) sum += piece.val * count;
        return sum;
    }

    public static string Estimate(ulong owned, ulong gain) => gain == 0 ? owned.ToString() : $"{owned}  [c=good]+{gain}";

    public static string Estimate(IEnumerable<PKeyValue> chosen, uint goodsId) =>
        Estimate(GoodsMode.Instance.getGoodsCountInBag(goodsId), Yield(chosen, goodsId));

    /// <summary>Fine pieces and upgrades are asked about. The answer is for these very pieces, whatever becomes of the ticks.</summary>
    public static void Confirm(List<PKeyValue> chosen, Action<List<PKeyValue>> send)
    {
        if (chosen.Count == 0) MessageManager.Show(Word("EquipDestroyView_300"));
        else if (chosen.Exists(piece => IsUpgrade(GoodsMode.Instance.GetPGoodsById(piece.key))))
            ConfirmMgr.Instance.ShowOkCancelAlert2(Word("EquipDestroyView.Upgrade"), ConfirmCommands.Equip_Destory, SendHeld);
        else if (chosen.Exists(piece => RowOf(piece) is { } row && GoodsConst.IsGTE(row.color, ItemColorType.ORANGESS)))
            ConfirmMgr.Instance.ShowOkCancelAlert2(Word("EquipDestroyView_500"), ConfirmCommands.Equip_Destory, SendHeld);
        else SendHeld();

        void SendHeld() => send(chosen.FindAll(piece => GoodsMode.Instance.AllDic.ContainsKey(piece.key)));
    }

    /// <summary>The bag tells of a change of its equipment before the pieces are gone: a page would go on showing them.</summary>
    public static bool HasLeft(List<PGoods> shown) => shown.Exists(piece => !GoodsMode.Instance.AllDic.ContainsKey(piece.id));

    /// <summary>Better than what the hero wears in its place, even if the level or the set for it is yet to be reached.</summary>
    public static bool IsUpgrade(PGoods? piece)
    {
        if (piece?.EquipRow is not { EquipKind: GoodsConst.EquipType.Common } row || row.job != MeVo.instance.job) return false;
        return RoleMode.Instance.getEquipByPos((uint)row.pos, row.transfer) is not { } worn || Power(piece) > Power(worn);

        static uint Power(PGoods one) => GoodsConst.CalcFightPoint(GoodsConst.GetEquipProperty(one), true);
    }

    static SysEquipVo? RowOf(PKeyValue piece) => GoodsMode.Instance.GetPGoodsById(piece.key)?.EquipRow;
}
