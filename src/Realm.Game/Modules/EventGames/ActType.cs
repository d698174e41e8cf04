namespace Realm.Game.Modules.EventGames;

/// <summary>What an activity of the server's list belongs to.</summary>
public enum ActType : uint
{
    /// <summary>The tavern.</summary>
    NationalDay = 10001,
    Carnival = 10002,
    TaierPass = 100020,
    TaierPassXianShiGift = 100021,
    TaierPassItemGift_1 = 100022, TaierPassItemGift_2, TaierPassItemGift_3, TaierPassItemGift_4, TaierPassItemGift_5, TaierPassItemGift_6,
    TaierPassItemGift_7,
}
