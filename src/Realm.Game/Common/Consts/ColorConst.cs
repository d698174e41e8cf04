namespace Realm.Game.Common.Consts;

/// <summary>Named colours: prefixes and formats of the inline markup, and colour values.</summary>
public static class ColorConst
{
    // prefixes and their formats
    public const string Color1 = "[96612d]";
    public const string Color1_format = Color1 + "{0}[-]";
    public const string Color2 = "[925d3c]";
    public const string Color2_format = Color2 + "{0}[-]";
    public const string Color3 = "[ba926e]";
    public const string Color3_format = Color3 + "{0}[-]";
    public const string Color4 = "[9d7354]";
    public const string Color4_format = Color4 + "{0}[-]";
    public const string LoveNameColor = "[d248fa]";
    public const string LoveNameColor_F = LoveNameColor + "{0}[-]";
    public const string WHITE = "[FFFFFF]";
    public const string WHITE_FORMAT = WHITE + "{0}[-]";
    public const string BLACK = "[000000]";
    public const string BLACK_FORMAT = BLACK + "{0}[-]";
    public const string RED1 = "[ee7474]";
    public const string RED1_FORMAT = RED1 + "{0}[-]";
    public const string RED2 = "[db0606]";
    public const string RED2_FORMAT = RED2 + "{0}[-]";
    public const string GREEN1 = "[129F31]";
    public const string GREEN1_FORMAT = GREEN1 + "{0}[-]";
    public const string AZURE = "[32e1d3]";
    public const string AZURE_FORMAT = AZURE + "{0}[-]";
    public const string GREEN_HIGH = "[00d124]";
    public const string GREEN_HIGH_FORMAT = GREEN_HIGH + "{0}[-]";
    public const string LOW = "[FFFFFF]";
    public const string LOW_FORMAT = LOW + "{0}[-]";
    public const string GREEN = "[00cc2d]";
    public const string GREEN_FORMAT = GREEN + "{0}[-]";
    public const string BLUE = "[00aeee]";
    public const string BLUE_FORMAT = BLUE + "{0}[-]";
    public const string PURPLE = "[d248fa]";
    public const string PURPLE_FORMAT = PURPLE + "{0}[-]";
    public const string ORANGE = "[ff7e00]";
    public const string ORANGE_FORMAT = ORANGE + "{0}[-]";
    public const string RED = "[DB0606]";
    public const string RED_FORMAT = RED + "{0}[-]";
    public const string PINK = "[fdf901]";
    public const string PINK_FORMAT = PINK + "{0}[-]";
    public const string YELLOW = "[FED600]";
    public const string YELLOW_FORMAT = YELLOW + "{0}[-]";
    public const string GRAY_STR = "[7c7c7c]";
    public const string GRAY_FORMAT = GRAY_STR + "{0}[-]";
    public const string GRAY2_STR = "[aeaeae]";
    public const string CYAN = "[00FFFF]";
    public const string CYAN_FORMAT = CYAN + "{0}[-]";
    public const string EquipTipsClolorEnabled = "[a0a0a0]";
    public const string Main_GREEN = "[00ff00]";
    public const string condition_green = "[25a750]";
    public const string condition_red = "[ff0000]";
    public const string condition_white = "[ffffff]";

    // further formats
    public const string GRAY_FORMAT1 = "[8e8e8e]{0}[-]";
    public const string GRAY_BROWN1 = "[62432b]{0}[-]";
    public const string RedTrueFormat = "[ff0000]{0}[-]";
    public const string Attr_Format = "[925d3c]{0}[-][96612d]{1}[-]";
    public const string CHAT_NAME = "[1da5f3][/b]{0}[-]";
    public const string CHAT_NAME_WORLDSERVER = "[d248fa][[/b]{0}][-]";
    public const string CHAT_CHANNEL_ALL = "[ffde74]{0}[-]";
    public const string CHAT_CHANNEL_GUILD = "[dee852]{0}[-]";
    public const string CHAT_CHANNEL_CAMP = "[BA00FF]{0}[-]";

