namespace Realm.Game.Common.Consts;

/// <summary>Rows of the client settings table.</summary>
public static class MiscClientConst
{
    public const int DARK_BOSS_ASSIST = 1049;
    public const int SKILL_COUNT = 1087;
    public const uint SHOW_LVUPVIEW = 1124;
}
