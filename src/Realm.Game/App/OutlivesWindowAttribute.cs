namespace Realm.Game.App;

/// <summary>A handler or timer of a window that is meant to go on after the window has closed. The checks name every other one.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OutlivesWindowAttribute : Attribute;
