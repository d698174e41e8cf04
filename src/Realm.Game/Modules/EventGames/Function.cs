namespace Realm.Game.Common.Consts;

public static partial class Function
{
    /// <summary>The gold miner.</summary>
    public const int GoldMining = 549;
}
