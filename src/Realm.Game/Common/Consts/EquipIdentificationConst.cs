namespace Realm.Game.Common.Consts;

/// <summary>The window that identifies equipment.</summary>
public static class EquipIdentificationConst
{
    public const int PAGEMIN_1 = 1;
    public const int EQUIPMAX_12 = 12;
    public const int COPYSOURCE_3 = 3;
    public const int POOR_GRADES_10 = 10;
}
