using System.Numerics;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Realm.Practice.Saving;

/// <summary>
/// The documents of a world in one SQLite file. Each bears a checksum: SQLite notices a broken page, but not a changed letter, and
/// many a document is first read long after the start.
/// </summary>
sealed class SaveDatabase : ISaveFile, IDisposable
{
    /// <summary>
    /// The form of the documents. Raise it when an older game could not read them any more, or would leave out a part of them when it saves.
    /// </summary>
    const long Form = 2;

    // SQLite's result codes for a file that is no longer ours, as against a disk that refuses.
    const int NoSuchTable = 1, Busy = 5, Corrupt = 11, Full = 13, NotADatabase = 26;
    const int SmallestPage = 512, SecondsToWaitForALock = 1;
    const int NoFoldingOnClose = 1006;

    /// <summary>Pages after which SQLite itself folds changes in, should that minute be a busy one.</summary>
    const int MostLoosePages = 4000;

    /// <summary>What SQLite keeps beside a database, by the end of its name.</summary>
    static readonly string[] Companions = ["-wal", "-shm", "-journal"];

    const string Folding = "PRAGMA wal_checkpoint(TRUNCATE)";

    readonly SqliteConnection connection;

    /// <summary>Reads what is left when the latest changes are damaged.</summary>
    public bool AcceptsLoss { get; init; }

    SaveDatabase(string path, SqliteOpenMode mode) => connection = new(new SqliteConnectionStringBuilder
    {
        DataSource = path, Mode = mode, Pooling = false, DefaultTimeout = SecondsToWaitForALock,
    }.ToString());

    /// <summary>One that is there already; the file is first touched by <see cref="Read"/>.</summary>
    public SaveDatabase(string path) : this(path, SqliteOpenMode.ReadWrite) { }

    /// <summary>Writes a whole database beside its place and then puts it there, so that no crash leaves half of one.</summary>
    public static void Create(string path, IEnumerable<KeyValuePair<string, byte[]>> documents)
    {
        string next = path + ".new";
        Delete(next);
        try
        {
            Fill(next, documents);
        }
        catch
        {
            // On a full disk even half of one would be in the way.
            Delete(next);
            throw;
        }
        Move(next, path);
    }

    static void Fill(string path, IEnumerable<KeyValuePair<string, byte[]>> documents)
    {
        using var database = new SaveDatabase(path, SqliteOpenMode.ReadWriteCreate);
        try
        {
            database.connection.Open();
            database.Run("PRAGMA journal_mode = MEMORY");
            database.Run("CREATE TABLE documents (key TEXT PRIMARY KEY, json TEXT NOT NULL, checksum INTEGER NOT NULL)");
            database.Run($"PRAGMA user_version = {Form}");
        }
        catch (SqliteException failure)
        {
            throw Refusal(failure);
        }
        database.Write(documents.ToDictionary(document => document.Key, byte[]? (document) => document.Value));
    }

    /// <summary>Moves a closed database together with the changes that are not yet folded into it.</summary>
    public static void Move(string from, string to)
    {
        foreach (string end in Companions)
        {
            if (File.Exists(from + end)) File.Move(from + end, to + end, overwrite: true);
            else File.Delete(to + end);
        }
        if (File.Exists(from)) File.Move(from, to, overwrite: true);
    }

    /// <summary>The same, and the original stays.</summary>
    public static void Copy(string from, string to)
    {
        foreach (string end in (string[])["", .. Companions])
            if (File.Exists(from + end)) File.Copy(from + end, to + end, overwrite: true);
    }

    static void Delete(string path)
    {
        foreach (string end in (string[])["", .. Companions]) File.Delete(path + end);
    }

