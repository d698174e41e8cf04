namespace Realm.Practice.Saving;

/// <summary>What was done about a damaged save.</summary>
/// <param name="Aside">Where the damaged file lies now; nowhere when it was missing.</param>
/// <param name="CopyTime">Of when the world is now; none if it had to begin anew.</param>
public sealed record Recovery(string Reason, string? Aside, DateTime? CopyTime);

/// <summary>
/// A world that is kept in a folder, by one program at a time. A copy is made at every good start and every good end; a damaged
/// save is set aside, never overwritten, and the newest copy that works takes its place.
/// </summary>
public sealed class SavedWorld : IDisposable
{
    public const string FileName = "world.sqlite", StartCopy = "copy-at-start.sqlite", EndCopy = "copy-at-end.sqlite";

    readonly string folder;
    readonly FileLock claim;
    SaveDatabase database;

    SavedWorld(string folder, FileLock claim, Func<PracticeStore, PracticeWorld> make)
    {
        (this.folder, this.claim) = (folder, claim);
        var copies = new Queue<string>(
            new[] { StartCopy, EndCopy }.Select(PathOf).Where(File.Exists).OrderByDescending(File.GetLastWriteTimeUtc));
        if (!File.Exists(SavePath) && copies.Count == 0) TakeOverOldFiles();
        bool hasLoss = false;
        for (string? copy = null; ;)
        {
            database = new SaveDatabase(SavePath) { AcceptsLoss = hasLoss };
            try
            {
                World = make(new PracticeStore(database));
                break;
            }
            catch (LostChangesException loss)
            {
                database.Dispose();
                Recovery = new(loss.Message, KeepCopy(), File.GetLastWriteTime(SavePath));
                hasLoss = true;
            }
            catch (DamagedSaveException damage) when (Recovery is not { CopyTime: null })
            {
                database.Dispose();
                string? aside = SetAside(copy ?? SavePath);
                DateTime? copyTime = copies.TryDequeue(out copy) ? File.GetLastWriteTime(copy) : null;
                Recovery = new(Recovery?.Reason ?? damage.Message, Recovery?.Aside ?? aside, copyTime);
                Restore(copy);
            }
            catch
            {
                database.Dispose();
                throw;
            }
        }
        World.Store.Commit();
        TryToWrite(StartCopy);
    }

    /// <summary>Opens the world of a folder, or begins one there; none while another program has it.</summary>
    /// <param name="make">Makes the world on its store; called again when what was saved makes no sense to it.</param>
    /// <exception cref="IOException">The folder cannot be written, or a newer game has saved there.</exception>
    /// <exception cref="UnauthorizedAccessException">The folder is not ours.</exception>
    public static SavedWorld? TryOpen(string folder, Func<PracticeStore, PracticeWorld> make)
    {
        folder = Directory.CreateDirectory(folder).FullName;
        if (FileLock.TryTake(Path.Combine(folder, "lock")) is not { } claim)
            return null;
        try
        {
            return new SavedWorld(folder, claim, make);
        }
        catch (SaveInUseException)
        {
            // Somebody has deleted the lock of a world that still runs.
            claim.Dispose();
            return null;
        }
        catch
        {
            claim.Dispose();
            throw;
        }
    }

    public PracticeWorld World { get; }

    /// <summary>None if the save was sound.</summary>
    public Recovery? Recovery { get; }

    /// <summary>After the end: why the last changes are lost; null if they are safe.</summary>
    public string? Unsaved { get; private set; }

    string SavePath => PathOf(FileName);
    string PathOf(string name) => Path.Combine(folder, name);

    /// <summary>Saves a last time. The world must stand still by now.</summary>
    public void Dispose()
    {
        World.SaveAll();
        World.Store.Retry();
        if (World.Store.Trouble != null)
        {
            // On a full disk this makes room. The copy of this start holds the same.
            File.Delete(PathOf(EndCopy));
            World.Store.Retry();
        }
        database.Dispose();
        // A file that has broken while it was open takes nothing more, but a new one in its place may.
        if (World.Store.Trouble is { } trouble && !TryToWrite(FileName)) Unsaved = trouble;
        else TryToWrite(EndCopy);
        claim.Dispose();
    }

    /// <summary>Earlier versions kept one JSON file for each feature; their names become keys.</summary>
    void TakeOverOldFiles()
    {
        string[] files = Directory.GetFiles(folder, "*.json");
        SaveDatabase.Create(SavePath, files.ToDictionary(file => Path.GetFileNameWithoutExtension(file), File.ReadAllBytes));
        foreach (string file in files) File.Move(file, file + ".old", overwrite: true);
    }

    string NextAside => Enumerable.Range(1, int.MaxValue).Select(number => PathOf($"damaged-{number}.sqlite")).First(name => !File.Exists(name));

    /// <returns>Nothing if there was nothing.</returns>
    string? SetAside(string path)
    {
        string aside = NextAside;
        SaveDatabase.Move(path, aside);
        return File.Exists(aside) ? aside : null;
    }

    string KeepCopy()
    {
        string aside = NextAside;
        SaveDatabase.Copy(SavePath, aside);
        return aside;
    }

    void Restore(string? copy)
    {
        if (copy == null)
        {
            SaveDatabase.Create(SavePath, []);
            return;
        }
        File.Copy(copy, SavePath + ".new", overwrite: true);
        SaveDatabase.Move(SavePath + ".new", SavePath);
    }

    bool TryToWrite(string name)
    {
        try
        {
            Directory.CreateDirectory(folder);
            SaveDatabase.Create(PathOf(name), World.Store.Documents);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            World.Log?.Invoke($"{PathOf(name)} cannot be written: {failure.Message}");
            return false;
        }
    }
}
