namespace Realm.Practice.Features;

/// <summary>A guild of wanderers. The first of its people leads it, the next two stand in for the leader.</summary>
/// <param name="AsksForPower">It lets the strong in by itself, and nobody else; otherwise its leader decides.</param>
public sealed record GuildRoster(ulong Id, string Name, uint Flag, ushort Level, bool AsksForPower, string Notice, params string[] People)
{
    /// <summary>The guild that takes everybody at once and has no leader. Clients know it by this number.</summary>
    public const ulong Open = 10000;

    const uint PowerOfLevel = 1500;

    public uint LeastPower => AsksForPower ? PowerOfLevel * Level * Level : 0;

    /// <summary>Whoever of these wanderers stands nowhere here begins without a guild, and may join a player's.</summary>
    public static readonly GuildRoster[] All =
    [
        new(Open, "The Open Hearth", 8060103, 3, false, "", "Maren", "Ansel"),
        new(5, "Dawn Wardens", 5020503, 6, false, "Up before the sun. We keep the roads safe, and breakfast is at six.", "Petra", "Rosalba", "Hedda"),
        new(1, "Lamplighters", 3060103, 9, true, "A light in every window. Raids on Sundays.", "Thessaly", "Morwenna", "Jasper", "Sibyl"),
        new(2, "Order of the Acorn", 7050503, 8, true, "Small beginnings, deep roots.", "Roderick", "Gunnhild", "Magnus"),
        new(3, "The Night Watch", 1060604, 4, false, "We know each other well enough. Please don't knock.", "Brindle", "Grimwald", "Valda"),
        new(4, "Millpond Irregulars", 9050803, 1, false, "Eight chairs round the table, and all of them taken.",
            "Humphrey", "Primrose", "Greta", "Sorrel", "Lavinia", "Dunstan", "Nettle", "Wilfred"),
        new(6, "Salt and Sparrow", 2060704, 8, true, "Fair winds, sharp eyes.", "Saffron", "Linnet"),
        new(7, "Quiet Thunder", 6070404, 8, true, "Speak softly. Strike once.", "Balthus", "Quillon"),
        new(8, "The Ninth Lantern", 4080303, 2, false, "Back in a moment. O.", "Odile", "Ottilie"),
        new(9, "Copperleaf Company", 10020504, 7, true, "Bring a bow, a cloak and a good story.", "Falke", "Aldith"),
        new(10, "Hearth and Hollow", 5010901, 6, true, "Soup is always on.", "Cuthbert", "Merle"),
        new(11, "The Long Table", 6030103, 6, true, "There is room for one more, if it can lift the bench.", "Ignatius", "Lorcan"),
        new(12, "Foxglove Court", 3080604, 5, true, "Manners first, then magic.", "Juniper", "Ambrose"),
        new(13, "Bramble Guard", 8050304, 4, true, "Thorns out!", "Finch", "Celeste"),
        new(14, "Sunday Knights", 1040203, 4, true, "Heroes at the weekend, bakers on all other days.", "Barnaby", "Tansy", "Phineas"),
        new(15, "Puddle Jumpers", 2070703, 2, true, "Boots are provided.", "Reynard", "Marigold", "Erasmus"),
    ];
}
