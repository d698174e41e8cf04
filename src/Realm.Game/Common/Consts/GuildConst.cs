/*
 * Holds the guild's limits and codes as constants, without logic. MAX_DEPOT_ITEM_NUM and
 * MIN_AUTO_CHANGE_LEVEL are both 48 but independent, so change each alone.
 */
namespace Realm.Game.Common.Consts;

/// <summary>Limits and kinds of the guild.</summary>
public static class GuildConst
{
    public const int MAX_TRAINEE_NUM = 20;
    public const int MAX_VICE_PRESIDENT_NUM = 3;
    public const int MAX_HEALTH = 100;
    /// <summary>
    /// Round up when counting pages: 48 entries need (48 + 9) / 10 = 5, while 48 / 10 would lose
    /// the last 8.
    /// </summary>
    public const int PER_PAGE_NUM = 10;
    public const int MIN_AUTO_CHANGE_LEVEL = 48;
    public const int MAX_DEPOT_ITEM_NUM = 48;
    public const int STAR_MAZE_NPCID = 100134;
    public const byte MEMBER_OPER_PROMOTION = 1;
    public const byte MEMBER_OPER_REDUCE = 2;
    public const byte GUILD_MEMBER_TYPE_GIFT = 1;
    public const byte GUILD_MEMBER_TYPE_TEAMCOPY = 2;
    public const byte GUILD_MEMBER_TYPE_MARRY = 3;
    public const float GUILD_ANIMAL_POS_X = 33.0f;
    public const float GUILD_ANIMAL_POS_Y = 29.0f;
    public const byte PRAY_TYPE1 = 1;
    public const byte PRAY_TYPE2 = 2;
    public const byte PRAY_TYPE3 = 3;
}