    /// <exception cref="SaveInUseException">Another program has it.</exception>
    /// <exception cref="NewerSaveException">It is of a later version, and stays as it is.</exception>
    /// <exception cref="LostChangesException">The latest changes are damaged.</exception>
    public Dictionary<string, byte[]> Read()
    {
        // SQLite would take an empty file for a new database.
        if (new FileInfo(connection.DataSource) is not { Exists: true, Length: >= SmallestPage })
            throw new DamagedSaveException("the file is empty or gone");
        try
        {
            connection.Open();
            // It is ours alone from the first look on, whatever becomes of the lock beside it.
            Run("PRAGMA locking_mode = EXCLUSIVE");
            if (Run("PRAGMA user_version") is > Form) throw LeftAlone(new NewerSaveException(connection.DataSource));
            if (!AcceptsLoss && WriteAheadLog.HasLostChanges(connection.DataSource + "-wal")) throw LeftAlone(new LostChangesException());
            if (Run("PRAGMA integrity_check(1)") is string and not "ok" and var verdict)
                throw new DamagedSaveException($"{verdict}".ReplaceLineEndings(" "));
            var documents = ReadDocuments();
            // A step never waits for the disk; a power cut may then cost the last steps, but never half of one. The version is
            // set so that a file that cannot be written says so now.
            Run($"PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA wal_autocheckpoint = {MostLoosePages}");
            Run($"PRAGMA user_version = {Form}");
            Run(Folding);
            return documents;
        }
        catch (SqliteException failure)
        {
            if (failure.SqliteErrorCode is NoSuchTable or Corrupt or NotADatabase) throw new DamagedSaveException(failure.Message, failure);
            if (failure.SqliteErrorCode == Busy) throw new SaveInUseException();
            throw Refusal(failure);
        }
    }

    /// <summary>Closing would fold the changes in, and so write to the file.</summary>
    Exception LeftAlone(Exception reason)
    {
        SQLitePCL.raw.sqlite3_db_config(connection.Handle, NoFoldingOnClose, 1, out _);
        return reason;
    }

    Dictionary<string, byte[]> ReadDocuments()
    {
        using var command = new SqliteCommand("SELECT ifnull(key, ''), ifnull(json, ''), ifnull(checksum, 0) FROM documents", connection);
        using var rows = command.ExecuteReader();
        var documents = new Dictionary<string, byte[]>();
        while (rows.Read())
        {
            var (key, json) = (rows.GetString(0), rows.GetString(1));
            if (rows.GetInt64(2) != Checksum(key, json)) throw new DamagedSaveException($"\"{key}\" is not what was written");
            documents[key] = Encoding.UTF8.GetBytes(json);
        }
        return documents;
    }

    public void Write(IReadOnlyDictionary<string, byte[]?> changes)
    {
        try
        {
            using var transaction = connection.BeginTransaction();
            foreach (var (key, document) in changes)
            {
                using var command = new SqliteCommand("DELETE FROM documents WHERE key = $key", connection, transaction);
                command.Parameters.AddWithValue("$key", key);
                if (document != null)
                {
                    string json = Encoding.UTF8.GetString(document);
                    command.CommandText = "REPLACE INTO documents VALUES ($key, $json, $checksum)";
                    command.Parameters.AddWithValue("$json", json);
                    command.Parameters.AddWithValue("$checksum", Checksum(key, json));
                }
                command.ExecuteNonQuery();
            }
            transaction.Commit();
        }
        catch (SqliteException failure)
        {
            throw Refusal(failure);
        }
    }

    public void Fold()
    {
        try
        {
            Run(Folding);
        }
        catch (SqliteException failure)
        {
            throw Refusal(failure);
        }
    }

    public void Dispose() => connection.Dispose();

    object? Run(string statements)
    {
        using var command = new SqliteCommand(statements, connection);
        return command.ExecuteScalar();
    }

    /// <summary>The reason in SQLite's plain words, or in those that every full disk has.</summary>
    static IOException Refusal(SqliteException failure) => failure.SqliteErrorCode == Full
        ? new("the disk is full", OperatingSystem.IsWindows() ? unchecked((int)0x80070070) : 28)
        : new(SQLitePCL.raw.sqlite3_errstr(failure.SqliteErrorCode).utf8_to_string(), failure);

    static long Checksum(string key, string json)
    {
        uint sum = uint.MaxValue;
        foreach (char letter in key) sum = BitOperations.Crc32C(sum, letter);
        foreach (char letter in json) sum = BitOperations.Crc32C(sum, letter);
        return sum;
    }
}
