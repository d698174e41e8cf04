namespace Realm.Practice.Saving;

/// <summary>Where a <see cref="PracticeStore"/> keeps its documents.</summary>
public interface ISaveFile
{
    /// <exception cref="DamagedSaveException">It is cut, or holds something else.</exception>
    Dictionary<string, byte[]> Read();

    /// <summary>Takes all of the changes or none; null deletes a document.</summary>
    /// <exception cref="IOException">None was taken.</exception>
    void Write(IReadOnlyDictionary<string, byte[]?> changes);

    /// <summary>Moves what was written lately to its final place. This may wait for the disk.</summary>
    /// <exception cref="IOException">It stays where it is, and is still safe.</exception>
    void Fold() { }
}
