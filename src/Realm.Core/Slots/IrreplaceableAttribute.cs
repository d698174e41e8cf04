namespace Realm.Core.Slots;

/// <summary>
/// Leaves a type or member without a slot, so that scripts can't replace it: for code that runs before any script
/// can be loaded, and for the few hot roads where a measurement shows the cost of the test.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Constructor | AttributeTargets.Method
    | AttributeTargets.Property | AttributeTargets.Event, Inherited = false)]
public sealed class IrreplaceableAttribute : Attribute;
