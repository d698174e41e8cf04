using System.Globalization;

namespace Realm.Game.Common.Diag;

/// <summary>
/// Small values that outlive the program, on this machine only. They belong to the player's character unless they are
/// asked for as the world's. What is first read, a default included, holds until something is set.
/// </summary>
public static class LocalVarManager
{
    const int FirstStep = 10000, LastStep = 10440;

    public static readonly Dictionary<string, string> cache = [];
    static Preferences? cached;

    static Dictionary<string, string> Cache
    {
        get
        {
            if (cached == Platform.Preferences)
                return cache;
            cache.Clear();
            cached = Platform.Preferences;
            return cache;
        }
    }

    static string FullKey(string key, bool isWorld = false) => isWorld ? key : MeVo.instance.Id.ToString(CultureInfo.InvariantCulture) + key;

    public static void SetInt(string key, int value, bool isWorld = false) => Set(FullKey(key, isWorld), value.ToString(CultureInfo.InvariantCulture));
    public static void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);
    public static void SetString(string key, string value) => Set(FullKey(key), value);
    public static void SetFloat(string key, float value) => Set(FullKey(key), value.ToString(CultureInfo.InvariantCulture));

    static void Set(string key, string text)
    {
        Cache[key] = text;
        Platform.Preferences.Set(key, text);
    }

    public static int GetInt(string key, int defaultValue = 0, bool isWorld = false) =>
        int.TryParse(Get(FullKey(key, isWorld), defaultValue.ToString(CultureInfo.InvariantCulture)), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value) ? value : defaultValue;

    public static bool GetBool(string key) => GetInt(key) != 0;

    public static string GetString(string key, string defaultValue = "") => Get(FullKey(key), defaultValue);

    public static float GetFloat(string key, float defaultValue = 0) =>
        float.TryParse(Get(FullKey(key), defaultValue.ToString(CultureInfo.InvariantCulture)), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : defaultValue;

    static string Get(string key, string missing)
    {
        if (!Cache.TryGetValue(key, out string? text))
            Cache.Add(key, text = Platform.Preferences.GetString(key, missing));
        return text;
    }

    /// <summary>For a new character: it reports each of its first steps again.</summary>
    public static void ResetData()
    {
        for (int step = LastStep; step >= FirstStep; step -= 10)
            SetBool(LocalVarConst.NEWBIE_STEP_SEND + step, false);
    }
}