    // colours of the prefixes above; a few differ from theirs
    public static readonly Color32 Color1_color = Color32.Rgb(0x96612d);
    public static readonly Color32 Color2_color_1 = Color32.Rgb(0x402d27);
    public static readonly Color32 Color3_color = Color32.Rgb(0xeae8d9);
    public static readonly Color32 Color4_color = Color32.Rgb(0x9d7354);
    public static readonly Color32 WHITE_COLOR = Color32.Rgb(0xffffff);
    public static readonly Color32 BLACK_COLOR = Color32.Rgb(0x000000);
    public static readonly Color32 RED1_COLOR = Color32.Rgb(0xee7474);
    public static readonly Color32 RED2_COLOR = Color32.Rgb(0xdb0606);
    public static readonly Color32 GREEN1_COLOR = Color32.Rgb(0x129f31);
    public static readonly Color32 AZURE_COLOR = Color32.Rgb(0x00e1d3);
    public static readonly Color32 GREEN_HIGH_COLOR = Color32.Rgb(0x00d124);
    public static readonly Color32 LOW_COLOR = Color32.Rgb(0xffffff);
    public static readonly Color32 GREEN_COLOR = Color32.Rgb(0x00cc2e);
    public static readonly Color32 BLUE_COLOR = Color32.Rgb(0x00aeee);
    public static readonly Color32 BLUE_COLOR2 = Color32.Rgb(0x1f5eff);
    public static readonly Color32 PURPLE_COLOR = Color32.Rgb(0xd248fa);
    public static readonly Color32 ORANGE_COLOR = Color32.Rgb(0xff7e00);
    public static readonly Color32 RED_COLOR = Color32.Rgb(0xdb0606);
    public static readonly Color32 PINK_COLOR = Color32.Rgb(0xfdf901);
    public static readonly Color32 YELLOW_COLOR = Color32.Rgb(0xfed600);
    public static readonly Color32 GRAY_COLOR = Color32.Rgb(0x7c7c7c);
    public static readonly Color32 CYAN_COLOR = Color32.Rgb(0x00ffff);

    // general
    public static readonly Color32 Common_Color = Color32.Rgb(0x96612d);
    public static readonly Color32 GrayColor = Color32.Rgb(0x94897c);

    // actor names
    public static readonly Color32 MY_NAME_COLOR = Color32.Rgb(0x98ff84);
    public static readonly Color32 TEAM_NAME_COLOR = Color32.Rgb(0xffee7e);
    public static readonly Color32 OTHER_NAME_COLOR = Color32.Rgb(0x77e4ff);
    public static readonly Color32 MY_GUILD_NAME_COLOR = Color32.Rgb(0x32e1d3);
    public static readonly Color32 OTHER_GUILD_NAME_COLOR = Color32.Rgb(0x68baff);
    public static readonly Color32 RED_NAME_COLOR = Color32.Rgb(0xff0000);

    // VIP levels
    public static readonly Color32 VIP1_COLOR1 = Color32.Rgb(0x67be92);
    public static readonly Color32 VIP1_COLOR2 = Color32.Rgb(0x96d6a5);
    public static readonly Color32 VIP1_COLOR3 = Color32.Rgb(0x1c533a);
    public static readonly Color32 VIP3_COLOR1 = Color32.Rgb(0x4d81e2);
    public static readonly Color32 VIP3_COLOR2 = Color32.Rgb(0x81b5f2);
    public static readonly Color32 VIP3_COLOR3 = Color32.Rgb(0x19344c);
    public static readonly Color32 VIP6_COLOR1 = Color32.Rgb(0xa45cd0);
    public static readonly Color32 VIP6_COLOR2 = Color32.Rgb(0xc09de7);
    public static readonly Color32 VIP6_COLOR3 = Color32.Rgb(0x383058);

    // outlines
    public static readonly Color32 GreenOutline = Color32.Rgb(0x417423);
    public static readonly Color32 BlueOutline = Color32.Rgb(0x205f8b);
    public static readonly Color32 YellowOutline = Color32.Rgb(0xa17012);
    public static readonly Color32 GrayOutline = Color32.Rgb(0x707070);

