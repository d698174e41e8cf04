namespace Realm.Game.Common.Consts;

public static partial class Function
{
    /// <summary>Polishing of equipment.</summary>
    public const int Polish = 54;

    /// <summary>The bubble that once advised refining.</summary>
    public const int RefineBubble = 124;
}
