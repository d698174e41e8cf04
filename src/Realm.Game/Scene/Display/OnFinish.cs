namespace Realm.Game.Scene.Display;

/// <summary>Told when a display has its first body, or when it has come to the end of a walk.</summary>
public delegate void OnFinish(BaseDisplay display);

/// <summary>Told when a body has been loaded, with its texture and whether that one only stands in for the real one.</summary>
public delegate void CallModelObject(SceneObject? go, Picture? texture, bool repTexture);
