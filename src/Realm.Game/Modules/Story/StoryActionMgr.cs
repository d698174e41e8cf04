/*
 * Accepts calls to skip, step and clear stories, and changes nothing.
 */
namespace Realm.Game.Modules.Story;

[Unbuilt]
public class StoryActionMgr
{
    public static readonly StoryActionMgr Instance = new();
    public void SkipAllActionScript() { }
    public void ClearData() { }

    public static void AutoStep() { }
}
