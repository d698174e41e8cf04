namespace Realm.Game.Modules.Wardrobe;

/// <summary>Which part of an actor a piece of the wardrobe dresses.</summary>
public static class ClosetPartType
{
    public const int head = 1;
    public const int body = 2;
    public const int weapon = 3;
    public const int hair = 4;
    public const int glasses = 5;
    public const int facepiece = 6;
    public const int bubble = 7;
}

/// <summary>What a look is to the player: unknown, ready to be activated, owned, or part of the suit that is shown.</summary>
public enum WardrobeState { none = 1, canActive = 2, actived = 3, worn = 4 }
