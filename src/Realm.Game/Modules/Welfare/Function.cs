namespace Realm.Game.Common.Consts;

public static partial class Function
{
    /// <summary>The window of rewards, and its button on the main screen.</summary>
    public const int Rewards = 302;
}
