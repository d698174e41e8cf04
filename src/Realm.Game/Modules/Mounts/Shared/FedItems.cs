namespace Realm.Game.Modules.Mounts.Shared;

/// <summary>An aptitude or growth item shows twice: as a cell beside the model, and as a card that chooses it.</summary>
public static class FedItems
{
    public static void Bind(ItemContainer cell, uint item, Action<uint> onClick)
    {
        cell.Show(item, 0);
        (cell.isCanShowTips, cell.onClick) = (false, _ => onClick(item));
    }

    public static void Show(ItemContainer cell, UIToggle card, uint goodsId, uint fed, int cap)
    {
        uint held = Nurture.Held(goodsId);
        cell.setItemCount(held, forceShow: true);
        cell.updateGoodsSprite();
        if (BaseDataMgr.instance.getGoodsVo(goodsId) is not { } item) return;
        card.Owner.Find("icon")!.Get<UISprite>()!.SetItemIcon(item.icon);
        (Label("name").text, Label("num").text, Label("fed").text) = (item.name, held.ToString(), Word("Nurture.Fed", fed, cap));

        UILabel Label(string name) => card.Owner.Find(name)!.Get<UILabel>()!;
    }
}
