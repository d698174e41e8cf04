/*
 * Numbers the protocol's modules from 1 to 10, each name spelling its value.
 */
namespace Realm.Game.Common.Consts;

/// <summary>Modules of the protocol.</summary>
public static class ProtocolConst
{
    public const int MODULE_ONE = 1;
    public const int MODULE_TWO = 2;
    public const int MODULE_THREE = 3;
    public const int MODULE_FOUR = 4;
    public const int MODULE_FIVE = 5;
    public const int MODULE_SIX = 6;
    public const int MODULE_SEVEN = 7;
    public const int MODULE_EIGHT = 8;
    public const int MODULE_NINE = 9;
    public const int MODULE_TEN = 10;
    /// <summary>
    /// Equal to MODULE_SIX, as the next is to MODULE_SEVEN, so the number alone does not tell them
    /// apart.
    /// </summary>
    public const int MODULE_EIGHT_SIX = 6;
    public const int MODULE_EIGHT_SEVEN = 7;
}
