namespace Realm.Game.Common.Consts;

/// <summary>Facing codes. A side-view actor really faces only right or left.</summary>
public static class Directions
{
    public const int None = 0;
    public const int Top = 1;
    public const int Right = 2;
    public const int Down = 3;
    public const int Left = 4;
    public const int TopRight = 5;
    public const int TopLeft = 6;
    public const int DownRight = 7;
    public const int DownLeft = 8;
    public const int LeftRightRand = 100;
    public const int LeftRihgtNone = 101;

    /// <summary>Turn of the model about the vertical axis, in degrees.</summary>
    public static int GetAngleByDirect(int direct) => direct switch
    {
        Top => 0,
        Down => 180,
        Left or TopLeft or DownLeft => -90,
        _ => 90,
    };

    /// <summary>A diagonal's side; any other code stays.</summary>
    public static int GetFaceDirect(int direct) => direct switch
    {
        TopRight or DownRight => Right,
        TopLeft or DownLeft => Left,
        _ => direct,
    };
}