    // gradient ends
    public static readonly Color32 GreenStart = Color32.Rgb(0x5aff3c);
    public static readonly Color32 GreenEnd = Color32.Rgb(0x266f18);
    public static readonly Color32 RedStart = Color32.Rgb(0xffdcdc);
    public static readonly Color32 RedEnd = Color32.Rgb(0xff0000);
    public static readonly Color32 WhiteStart = Color32.Rgb(0x266f18);
    public static readonly Color32 WhiteEnd = Color32.Rgb(0x266f18);

    // hit flash of an attacked model
    public static readonly Color32 BeAttackStep1Color = Color32.Rgb(0xffbcbc);
    public static readonly Color32 BeAttackStep2Color = Color32.Rgb(0xff5050);
    public static readonly Color32 BeAttackMaintainColor = Color32.Rgb(0xff140a);

    // bars and marks
    public static readonly Color32 Blood = Color32.Rgb(0x00ff00);
    public static readonly Color32 purple = Color32.Rgb(0xdf1252);
    public static readonly Color32 orange = Color32.Rgb(0xff3a00);
    public static readonly Color32 red = Color32.Rgb(0xff0000);

    // floating combat texts
    public static readonly Color32 FIGHT_DAMAGE = Color32.Rgb(0xffffff);
    public static readonly Color32 FIGHT_BAOJI = Color32.Rgb(0xe400ff);
    public static readonly Color32 FIGHT_SHENGMING = Color32.Rgb(0x00ff24);
    public static readonly Color32 FIGHT_JINGBI = Color32.Rgb(0xffd200);
    public static readonly Color32 FIGHT_FALI = Color32.Rgb(0x00c8f3);
    public static readonly Color32 FIGHT_SELFBLOOD = Color32.Rgb(0xf30000);
    public static readonly Color32 FIGHT_DEBUFF = Color32.Rgb(0xf37e00);
    public static readonly Color32 FIGHT_MISS = Color32.Rgb(0xd6d6d6);
    public static readonly Color32 FIGHT_FIVE_DAMAGE = Color32.Rgb(0xff6600);

    // equipment of another job
    public static readonly Color32 OtherJobEquipmentMask = Color32.Rgb(0xf32200);

    // flags
    public static readonly Color32 flagColor1 = Color32.Rgb(0xff2121);
    public static readonly Color32 flagColor2 = Color32.Rgb(0xff8000);
    public static readonly Color32 flagColor3 = Color32.Rgb(0xffff00);
    public static readonly Color32 flagColor4 = Color32.Rgb(0xffffff);
    public static readonly Color32 flagColor5 = Color32.Rgb(0x37f53e);
    public static readonly Color32 flagColor6 = Color32.Rgb(0x4ad1f5);
    public static readonly Color32 flagColor7 = Color32.Rgb(0xfb23bb);
    public static readonly Color32 flagColor8 = Color32.Rgb(0x9e0fe1);

    // coloured texts
    public static string Color1Text(string text) => Color1 + text + "[-]";
    public static string Color2Text(string text) => Color2 + text + "[-]";
    public static string ColorTipsText(string text) => "[af9070]" + text + "[-]";
    public static string Color3Text(string text) => Color3 + text + "[-]";
    public static string Color4Text(string text) => Color4 + text + "[-]";
    public static string WhiteText(string text) => WHITE + text + "[-]";
    public static string BlackText(string text) => BLACK + text + "[-]";
    public static string Red1Text(string text) => RED1 + text + "[-]";
    public static string Red2Text(string text) => RED2 + text + "[-]";
    public static string Green1Text(string text) => GREEN1 + text + "[-]";
    public static string GreenHighText(string text) => GREEN_HIGH + text + "[-]";
    public static string LowText(string text) => LOW + text + "[-]";
    public static string GreenText(string text) => GREEN + text + "[-]";
    public static string GreenText1(string text) => GREEN + text + "[-]";
    public static string BlueText(string text) => BLUE + text + "[-]";
    public static string PurpleText(string text) => PURPLE + text + "[-]";
    public static string OrangeText(string text) => ORANGE + text + "[-]";
    public static string RedText(string text) => RED + text + "[-]";
    public static string PinkText(string text) => PINK + text + "[-]";
    public static string YellowText(string text) => YELLOW + text + "[-]";
}
