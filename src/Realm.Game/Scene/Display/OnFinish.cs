namespace Realm.Game.Scene.Display;

/// <summary>Told when a display has its first body, or when it has come to the end of a walk.</summary>
public delegate void OnFinish(BaseDisplay display);
