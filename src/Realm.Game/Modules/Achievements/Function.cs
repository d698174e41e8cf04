namespace Realm.Game.Common.Consts;

public static partial class Function
{
    /// <summary>The titles tab of the achievement window.</summary>
    public const int Titles = 66;
}
