namespace Realm.Practice;

/// <summary>The answers that belong to no feature. A feature keeps its own in a nested class <c>Refused</c>.</summary>
public static class ResultCodes
{
    public const ushort Done = 0;

    /// <summary>For what the world cannot do, and for requests that no window would send.</summary>
    public const ushort NotOffered = 65000;

    /// <summary>The hero's level does not open the function yet.</summary>
    public const ushort NotOpen = 65010;
}
