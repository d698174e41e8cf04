namespace Realm.Game.Common.Consts;

public static partial class PriceConst
{
    public const uint Divorce = 4507, ForcedDivorce = 4508;
    /// <summary>The three kinds of fireworks at a wedding.</summary>
    public const uint SmallFireworks = 4511, MiddleFireworks = 4509, LargeFireworks = 4510;
}
