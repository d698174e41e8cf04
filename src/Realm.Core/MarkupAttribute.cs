namespace Realm.Core;

/// <summary>
/// Holds text that labels read as markup. The build refuses a player's words in it, and follows the text no further. Fields of messages
/// have it by the type "markup" of the schema.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class MarkupAttribute : Attribute;
