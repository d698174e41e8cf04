namespace Realm.Game.Modules.Chat;

[Unbuilt]
public class LabaView : SimpleView
{
    /// <summary>Each main screen has its own.</summary>
    public static LabaView INSTANCE = new();
}
