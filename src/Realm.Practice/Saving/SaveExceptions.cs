namespace Realm.Practice.Saving;

/// <summary>Another program has the save open.</summary>
sealed class SaveInUseException() : IOException("Another program is using the save.");

/// <summary>This game would lose what it does not know.</summary>
public sealed class NewerSaveException(string path)
    : IOException($"{path} was saved by a newer version of the game. Please install that one; the file stays as it is.");

/// <summary>The latest changes are damaged; all before them is sound, and newer than any copy.</summary>
sealed class LostChangesException() : Exception("the latest changes cannot be read");
