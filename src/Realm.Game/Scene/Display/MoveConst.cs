namespace Realm.Game.Scene.Display;

/// <summary>How a step of a path is made.</summary>
public static class MoveConst
{
    public const byte RUN = 0;
    public const byte JUMP_DOWN = 1;
    public const byte JUMP_UP = 2;
    public const byte FLY = 3;
    /// <summary>Added to a jump that is followed by another one: the next step starts at the moment of landing.</summary>
    public const byte DOUBLE_JUMP = 100;
}
