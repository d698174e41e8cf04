namespace Realm.Game.Scene.Display;

public static partial class DisplayCreater
{
    /// <summary>Statues of those who won; nobody has one yet.</summary>
    [Unbuilt]
    public static MonumentDisplay? CreateMonumentDisplay(PMonument monument, float x, float y, string title) => null;
}
