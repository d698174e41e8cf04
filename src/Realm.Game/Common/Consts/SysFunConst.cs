/*
 * Numbers system functions from 10 to 22, each name ending in its value; as shorts they widen to
 * int without a cast.
 */
namespace Realm.Game.Common.Consts;

/// <summary>Numbers of system functions.</summary>
public static class SysFunConst
{
    public const short SF_10 = 10;
    public const short SF_11 = 11;
    public const short SF_12 = 12;
    public const short SF_13 = 13;
    public const short SF_14 = 14;
    public const short SF_15 = 15;
    public const short SF_16 = 16;
    public const short SF_17 = 17;
    public const short SF_18 = 18;
    public const short SF_19 = 19;
    public const short SF_20 = 20;
    public const short SF_21 = 21;
    public const short SF_22 = 22;
}
