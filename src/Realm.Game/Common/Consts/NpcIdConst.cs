/*
 * Names single NPC ids for use in code; they follow no order, and GuildConst keeps one more,
 * STAR_MAZE_NPCID.
 */
namespace Realm.Game.Common.Consts;

/// <summary>NPCs that the code names.</summary>
public static class NpcIdConst
{
    public const int NpcWantedTask = 20000;
    public const int Identify_Npc = 100124;
    public const int SILK_ROAD = 200003;
    public const int SHOP = 100115;
    public const int GOLD_TASK = 100113;
    public const int EXP_TASK = 100105;
    public const int Week_TASK = 100120;
    public const int SWORD_KAEN = 100116;
    public const int MARRY = 100002;
    public const int CONVOY = 103002;
}
