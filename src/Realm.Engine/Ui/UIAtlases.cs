namespace Realm.Engine.Ui;

/// <summary>The atlases that are loaded, by name. Sprites that were asked for too early appear when their atlas comes.</summary>
public static class UIAtlases
{
    static readonly Dictionary<string, AtlasData> known = new(StringComparer.OrdinalIgnoreCase);
    static readonly HashSet<string> reported = [];

    /// <summary>Grows with every change; widgets look again for what they did not find.</summary>
    internal static int Version { get; private set; }

    public static void Add(AtlasData atlas)
    {
        known[atlas.Name] = atlas;
        Version++;
        UIRoot.RefreshAll();
    }

    public static void Remove(string name)
    {
        if (known.Remove(name)) Version++;
    }

    public static AtlasData? Find(string name) => known.GetValueOrDefault(name);

    /// <summary>The first atlas that has a sprite of this name.</summary>
    public static AtlasData? With(string spriteName)
    {
        foreach (var atlas in known.Values)
            if (atlas.TryGet(spriteName, out _)) return atlas;
        return null;
    }

    /// <summary>Says once that a sprite does not exist.</summary>
    internal static void Missing(string sprite, string? atlas, SceneObject at)
    {
        if (known.Count == 0 || !reported.Add($"{atlas}/{sprite}")) return;
        string where = atlas == null ? "" : $" in atlas \"{atlas}\"";
        Log.Warning($"Sprite \"{sprite}\" is unknown{where}, asked for by {at}");
    }
}
