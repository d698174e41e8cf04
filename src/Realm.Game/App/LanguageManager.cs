namespace Realm.Game.App;

/// <summary>Every text that a player sees, by key.</summary>
public static class LanguageManager
{
    public const string URL = "Xml/zh.assetbundle";

    static readonly Dictionary<string, string> _words = [];

    public static bool IsInited { get; private set; }

    /// <summary>Adds the lines "key:text" up to the first empty one; a key that comes again replaces its text.</summary>
    public static void SetUp(string data)
    {
        var lines = new StringReader(data);
        while (lines.ReadLine() is { Length: > 0 } line)
        {
            int colon = line.IndexOf(':');
            if (colon >= 0) _words[line[..colon]] = line[(colon + 1)..];
        }
        IsInited = true;
    }

    public static bool ContainsKey(string key) => _words.ContainsKey(key);

    public static string GetWord(string key)
    {
        if (_words.TryGetValue(key, out var text)) return text;
        Log.Error("【严重】:语言包找不到如下的翻译：" + key);
        return "";
    }

    public static string GetWord(string key, string param) => GetWord(key).Replace("{1}", param);

    /// <summary>The text with "{1}", "{2}" … replaced one after the other.</summary>
    public static string GetWord(string key, string[] param)
    {
        string text = GetWord(key);
        for (int i = 0; i < param.Length; i++) text = text.Replace($"{{{i + 1}}}", param[i]);
        return text;
    }

    public static string JoinStringArray(string[] list, string joinValue) => string.Join(joinValue, list);
}
