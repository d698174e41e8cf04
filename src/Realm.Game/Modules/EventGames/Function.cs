namespace Realm.Game.Common.Consts;

public static partial class Function
{
    /// <summary>The gold miner.</summary>
    public const int GoldMining = 549;

    /// <summary>Its row only holds the rules of the battle pass.</summary>
    public const int BattlePassRules = 470;
}
