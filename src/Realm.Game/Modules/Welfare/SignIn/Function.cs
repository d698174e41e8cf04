namespace Realm.Game.Common.Consts;

public static partial class Function
{
    /// <summary>The event of the first seven days, and the gift for a whole download.</summary>
    public const int SevenDayEvent = 627, DownloadGift = 292;
}
