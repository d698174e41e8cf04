namespace Realm.Game.Common.Consts;

/// <summary>What a display shows. The code decides the display class, the list that keeps it and its load priority.</summary>
public static class DisplayType
{
    public const int UNIT = 199;
    public const int ROLE = 100;
    public const int ROLE_MODE = 101;
    public const int ELEVATOR = 111;
    public const int NPC = 200;
    public const int SERVER_NPC = 201;
    public const int BOSS = 300;
    public const int MONSTER = 400;
    public const int PET = 402;
    public const int ROBOT = 403;
    public const int DANCER = 404;
    public const int FOLLOW = 405;
    public const int SPELLBOOK = 405;
    public const int SOUL = 406;
    public const int GUARDER = 407;
    public const int MAP_POINT = 500;
    public const int Trap = 501;
    public const int COPY_POINT = 600;
    public const int GUARD = 701;
    public const int ELF = 702;
    public const int CONVOY_TASK = 703;
    public const int ELFN = 704;
    public const int Monument = 800;
    public const int GuildTemperance = 900;
    public const int Holy = 1000;
    public const int Drop = 1100;
    public const int Balloon = 1200;
    public const int HEADSTONE = 999999;
    public const int SUBTYPE_HP = 1;
    public const int SUBTYPE_MP = 2;
    public const int SUBTYPE_BAOXIANG = 698;
    public const int SUBTYPE_BAOXIANGKAI = 699;
    public const int SUBTYPE_MONEY = 700;
    public const int ANIMATION = 10000;
}
