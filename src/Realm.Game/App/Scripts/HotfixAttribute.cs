namespace Realm.Game.App.Scripts;

/// <summary>Marks what was written with scripts in mind; it changes nothing.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class HotfixAttribute : Attribute;
