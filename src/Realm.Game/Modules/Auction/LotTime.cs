namespace Realm.Game.Modules.Auction;

/// <summary>The time that a lot has left.</summary>
public static class LotTime
{
    const int Hurry = 180;

    public static long Left(uint time) => (long)time - ServerTime.Instance.Timestamp;

    /// <summary>Green, and red for the last minutes.</summary>
    public static string Color(long left) => left > Hurry ? "[129f31]" : "[fe0000]";

    public static string Clock(long left) => TimeUtil.GetTimeHhmmss((int)Math.Min(left, int.MaxValue));
}
