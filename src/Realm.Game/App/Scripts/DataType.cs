namespace Realm.Game.App.Scripts;

/// <summary>
/// What a field of a script's message holds. Records are numbered from <see cref="PTYPE"/> on; a list is <see cref="LIST"/>
/// plus the code of its elements.
/// </summary>
public static class DataType
{
    public const int SBYTE = 0, BYTE = 1, SHORT = 2, USHORT = 3, INT = 4, UINT = 5, UINT64 = 6, STRING = 7, BOOL = 8;
    public const int BOOL_ARRAY = 9, STRING_ARRAY = 10, BYTE_ARRAY = 11, SHORT_ARRAY = 12, INT_ARRAY = 13, USHORT_ARRAY = 14, UINT_ARRAY = 15;
    public const int BOOL_A_A = 16, STRING_A_A = 17, BYTE_A_A = 18, SHORT_A_A = 19, INT_A_A = 20, USHORT_A_A = 21, UINT_A_A = 22, UINT_A_A_A = 23;
    public const int PTYPE = 100;
    public const int LIST = 0x40000000;
}

/// <summary>One field of a script's message.</summary>
public readonly record struct Describe(string name, int type);
