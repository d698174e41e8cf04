namespace Realm.Game.App;

/// <summary>
/// It stays when the player signs out: a window that belongs to the program and not to a character, or a static field that knows
/// nothing of one. The build names every other static field of a feature that changes.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class OutlivesLogoutAttribute : Attribute;
