namespace Realm.Game.Modules.Shop.Windows;

/// <summary>What the grid, the dialog and the presents write of an offer alike.</summary>
static class ShopWords
{
    const string Some = "[25a750]", None = "[ff0000]";

    /// <summary>A text may hold one for each job. A job without its own reads the first.</summary>
    public static string ForJob(string text)
    {
        if (text.IndexOf('|') <= 0) return text;
        string[] parts = text.Split('|');
        return parts.ElementAtOrDefault(MeVo.instance.job - 1) ?? parts[0];
    }

    /// <summary>What the player lacks for a locked offer: a job change and a level, or one of them.</summary>
    public static string Lock(PLimitGoods offer, string both, string turn, string level) =>
        offer is { turnLvl: not 0, lvlLimit: not 0 } ? Word(both, offer.turnLvl, offer.lvlLimit)
        : offer.turnLvl != 0 ? Word(turn, offer.turnLvl) : Word(level, offer.lvlLimit);

    public static string Left(PLimitGoods offer, string forEver, string today) =>
        Word(offer.saleType == MallMode.ForEver ? forEver : today) + Left(offer);

    public static string Left(PLimitGoods offer) => $"{(offer.count != 0 ? Some : None)}{offer.count}/{offer.sum}[-]";
}
