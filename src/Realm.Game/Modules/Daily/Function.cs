/*
 * Adds one function id to the partial Function class in Realm.Game.Common.Consts.
 */
namespace Realm.Game.Common.Consts;

public static partial class Function
{
    public const int FindBack = 314;
}
