using System.Collections;

namespace Realm.Game.Modules.Story.Playing;

/// <summary>Has the packages of the opening at hand before a new character sees it.</summary>
public static class CGManager
{
    /// <summary>While the character is being made.</summary>
    public static void PreLoadCGAssets()
    {
        foreach (string url in StoryView.Instance.GetPreLoadAssets()) AssetManager.Instance.LoadAsset<object>(url);
    }

    public static IEnumerator LoadCGAssets()
    {
        foreach (string url in StoryView.Instance.GetPreLoadAssets())
        {
            bool loaded = false;
            AssetManager.Instance.LoadAsset<object>(url, _ => loaded = true, Priority.res);
            while (!loaded) yield return null;
        }
    }

    public static void ReleaseCGAssets() => StoryView.Instance.ReleasePreLoadAssets();
}
