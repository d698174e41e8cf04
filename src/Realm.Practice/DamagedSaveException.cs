namespace Realm.Practice;

/// <summary>What was saved makes no sense. Thrown while a world is being made, it sends the program back to its last good copy.</summary>
public sealed class DamagedSaveException(string message, Exception? cause = null) : Exception(message, cause);
