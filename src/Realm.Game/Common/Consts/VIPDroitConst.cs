/*
 * Numbers VIP rights: 16 to 18 for alchemy levels, 23 for Strengthen_ten.
 */
namespace Realm.Game.Common.Consts;

/// <summary>VIP rights.</summary>
public static class VIPDroitConst
{
    public const int AlchemyLevel1 = 16;
    public const int AlchemyLevel2 = 17;
    public const int AlchemyLevel3 = 18;
    public const int Strengthen_ten = 23;
}
