namespace Realm.Game.Resources;

/// <summary>The atlases that every window draws from, and which of them holds a sprite.</summary>
public class AtlasManager : Singleton<AtlasManager>
{
    public const string Common = "common", Common1 = "common1", Common2 = "common2", Common3 = "common3", Chat = "ChatAtlas", SkillIcon = "SkillIcon",
        TitleIcon = "TitleIcon", MonsterHeadAtlas = "MonsterHeadAtlas", MonsterManual = "MonsterManual", CommonIcon = "CommonIcon", CommonIcon1 = "CommonIcon1", CommonIcon2 = "CommonIcon2",
        frame_item_O_eff = "frame_item_O_eff", frame_item_R_eff = "frame_item_R_eff", frame_item_Y_eff = "frame_item_Y_eff",
        frame_item_BL_eff = "frame_item_BL_eff", frame_item_OL_eff = "frame_item_OL_eff", frame_item_PL_eff = "frame_item_PL_eff";

    public delegate void LoadCallBack(AtlasData? atlas);

    public sealed record AtlasAsset(string url, string key);

    static readonly AtlasAsset[] startSet =
    [
        new(AtlasUrl.CommonIconURL, CommonIcon), new(AtlasUrl.CommonIcon1URL, CommonIcon1), new(AtlasUrl.CommonIcon2URL, CommonIcon2),
        new(AtlasUrl.SkillIconURL, SkillIcon), new(AtlasUrl.TitleIconURL, TitleIcon),
        new(AtlasUrl.CommonURL, Common), new(AtlasUrl.Common1URL, Common1), new(AtlasUrl.Common2URL, Common2), new(AtlasUrl.Common3URL, Common3),
        new(AtlasUrl.ChatAtlasURL, Chat), new(AtlasUrl.MonsterHeadIconURL, MonsterHeadAtlas),
        new(AtlasUrl.ItemColor(frame_item_O_eff), frame_item_O_eff), new(AtlasUrl.ItemColor(frame_item_R_eff), frame_item_R_eff),
        new(AtlasUrl.ItemColor(frame_item_Y_eff), frame_item_Y_eff), new(AtlasUrl.ItemColor(frame_item_BL_eff), frame_item_BL_eff),
        new(AtlasUrl.ItemColor(frame_item_OL_eff), frame_item_OL_eff), new(AtlasUrl.ItemColor(frame_item_PL_eff), frame_item_PL_eff),
    ];

    readonly Dictionary<string, AtlasData> atlasDic = new(StringComparer.OrdinalIgnoreCase);
    int loadCount;
    Action? initCallback;

    /// <summary>Loads what every window needs, for the whole run; then calls back once.</summary>
    public void Init(Action? action)
    {
        (loadCount, initCallback) = (0, action);
        foreach (var (url, key) in startSet)
        {
            AssetManager.Instance.AddUnDestoryList(url, true);
            LoadAtlas(url, key, OnAtlasLoaded, true, Priority.res);
        }
    }

    /// <summary>One that is missing was named in the log; the game goes on without it.</summary>
    void OnAtlasLoaded(AtlasData? atlas)
    {
        if (++loadCount != startSet.Length) return;
        var call = initCallback;
        initCallback = null;
        call?.Invoke();
    }

    /// <param name="name">The name by which it is kept.</param>
    /// <param name="isCache">Keeps it for the whole run.</param>
    public void LoadAtlas(string url, string name, LoadCallBack? loadCallBack, bool isCache, Priority priority = Priority.defalt)
    {
        if (atlasDic.TryGetValue(name, out var known))
        {
            loadCallBack?.Invoke(known);
            return;
        }
        // The program has read some of them before there was a game.
        if (isCache && UIAtlases.Find(name) is { } early)
        {
            atlasDic.Add(name, early);
            loadCallBack?.Invoke(early);
            return;
        }
        AssetManager.Instance.LoadAsset<AtlasData>(url, atlas =>
        {
            if (atlas != null && isCache) LoadAtlasCallBack(atlas);
            loadCallBack?.Invoke(atlas);
        }, priority);
    }

    public void LoadAtlasCallBack(AtlasData atlas)
    {
        // The first of a name stays.
        if (atlasDic.TryAdd(atlas.Name, atlas)) UIAtlases.Add(atlas);
    }

    public AtlasData? GetAtlas(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (atlasDic.TryGetValue(name, out var atlas)) return atlas;
        Log.Error("Can't find in Atlas Cache , Please Load it first!" + name);
        return null;
    }

    bool Holds(string atlas, string sprite) => atlasDic.TryGetValue(atlas, out var found) && found.TryGet(sprite, out _);

    /// <summary>The common atlas that holds a sprite.</summary>
    public AtlasData? GetCommonAtlas(string iconName) =>
        GetAtlas(Holds(Common, iconName) ? Common : Holds(Common1, iconName) ? Common1 : Holds(Common2, iconName) ? Common2 : Common3);

    public AtlasData? GetCommonIconAtlas(string iconName) => GetAtlas(CommonIcon);

    /// <summary>The atlas for the icon of an item, with or without the heads of monsters.</summary>
    public string GetCommonIconAtlasName(string name, bool containMonster = false) =>
        Holds(CommonIcon2, name) ? CommonIcon2 : Holds(CommonIcon, name) ? CommonIcon : containMonster && Holds(MonsterHeadAtlas, name) ? MonsterHeadAtlas : CommonIcon1;

    public string? FindCommonIconAtlasName(string name) =>
        Holds(CommonIcon2, name) ? CommonIcon2 : Holds(CommonIcon1, name) ? CommonIcon1 : Holds(CommonIcon, name) ? CommonIcon : null;

    public string? FindMonsterHeadAtlasName(string name) => Holds(MonsterHeadAtlas, name) ? MonsterHeadAtlas : null;
}
