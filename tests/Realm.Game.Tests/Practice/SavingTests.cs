using Microsoft.Data.Sqlite;
using Realm.Practice;
using Realm.Practice.Saving;

namespace Realm.Game.Tests.Practice;

public sealed class SavingTests : IDisposable
{
    sealed class Purse
    {
        public int Gold { get; set; }
    }

    sealed class CountingFile : ISaveFile
    {
        public List<string> Written { get; } = [];
        public Dictionary<string, byte[]> Read() => [];
        public void Write(IReadOnlyDictionary<string, byte[]?> changes) => Written.Add(string.Join(' ', changes.Keys.Order()));
    }

    readonly string folder = Directory.CreateTempSubdirectory("realm").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    string PathOf(string name) => Path.Combine(folder, name);
    string Save => PathOf(SavedWorld.FileName);

    /// <summary>A world that reads Anna's purse when it starts.</summary>
    SavedWorld Open() => SavedWorld.TryOpen(folder, store =>
    {
        store.Load<Purse>("anna");
        return new PracticeWorld(DateTimeOffset.UnixEpoch, store);
    })!;

    static void Pay(SavedWorld saved, int anna, int ben = 0)
    {
        saved.World.Store.Save("anna", new Purse { Gold = anna });
        saved.World.Store.Save("ben", new Purse { Gold = ben });
        saved.World.Store.Commit();
    }

    static int Gold(SavedWorld saved) => saved.World.Store.Load<Purse>("anna").Gold;

    string? Sql(string statement)
    {
        using var connection = new SqliteConnection($"Data Source={Save};Pooling=false");
        connection.Open();
        using var command = new SqliteCommand(statement, connection);
        return command.ExecuteScalar()?.ToString();
    }

    [Fact]
    public void Only_what_has_changed_is_written()
    {
        var file = new CountingFile();
        var store = new PracticeStore(file);
        foreach (int gold in (int[])[1, 1, 2])
        {
            store.Save("purse/anna", new Purse { Gold = gold });
            store.Save("purse/ben", new Purse());
            store.Delete("nobody");
            store.Commit();
        }
        store.Delete("purse/ben");
        store.Commit();
        Assert.Equal(["purse/anna purse/ben", "purse/anna", "purse/ben"], file.Written);
        Assert.Equal(["purse/anna"], store.Keys("purse/"));
    }

    [Fact]
    public async Task A_step_that_cannot_be_saved_leaves_no_half_and_is_tried_again_until_it_can()
    {
        const string Purses = "SELECT group_concat(json ->> 'Gold', ' ' ORDER BY key) FROM documents WHERE key IN ('anna', 'ben')";
        using var saved = Open();
        Pay(saved, anna: 10);
        var told = System.Threading.Channels.Channel.CreateUnbounded<string?>();
        saved.World.Store.TroubleChanged += reason => told.Writer.TryWrite(reason);
        Sql("CREATE TRIGGER sick BEFORE INSERT ON documents WHEN NEW.key = 'ben' BEGIN SELECT RAISE(FAIL, 'no'); END");
        Pay(saved, anna: 7, ben: 3);
        Pay(saved, anna: 6, ben: 4);
        Assert.Equal("10 0", Sql(Purses));
        Assert.True(told.Reader.TryRead(out string? reason) && reason != null);

        Sql("DROP TRIGGER sick");
        using var server = new PracticeServer(saved.World, webPort: null);
        Assert.Null(await told.Reader.ReadAsync().AsTask().WaitAsync(TimeSpan.FromSeconds(30)));
        Assert.Equal("6 4", Sql(Purses));
    }

    [Fact]
    public void A_file_that_takes_nothing_more_is_written_anew_at_the_end()
    {
        using (var saved = Open())
        {
            Sql("DROP TABLE documents");
            Pay(saved, 5);
            Assert.NotNull(saved.World.Store.Trouble);
        }
        using var again = Open();
        Assert.Equal((5, null), (Gold(again), again.Recovery));
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("emptied")]
    [InlineData("overwritten")]
    [InlineData("a letter changed")]
    [InlineData("gone")]
    public void A_damaged_save_is_set_aside_and_the_newest_copy_takes_its_place(string damage)
    {
        using (var saved = Open()) Pay(saved, 5);
        byte[] bytes = File.ReadAllBytes(Save);
        bytes[bytes.AsSpan().IndexOf("\"Gold\":5"u8) + 1] = (byte)'B';
        bytes = damage switch { "cut" => bytes[..5000], "emptied" => [], "overwritten" => [.. bytes.Reverse()], _ => bytes };
        if (damage == "gone") File.Delete(Save);
        else File.WriteAllBytes(Save, bytes);
        using (var saved = Open())
        {
            Assert.Equal(5, Gold(saved));
            Assert.NotNull(saved.Recovery!.CopyTime);
            if (damage != "gone") Assert.Equal(bytes, File.ReadAllBytes(saved.Recovery.Aside));
        }
        using var later = Open();
        Assert.Equal((5, null), (Gold(later), later.Recovery));
    }

    [Fact]
    public void What_makes_no_sense_at_the_end_either_leads_back_to_the_last_good_start()
    {
        using (var saved = Open()) Pay(saved, 5);
        using (var saved = Open()) saved.World.Store.Save("anna", "no purse");
        using var again = Open();
        Assert.Equal(5, Gold(again));
        Assert.Equal(2, Directory.GetFiles(folder, "damaged-*").Length);
    }

    [Theory]
    [InlineData("{ \"Gold\": 8 }", 8)]
    [InlineData("{ \"Go", 0)]
    [InlineData("null", 0)]
    public void Old_files_are_taken_over_once(string json, int gold)
    {
        File.WriteAllText(PathOf("anna.json"), json);
        using (var saved = Open())
        {
            Assert.Equal((gold, gold == 0), (Gold(saved), saved.Recovery is { CopyTime: null }));
            Assert.Equal(json, File.ReadAllText(PathOf("anna.json.old")));
            Pay(saved, 9);
        }
        File.WriteAllText(PathOf("anna.json"), json);
        using var again = Open();
        Assert.Equal(9, Gold(again));
    }
}
