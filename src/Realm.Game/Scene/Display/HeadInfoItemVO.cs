namespace Realm.Game.Scene.Display;

/// <summary>A number that waits to be shown.</summary>
public sealed class HeadInfoItemVO(string value, Vector3 startPosition, int dir, HeadInfoItemType type, float totalShowTime, int labelSize,
    bool isCrit, string? prefix, string? baseVal, string? colorPrefix, int spacingX)
{
    /// <summary>Names of the letters as pictures.</summary>
    public string value = value;
    public Vector3 startPosition = startPosition;
    public int dir = dir;
    public HeadInfoItemType type = type;
    public float totalShowTime = totalShowTime;
    public int labelSize = labelSize;
    public bool isCrit = isCrit;
    public string? prefix = prefix;
    /// <summary>The number itself, for adding to it.</summary>
    public string? baseVal = baseVal;
    public string? colorPrefix = colorPrefix;
    public int spacingX = spacingX;
    /// <summary>What others do to monsters, so that the player's own hits stand out.</summary>
    public bool IsQuiet { get; init; }
}
