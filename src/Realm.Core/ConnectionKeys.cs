using System.Globalization;

namespace Realm.Core;

/// <summary>
/// What client and server must agree on to sign frames: the keys, one of which the client picks at each login, and the
/// constants of the checksum. These are the practice server's; <see cref="Load"/> replaces them for any other server.
/// </summary>
public static class ConnectionKeys
{
    /// <summary>How far a byte is shifted before it is added to the sum, by its own two lowest bits.</summary>
    public static int[] ByteShifts { get; set; } = [3, 11, 7, 17];

    /// <summary>How far the key is shifted in the second, third and fourth way of mixing it with the sum.</summary>
    public static int[] KeyShifts { get; set; } = [5, 9, 13];

    /// <summary>The key that a checksum at the very start of a stream is made with.</summary>
    public static uint PrefixKey => Table[0];

    public static uint[] Table { get; set; } =
    [
        0x74FD24E5, 0x87977DE2, 0xBECB656D, 0x12234B5D, 0x78679295, 0x1EE59938,
        0xBDB4625B, 0xFBCF5B0A, 0xBF71001A, 0x16878BC3, 0x2B52B159, 0xC74770D1,
        0xED311EFA, 0xB20B2CF0, 0xA8DB15A6, 0xD3F1B5D3, 0x29A7AE7A, 0x830033F7,
        0x3A82977A, 0x75D721B4, 0xAC0D97B9, 0x9D9A6FCE, 0x316096BD, 0x5B98109A,
        0x68EED4E2, 0x40B5B965, 0xF0598374, 0x7700690E, 0xCB5DB635, 0xD991BA58,
        0x6355E2AB, 0x4E7EF54E, 0x606D9D1A, 0x83045804, 0xB5FA1E19, 0xA762727A,
        0xA092C3DA, 0x1A5B2A08, 0x81079C7D, 0x5C9153F2, 0xE594CB8F, 0x48B3E5CA,
        0xF5B1CEDA, 0x177E82C2, 0xE1F1A91A, 0x9719CFF4, 0xE06A63B3, 0x5FA59F22,
        0x36C40B5B, 0xC677E5E5, 0x20352D7E, 0x5FE00470, 0xA8D3044C, 0xA3A12D8B,
        0xBE24E66F, 0x3D338C3D, 0x990737B5, 0xE485EA05, 0xD754389C, 0x487A393B,
    ];

    /// <summary>
    /// Takes the values of another server from the text of a setting. Each line names what it holds: "keys",
    /// "byte-shifts" or "key-shifts", and then the numbers, decimal or with 0x.
    /// </summary>
    public static void Load(string text)
    {
        var values = new Dictionary<string, uint[]> { ["keys"] = Table, ["byte-shifts"] = ToNumbers(ByteShifts), ["key-shifts"] = ToNumbers(KeyShifts) };
        foreach (var line in text.Split('\n'))
        {
            var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#'))
                continue;
            if (!values.ContainsKey(words[0]))
                throw new FormatException($"Connection keys: '{words[0]}' is not known.");
            values[words[0]] = [.. words.Skip(1).Select(ToNumber)];
        }
        if (values["keys"].Length is 0 or > byte.MaxValue)      // a login tells the place of its key in one byte
            throw new FormatException("Connection keys: there must be 1 to 255 keys.");
        if (values["byte-shifts"].Length != 4 || values["key-shifts"].Length != 3)
            throw new FormatException("Connection keys: there must be 4 byte shifts and 3 key shifts.");
        Table = values["keys"];
        ByteShifts = [.. values["byte-shifts"].Select(shift => (int)shift)];
        KeyShifts = [.. values["key-shifts"].Select(shift => (int)shift)];
    }

    static uint[] ToNumbers(int[] shifts) => [.. shifts.Select(shift => (uint)shift)];

    // The number itself stays out of the message: it may be a key.
    static uint ToNumber(string word) =>
        (word.StartsWith("0x", StringComparison.OrdinalIgnoreCase)
            ? uint.TryParse(word.AsSpan(2), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint number)
            : uint.TryParse(word, NumberStyles.None, CultureInfo.InvariantCulture, out number))
            ? number : throw new FormatException("Connection keys: one of the values is no number of 32 bits.");
}
