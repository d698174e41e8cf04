namespace Realm.Game.Common.Consts;

public static partial class Function
{
    /// <summary>The door on the main screen, and the ring behind it.</summary>
    public const int Wedding = 165, MarriedLife = 324;
}
