using System.Text;
using Microsoft.Data.Sqlite;

namespace Realm.Practice.Saving;

/// <summary>The documents of a world in one SQLite file.</summary>
public sealed class SaveDatabase : ISaveFile
{
    readonly SqliteConnection connection;

    /// <summary>Opens the database of a folder; a new one takes over the JSON files of earlier versions.</summary>
    public SaveDatabase(string folder)
    {
        Directory.CreateDirectory(folder);
        connection = new(new SqliteConnectionStringBuilder { DataSource = Path.Combine(folder, "world.db"), Pooling = false }.ToString());
        connection.Open();
        using var command = new SqliteCommand(
            "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; CREATE TABLE IF NOT EXISTS documents (key TEXT PRIMARY KEY, json TEXT NOT NULL)",
            connection);
        command.ExecuteNonQuery();
        foreach (string old in Directory.GetFiles(folder, "*.json"))
        {
            Write(new Dictionary<string, byte[]?> { [Path.GetFileNameWithoutExtension(old)] = File.ReadAllBytes(old) });
            File.Move(old, old + ".old", overwrite: true);
        }
    }

    public Dictionary<string, byte[]> Read()
    {
        using var command = new SqliteCommand("SELECT key, json FROM documents", connection);
        using var rows = command.ExecuteReader();
        var documents = new Dictionary<string, byte[]>();
        while (rows.Read())
            documents[rows.GetString(0)] = Encoding.UTF8.GetBytes(rows.GetString(1));
        return documents;
    }

    public void Write(IReadOnlyDictionary<string, byte[]?> changes)
    {
        using var transaction = connection.BeginTransaction();
        foreach (var (key, json) in changes)
        {
            string order = json == null ? "DELETE FROM documents WHERE key = $key" : "REPLACE INTO documents VALUES ($key, $json)";
            using var command = new SqliteCommand(order, connection, transaction);
            command.Parameters.AddWithValue("$key", key);
            if (json != null) command.Parameters.AddWithValue("$json", Encoding.UTF8.GetString(json));
            command.ExecuteNonQuery();
        }
        transaction.Commit();
    }
}
