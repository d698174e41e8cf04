namespace Realm.Game.Common.Consts;

public static partial class Function
{
    /// <summary>The button of the timed activity that runs, and its window.</summary>
    public const int ActivityShortcut = 552;
}
