namespace Realm.Game.Modules.Chat;

public static class ChatConstant
{
    // What a broadcast's template may hold.
    public const string intTag = "$int$", colorintTag = "$colorint$", stringTag = "$string$", roleTag = "$role$",
        role_none_color = "$role_none_color$", goodsTag = "$goods$", equipTag = "$equip$", goodsListTag = "$goods_num$",
        monsterTag = "$mon$", polishTag = "$polish$", elfpolishTag = "$elfpolish$", colorTag = "$color$", findPathTag = "$findPath$",
        skill = "$skill$", job = "$job$", title = "$title$";

    // The kinds of links: the first field of their payload.
    public const string LINK_TAG_ROLE = "roleName", LINK_TAG_GUILD_HIRING = "guild_hiring", LINK_TAG_FINDPATH = "findPath",
        LINK_TAG_OPENVIEW = "openview", LINK_TAG_EQUIPT = "showEquipt", LINK_TAG_ELF_EQUIPT = "showElfEquipt",
        SHOW_SIMPLE_EQUIPT = "showSimpleEquipt", LINK_TAG_ITEM = "SHOWITEM", SURPRISE_TAG_HEFL = "surprise_chest",
        LINK_TAG_RED_PACKET_REPLAY = "LINK_TAG_RED_PACKET_REPLAY", MINING_REPLAY = "mining_replay", MINING_HELP = "mining_help",
        MINING_RETURN = "mining_return", MINING_HELP_RETURN = "mining_help_return", CHANGE_MAP = "change_map", DARK_HELP = "dark_help",
        CONTEST = "contest", OTHERINFO = "otherInfo", FIGHT_NPC_HELP = "fight_npc_help";

    /// <summary>A name as a field of a link: none of its letters can end the field or the payload.</summary>
    public static string ToField(string name) => name.Replace("%", "%25").Replace("#", "%23").Replace("[", "%5B").Replace("]", "%5D");

    public static string FromField(string field) => Uri.UnescapeDataString(field);
}
