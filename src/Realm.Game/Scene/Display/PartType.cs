namespace Realm.Game.Scene.Display;

/// <summary>What an actor's look is made of.</summary>
public enum PartType
{
    BODY = 1,
    HEAD = 2,
    MOUNT = 3,
    WING = 4,
    WEAPON = 5,
    WEAPON_EFFECT = 6,
    HAIR = 7,
    GLASSES = 8,
    FACE_PIECE = 9,
    HAT = 10,
}
