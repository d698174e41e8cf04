namespace Realm.Practice;

/// <summary>Why the practice world refuses something. Each needs its text among the error texts of the tables.</summary>
public static class ResultCodes
{
    /// <summary>The account has no character yet: the client opens the creation of one.</summary>
    public const ushort NoCharacter = 12;

    public const ushort NotOffered = 65000;
    public const ushort NameTaken = 65001;
    public const ushort NameNotAllowed = 65002;
    public const ushort NoSuchCharacter = 65003;
    public const ushort TooManyCharacters = 65004;
}
