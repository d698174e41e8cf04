namespace Realm.Core;

/// <summary>Bytes that cannot be read as what they should be, or a value that the wire cannot carry.</summary>
public sealed class WireException(string message, Exception? cause = null) : Exception(message, cause);
