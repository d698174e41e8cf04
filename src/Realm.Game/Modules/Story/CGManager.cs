/*
 * Offers static loading hooks that do nothing; the coroutine ends at once.
 */
namespace Realm.Game.Modules.Story;

[Unbuilt]
public class CGManager
{
    public static System.Collections.IEnumerator LoadCGAssets() { yield break; }
    public static void ReleaseCGAssets() { }

    public static void PreLoadCGAssets() { }
}
