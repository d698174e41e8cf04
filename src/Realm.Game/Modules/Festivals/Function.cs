namespace Realm.Game.Common.Consts;

public static partial class Function
{
    /// <summary>The rewards for who fells a boss first.</summary>
    public const int FirstVictories = 485;
}
