/*
 * Picks the window that explains a clicked cell and closes those it would collide with.
 * ShowRightTips sends ordinary items to ShowItemTips and equipment that has a table row to
 * ShowEquipTips; equipment without a row opens nothing. Both paths may turn the worn set through
 * EquipList, so that the window stands beside the set where the goods would go.
 */
using EquipType = Realm.Game.Common.Goods.GoodsConst.EquipType;

namespace Realm.Game.Modules.Bag;

// Which window explains a cell that was clicked.
public sealed partial class GoodsView
{
    void ShowRightTips(BagItemView cell)
    {
        if (cell.pGoods is not { } goods) return;
        Close(OtherEquipTipsView.Instance);
        if (!GoodsConst.IsEquip(goods.goodsId)) ShowItemTips(goods, cell.Owner.Position);
        else if (BaseDataMgr.instance.getEquipVo(goods.goodsId) is { } row) ShowEquipTips(cell, goods, row);
    }

    static void ShowEquipTips(BagItemView cell, PGoods goods, SysEquipVo row)
    {
        Close(GoodsDetailView.Instance);
        // These kinds have windows of their own and return before GetSet, so clicking them leaves
        // the displayed set alone.
        switch ((EquipType)row.type)
        {
            case EquipType.WingEquip or EquipType.BloodEquip:
                Close(EquiptTipsCompareView.Instance);
                OtherEquipTipsView.Instance.OpenView(goods, cell.Owner.Position, EquiptTipsState.BagShow, false);
                return;
            case EquipType.StarEquip:
                Close(EquiptTipsView.Instance);
                StarEquipTipsView.Instance.OpenView(goods, true, false);
                return;
            case EquipType.ElfEquip: ElfEquipTipsView.Instance.OpenView(goods, ElfEquipTipsView.ButtonType.Use, null); return;
            case EquipType.ElfStone: ElfStoneTipsView.Instance.OpenView(goods, ElfStoneTipsView.ButtonType.Use, null, 1); return;
        }
        byte set = GetSet(cell);
        // A ChuanSEquip piece is looked up by position only; the others need the set as well.
        var worn = (EquipType)row.type switch
        {
            EquipType.ChuanSEquip => ChuanShiEquipMode.Instance.GetGoodsInfoByPos(row.pos),
            EquipType.Badge => RoleMode.Instance.getBadgeEquipByPos((uint)row.pos, set),
            _ => RoleMode.Instance.getEquipByPos((uint)row.pos, set),
        };
        if (worn != null) EquiptTipsCompareView.Instance.OpenView(goods, worn, set);
        else EquiptTipsView.Instance.OpenViewByVo(goods, EquiptTipsState.BagShow, PopupRule.B_ManualRule, 0, 0, 0, false, null, 0, null);
    }

    void ShowItemTips(PGoods goods, Vector3 place)
    {
        // Stored before a window opens, because GoodsDetailView below is handed a place but no
        // goods.
        currentGoods = goods;
        Close(EquiptTipsView.Instance);
        if (ItemRules.RowOf(goods) is not { } item) return;
        if (item.Kind == ItemKind.SpriteDeed) ChooseDeedSet(goods);
        if (item.id == GoodsConst.RandomBoxGoodsId) GoodsRandomSelectTipsView.Instance.OpenView(goods.goodsId, goods.id);
        else if (item.Kind == ItemKind.ChooseOneBox && goods.canAuction == 0)
            GoodsSelectTipsView.Instance.OpenView(goods.goodsId, goods.id);
        else if (GoodsConst.IsGuard(item))
        {
            // The pattern takes exactly one number; with none or several, the set stays and only
            // the window opens.
            if (ItemRules.Numbers(item.other) is [var id] && BaseDataMgr.instance.GetDataById<SysGuarder>(id) is { } guardian)
                ChangeEquipSet((byte)guardian.reborn);
            GuardTipsView.Instance.openViewByGoodsId(goods.goodsId, PopupRule.B_ManualRule, goods.star, 0, 0, true, goods.id);
        }
        else GoodsDetailView.Instance.OpenView(place, null);
    }

    /// <summary>
    /// Turns what is worn to the set where this deed would go: in the place of a lesser one of its kind, or an empty one.
    /// </summary>
    static void ChooseDeedSet(PGoods goods)
    {
        if (VoUtils.GetElfVo(goods) is not { } elf) return;
        var deeds = SpriteDeedDModel.Instance.msg.deedList;
        // Sets count from 0 here and from 1 in deed.set, so level 2 checks deeds 1, 2 and 3. An
        // occupied set is chosen only if its deed has the same type and a lower id. The first
        // empty set ends the search: it is chosen if no deed of this type exists, otherwise the
        // lesser deed's own set is.
        for (int set = 0; set <= MeVo.instance.ChangeJobLevel; set++)
        {
            var own = deeds.Find(deed => deed.set == set + 1);
            var rival = own ?? deeds.Find(deed => VoUtils.GetElfVo(deed.deed)?.type == elf.type);
            if (rival == null) EquipList.Instance.OnChangeEquiptBySet((byte)set);
            else if (VoUtils.GetElfVo(rival.deed) is { } worn && worn.type == elf.type && worn.id < elf.id)
                EquipList.Instance.OnChangeEquiptBySet((byte)(rival.set - 1));
            if (own == null) return;
        }
    }

    /// <summary>The set that a piece belongs to, if the player has it; what is worn turns to it.</summary>
    static byte GetSet(BagItemView cell)
    {
        // Without a row, or with a set that is not open, the current set is returned and nothing
        // turns.
        if (cell.pGoods == null || VoUtils.GetEquiptVo(cell.pGoods) is not { } row || !GoodsConst.EquiptIsOpen(row.transfer))
            return RoleMode.Instance.curSet;
        EquipList.Instance.OnChangeEquiptBySet((byte)row.transfer);
        return (byte)row.transfer;
    }

    static void ChangeEquipSet(byte set) =>
        EquipList.Instance.OnChangeEquiptBySet(GoodsConst.EquiptIsOpen(set) ? set : RoleMode.Instance.curSet);
}
