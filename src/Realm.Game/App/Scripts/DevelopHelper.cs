namespace Realm.Game.App.Scripts;

/// <summary>Called at the start; a script may give it something to do.</summary>
public static class DevelopHelper
{
    public static void Init() { }
    public static void ApplicationPlaymodeStateChangedCallBack() { }
}
