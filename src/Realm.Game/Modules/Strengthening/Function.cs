namespace Realm.Game.Common.Consts;

public static partial class Function
{
    /// <summary>Polishing of equipment.</summary>
    public const int Polish = 54;
}
