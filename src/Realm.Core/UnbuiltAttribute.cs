namespace Realm.Core;

/// <summary>
/// Stands in for a class or member of a feature that is not written yet, and answers as for a player who does not have that
/// feature. On a class it covers all members. A body that is empty by design carries no mark.
/// </summary>
[AttributeUsage(AttributeTargets.All, Inherited = false)]
public sealed class UnbuiltAttribute : Attribute;
