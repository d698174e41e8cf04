namespace Realm.Game.Modules.Guild;

/// <summary>The kind of money behind a price.</summary>
static class PriceIcon
{
    const int BoundDiamonds = 900002;

    /// <param name="icon">The icon of its goods.</param>
    public static void ShowMoney(this UISprite sprite, int icon)
    {
        if (icon == GoodsConst.DIAM_GOODS_ID) sprite.SetCommon("icon_ls_1");
        else if (icon == BoundDiamonds) sprite.SetCommon("icon_bz_1");
        else sprite.SetItemIcon(icon);
    }
}
