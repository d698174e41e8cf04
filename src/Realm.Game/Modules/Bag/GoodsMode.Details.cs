namespace Realm.Game.Modules.Bag;

// What the detail windows ask about an item.
public sealed partial class GoodsMode
{
    /// <summary>Fragments of costumes that have no model to show.</summary>
    const int PlainFragment = 204006, OtherPlainFragment = 370100;

    /// <summary>Whether the item grants something that can be looked at.</summary>
    public bool IsShowImage(SysItemVo vo) => vo.Kind switch
    {
        ItemKind.Title or ItemKind.Portrait or ItemKind.Mount or ItemKind.Costume or ItemKind.SpriteDeed or ItemKind.CostumeBox => true,
        ItemKind.Pet => vo.other != "0",
        ItemKind.WingFragment => vo.id is not (PlainFragment or OtherPlainFragment),
        _ => false,
    };

    /// <summary>Whether the furnace takes it. What could be auctioned is too good for that.</summary>
    public bool skillCanDestory(PGoods goods) =>
        goods.canAuction == 0 && BaseDataMgr.instance.GetDataById<SysFurnaceItem>(goods.goodsId) != null;
}
