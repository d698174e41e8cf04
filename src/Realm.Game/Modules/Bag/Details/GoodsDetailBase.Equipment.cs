/*
 * Fills the window for a piece of equipment and handles wearing, taking off and selling it.
 * ShowEquipment replaces the price and the usual buttons with the equipment block and its own
 * choice of buttons, and HideEquipment switches that block and the wear button off again. Requests
 * name the piece by its own id or goods entry and use RoleMode's curSet for the set it belongs to.
 */
namespace Realm.Game.Modules.Bag.Details;

// Equipment is explained here, and put on and taken off, until it has tips of its own.
public abstract partial class GoodsDetailBase<T>
{
    [Child(Text + "/go_equip")]       SceneObject go_equip;
    [Child(Text + "/go_equip/power")] UILabel power;
    [Child(Text + "/go_equip/attr")]  UILabel equipAttributes;
    [Child(Buttons + "/btn_wear")]    Button btnWear;

    [Unbuilt]
    void ShowEquipment(PGoods goods, SysEquipVo equip)
    {
        ItemIcon.SetItemIcon(equip.icon);
        lblGoodsName.text = ColorUtils.GetEquipColor(equip.color, equip.name);
        string place = GoodsConst.GetEquipPosName(equip.pos);
        bool fits = VoUtils.IsJobCanEquip(equip);
        ShowType(Texts.Type, equip.job == 0 ? place : $"{place} · {PlayerConst.getJobNameById(equip.job)}", fits);
        ShowLevel(equip.lvl);
        var worn = RoleMode.Instance.getEquipByPos((uint)equip.pos, equip.transfer);
        bool isWorn = worn != null && worn.id == goods.id, inBag = !isNoBag && GoodsMode.Instance.GetPGoodsById(goods.id) != null;
        // The gain is measured against what is worn in the same place: 1200 against 1000 gives
        // +200, and an empty place counts as 0. Outside the bag no comparison is shown.
        ShowPower(Power(goods), inBag ? Power(goods) - Power(worn) : 0);
        (equipAttributes.text, lblUseTip.text) = (TipsText.AttributeLines(equip.attribute, "   + "), equip.desc);
        (go_equip.Active, go_fare.Active) = (true, false);
        // All buttons go dark first, so that only the ones switched on below remain from whatever
        // was shown before.
        foreach (var button in btnparent.Owner.Children) button.Active = false;
        btnWear.SetActive(inBag && fits);
        btn_unuse.SetActive(isWorn && !isNoBag);
        btnSell.SetActive(inBag);
        lblSell.text = Word("GoodsDetailView_1900");

        // Reads the first equip entry; no goods or no entry counts as 0.
        static long Power(PGoods? goods) => goods?.equip is [var piece, ..] ? piece.fightPoint : 0;
    }

    /// <summary>With what the player would gain or lose by putting the piece on.</summary>
    void ShowPower(long own, long gain)
    {
        power.Owner.Active = own != 0;
        power.text = Word("GoodsDetailView_Power", own)
            + gain switch { > 0 => $"  [c=good]+{gain}[-]", < 0 => $"  [c=bad]−{-gain}[-]", _ => "" };
    }

    void HideEquipment() => go_equip.Active = btnWear.Owner.Active = false;

    void OnClickWear(SceneObject sender)
    {
        if (cureentGoods is not { } goods || BaseDataMgr.instance.getEquipVo(goods.goodsId) is not { } equip) return;
        // Too low a level shows the level needed and leaves the window open; nothing is sent.
        if (MeVo.instance.Level < equip.lvl)
        {
            MessageManager.ShowError(Word("GoodsDetailView_500", equip.lvl));
            return;
        }
        Equip1Control.Instance.requestTakeOnEquip(goods, GoodsMode.GOODS_REPOS, RoleMode.Instance.curSet, true);
        CloseView();
    }

    static void TakeOffEquipment(PGoods goods) => Equip1Control.Instance.requestTakeOffEquip(goods.id, RoleMode.Instance.curSet);

    /// <summary>There is one of each piece, and no list of prices.</summary>
    static void SellEquipment(PGoods goods) =>
        ConfirmMgr.Instance.ShowOkCancelAlert(Word("GoodsDetailView_SellEquip", GoodsConst.GetItemName(goods.goodsId, true)),
            ConfirmCommands.OK_CANCEL, () => Send(Module_5.write_5_5(goods.id, 1)));
}
