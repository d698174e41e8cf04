namespace Realm.Practice.Features;

/// <summary>Who a wanderer is and what it wears: rows of the wardrobe, of wings and of pets, 0 for none.</summary>
/// <param name="Haunt">The column around which it stays.</param>
sealed partial record Guest(uint Map, ushort Haunt, string Name, byte Job, byte Sex, ushort Level, uint Face, uint Hair)
{
    const uint Town = 10001, Wood = 10003;

    /// <summary>
    /// New ones go at the end: the place in this list makes the id. They stand only on synchronised maps: elsewhere the world does not
    /// know where the monsters are, and its company would stand in a heap of them.
    /// </summary>
    public static readonly Guest[] All =
    [
        new(Town, 105, "Petra", 1, 2, 60, Face: 10203, Hair: 40606)
        {
            Clothes = 1001, Pet = 1, PetName = "Socks", Rank = 23,
            Gear = [102100301, 102100302, 102100203, 102100206, 102100108, 400010004, 102100401, 102100402, 102100405, 103100110],
        },
        new(Town, 55, "Corvin", 2, 1, 11, Face: 10104, Hair: 40505) { Wing = 2, Temper = Temper.Refuses },
        new(Town, 146, "Ysolde", 3, 2, 31, Face: 10204, Hair: 40308) { Clothes = 1023, Wing = 1, Pet = 3, PetName = "Fizz" },
        new(Town, 24, "Tobin", 3, 1, 7, Face: 10102, Hair: 40103) { Hat = 50102 },
        new(Wood, 114, "Brindle", 1, 1, 15, Face: 10103, Hair: 40107) { Temper = Temper.Refuses },
        new(Wood, 80, "Ansel", 3, 1, 14, Face: 10103, Hair: 40304) { Clothes = 1033, Pet = 2, PetName = "Smudge" },
        new(Wood, 142, "Maren", 2, 2, 17, Face: 10202, Hair: 40207) { Clothes = 1022, Wing = 3, Pet = 8, PetName = "Button" },
        new(Town, 90, "Odile", 2, 2, 21, Face: 10203, Hair: 40207) { Temper = Temper.Absent, Pet = 9, PetName = "Inkblot" },
        new(Town, 38, "Clementine", 2, 2, 42, Face: 10202, Hair: 40207) { Clothes = 1002 },
        new(Town, 125, "Leopold", 3, 1, 43, Face: 10103, Hair: 40304) { Clothes = 1003 },
    ];

    public Temper Temper { get; init; } = Temper.Accepts;
    public uint Clothes { get; init; }
    public uint Hat { get; init; }
    public uint Wing { get; init; }
    public uint Pet { get; init; }
    public string PetName { get; init; } = "";
    /// <summary>Its step on the ladder of titles.</summary>
    public uint Rank { get; init; }
    /// <summary>How often it has changed its job, beyond what its gear says.</summary>
    public byte Turn { get; init; }
    /// <summary>What it wears beyond the plain pieces of its level.</summary>
    public uint[] Gear { get; init; } = [];
}
