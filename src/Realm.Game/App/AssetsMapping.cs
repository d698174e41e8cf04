namespace Realm.Game.App;

/// <summary>Other names for files. This build has none, so every file keeps its own.</summary>
public static class AssetsMapping
{
    public const string FOLDER = "Encrypt", MAPPING_FILE = "mapping.txt";
    public static Dictionary<string, string>? mapping;

    public static void InitMapping() { }
    public static string GetAlias(string url) => url;

    public static string[] getLocalString(string str) => str.Split(',') is [var first, var second, ..] ? [first, second]
        : throw new ArgumentException($"\"{str}\" has no comma");

    /// <summary>Unscrambles letters with the letters of a key, over and over.</summary>
    public static string Decrypt(char[] data, string secretKey)
    {
        char[] plain = [.. data];
        for (int i = 0; i < plain.Length && secretKey.Length > 0; i++) plain[i] ^= secretKey[i % secretKey.Length];
        return new(plain);
    }
}
