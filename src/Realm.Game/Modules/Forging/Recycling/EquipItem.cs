/*
 * Shows one cell of a recycling page and lets clicks set how many of its stack are to go. The cell
 * keeps no number itself: it reads and writes the page's costGoodsDic under its own index. A first
 * click, a further click and the yes button all end in Take, which stores the number, redraws the
 * tick and has the page work out its award.
 */
namespace Realm.Game.Modules.Forging.Recycling;

/// <summary>A cell that can be ticked. A click takes the whole stack, each further one puts a piece of it back.</summary>
public sealed class EquipItem : UIEntry<EquipItem.Offer>
{
    /// <param name="Goods">None for a cell that only fills the page.</param>
    public readonly record struct Offer(ITickingPage Page, PGoods? Goods);

    [Child("")]       ItemContainer ic;
    [Child("btn_d")]  SceneObject btn_d;
    [Child("yes")]    Button yes;
    [Child("uptips")] SceneObject uptips;

    protected override void Init() => yes.onClick = _ => SetICSelect(false);
    protected override void Show() => SetItem();

    public void SetItem()
    {
        ic.setTipsActive(false);
        ic.Show(data.Goods);
        ic.onClick = data.Goods == null ? null : OnClick;
        uptips.Active = Salvage.IsUpgrade(data.Goods);
        bool foreign =
            data.Goods?.EquipRow is { job: > 0, EquipKind: not GoodsConst.EquipType.ElfEquip } row && row.job != MeVo.instance.job;
        ic.spriteIcon!.color = foreign ? ColorConst.OtherJobEquipmentMask : Color32.White;
        ShowTick();
    }

    void ShowTick()
    {
        bool ticked = data.Page.costGoodsDic.TryGetValue(index, out uint quantity);
        yes.Owner.Active = btn_d.Active = ticked;
        if (data.Goods is { } goods) ic.setItemCount(ticked ? quantity : goods.count);
    }

    void OnClick(SceneObject go)
    {
        if (!data.Page.costGoodsDic.TryGetValue(index, out uint quantity)) onItemClick(go);
        else Take(quantity.Less(1));
    }

    public void onItemClick(SceneObject go)
    {
        if (!yes.Owner.Active) SetICSelect(true);
    }

    /// <summary>
    /// The count is looked up in the bag at the click; a piece not found there gives 0 and stays
    /// unticked.
    /// </summary>
    public void SetICSelect(bool select) => Take(select ? GoodsMode.Instance.GetPGoodsById(data.Goods?.id ?? 0)?.count ?? 0u : 0);

    void Take(uint quantity)
    {
        // Zero is removed, not stored, because ShowTick takes the mere presence of the key for a
        // tick.
        if (quantity == 0) data.Page.costGoodsDic.Remove(index);
        else data.Page.costGoodsDic[index] = quantity;
        ShowTick();
        data.Page.SetAward();
    }
}
