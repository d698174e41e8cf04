/*
 * Checks that saved data survives failed writes, kills, damaged files and older formats. Open
 * starts a world on the test's folder, Pay commits two purses as one step, and Gold reads one
 * back; Struck and Sql go beneath the store, copying its files while in use or changing the SQLite
 * file directly. A typical test opens and closes a world, harms what is on disk, opens again, and
 * compares the gold and what Recovery tells. The world has to be disposed before its file is
 * altered, except where a kill is imitated.
 */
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

    /// <summary>
    /// Stands in for the disk: it starts empty and notes the keys of each Write in sorted order, so
    /// the order of saving does not matter. A deleted key is noted like a saved one.
    /// </summary>
    sealed class CountingFile : ISaveFile
    {
        public List<string> Written { get; } = [];
        public Dictionary<string, byte[]> Read() => [];
        public void Write(IReadOnlyDictionary<string, byte[]?> changes) => Written.Add(string.Join(' ', changes.Keys.Order()));
    }

    /// <summary>
    /// xUnit builds a new instance for each case, so every case has a folder of its own, which
    /// Dispose removes.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("realm").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    string PathOf(string name) => Path.Combine(folder, name);
    string Save => PathOf(SavedWorld.FileName);

    /// <summary>A world that reads Anna's purse when it starts.</summary>
    SavedWorld Open() => SavedWorld.TryOpen(folder, store =>
    {
        // The value is dropped on purpose: loading here makes an unreadable purse fail during
        // opening, while TryOpen can still go back to a copy.
        store.Load<Purse>("anna");
        return new PracticeWorld(DateTimeOffset.UnixEpoch, store);
    })!;

    /// <summary>
    /// Both purses go into a single Commit, so afterwards either both amounts or neither may be
    /// found. Ben's purse is set to 0 when no amount is given.
    /// </summary>
    static void Pay(SavedWorld saved, int anna, int ben = 0)
    {
        saved.World.Store.Save("anna", new Purse { Gold = anna });
        saved.World.Store.Save("ben", new Purse { Gold = ben });
        saved.World.Store.Commit();
    }

    static int Gold(SavedWorld saved) => saved.World.Store.Load<Purse>("anna").Gold;

    /// <summary>What a kill at this moment would leave, in a folder of its own.</summary>
    string Struck()
    {
        string left = Directory.CreateDirectory(PathOf("left")).FullName;
        // The pattern also takes the files that SQLite keeps beside the save, such as the -wal
        // log, without which the latest commits would be missing. Subfolders are not searched, so
        // the copy does not copy itself, and overwriting allows a second call.
        foreach (string file in Directory.GetFiles(folder, SavedWorld.FileName + "*")) File.Copy(file, Path.Combine(left, Path.GetFileName(file)), overwrite: true);
        return left;
    }

    string? Sql(string statement, string? path = null)
    {
        // Without pooling the file is let go when the connection is disposed; a pooled one would
        // keep it open and get in the way of later steps.
        using var connection = new SqliteConnection($"Data Source={path ?? Save};Pooling=false");
        connection.Open();
        using var command = new SqliteCommand(statement, connection);
        return command.ExecuteScalar()?.ToString();
    }

    [Fact]
    public void Only_what_has_changed_is_written()
    {
        var file = new CountingFile();
        var store = new PracticeStore(file);
        // Four commits give three writes. The first 1 writes both purses, the second 1 changes
        // nothing and writes nothing, the 2 writes Anna's alone, and the later delete writes Ben's
        // key. Deleting "nobody" adds no key.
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
        string Left() => Sql(Purses, Path.Combine(Struck(), SavedWorld.FileName))!;
        // Creates the file and its table, which the trigger needs.
        Open().Dispose();
        // Only a purse of 3 is refused. FAIL, unlike ABORT, does not undo what the statement has
        // already done, so rolling back is left to the store.
        Sql("CREATE TRIGGER sick BEFORE INSERT ON documents WHEN NEW.json ->> 'Gold' = 3 BEGIN SELECT RAISE(FAIL, 'no'); END");
        using var saved = Open();
        Pay(saved, anna: 10);
        // The news may come from another thread once the server runs; the channel lets the test
        // wait for it.
        var told = System.Threading.Channels.Channel.CreateUnbounded<string?>();
        saved.World.Store.TroubleChanged += reason => told.Writer.TryWrite(reason);
        Pay(saved, anna: 7, ben: 3);
        // Anna's 7 was acceptable by itself, yet the file must still show the whole step before,
        // 10 and 0.
        Assert.Equal("10 0", Left());
        Assert.True(told.Reader.TryRead(out string? reason) && reason != null);

        Pay(saved, anna: 6, ben: 4);
        using var server = new PracticeServer(saved.World, webPort: null);
        // A null reason means the trouble is over. The server has to be running by then, and the
        // wait ends in failure after thirty seconds.
        Assert.Null(await told.Reader.ReadAsync().AsTask().WaitAsync(TimeSpan.FromSeconds(30)));
        Assert.Equal("6 4", Left());
    }

    [Fact]
    public void Nobody_else_gets_in_though_the_lock_is_deleted()
    {
        using var saved = Open();
        File.Delete(PathOf("lock"));
        // TryOpen answers null for a folder that is in use; the exclamation mark in Open does not
        // change that.
        Assert.Null(Open());
        Pay(saved, 5);
        Assert.Null(saved.World.Store.Trouble);
    }

    [Fact]
    public void The_save_of_a_newer_game_is_refused_and_stays_as_it_is()
    {
        Open().Dispose();
        Sql("PRAGMA user_version = 99");
        // Names and contents of all the .sqlite files are compared, so neither a rewrite nor an
        // added copy would go unnoticed.
        var saves = () => Directory.GetFiles(folder, "*.sqlite").Order().Select(file => (file, Convert.ToHexString(File.ReadAllBytes(file)))).ToList();
        var before = saves();
        Assert.Contains("newer version", Assert.Throws<NewerSaveException>(Open).Message);
        Assert.Equal(before, saves());
    }

    [Theory]
    [InlineData(0, 8, false)]
    [InlineData(20, 5, true)]           // the header of the log
    [InlineData(100, 5, true)]          // its first change
    [InlineData(-100, 7, true)]         // its last
    public void Damage_to_the_latest_changes_costs_only_those_and_is_told(int place, int gold, bool isTold)
    {
        string left;
        using (var saved = Open())
        {
            Pay(saved, 5);
            // Folding brings the 5 into the main file, so the log holds 6, 7 and 8. That is why
            // damage near the log's beginning leads back to 5, and damage near its end loses only
            // the 8.
            saved.World.Store.Fold();
            foreach (int later in (int[])[6, 7, 8]) Pay(saved, later);
            left = Struck();
        }
        string log = Path.Combine(left, SavedWorld.FileName + "-wal");
        byte[] bytes = File.ReadAllBytes(log);
        // Flips a single bit. A positive place counts from the start, a negative one from the end,
        // and 0 leaves the log whole as the control case.
        if (place != 0) bytes[place > 0 ? place : bytes.Length + place] ^= 1;
        File.WriteAllBytes(log, bytes);
        using var again = SavedWorld.TryOpen(left, store => new PracticeWorld(DateTimeOffset.UnixEpoch, store))!;
        Assert.Equal((gold, isTold), (Gold(again), again.Recovery?.CopyTime != null));
        if (isTold) Assert.Equal(bytes, File.ReadAllBytes(again.Recovery!.Aside + "-wal"));
    }

    [Fact]
    public void A_file_that_takes_nothing_more_is_written_anew_at_the_end()
    {
        Open().Dispose();
        // Every insert fails, so the payment stays in memory until the world closes; closing must
        // then write a new file. The next start finds the 5 and has no recovery to tell of.
        Sql("CREATE TRIGGER sick BEFORE INSERT ON documents BEGIN SELECT RAISE(FAIL, 'no'); END");
        using (var saved = Open())
        {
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
        // Turns Gold into Bold, which is still valid JSON, so a parser alone would not notice. The
        // search relies on the closed world having left its data in the main file.
        bytes[bytes.AsSpan().IndexOf("\"Gold\":5"u8) + 1] = (byte)'B';
        bytes = damage switch { "cut" => bytes[..5000], "emptied" => [], "overwritten" => [.. bytes.Reverse()], _ => bytes };
        if (damage == "gone") File.Delete(Save);
        else File.WriteAllBytes(Save, bytes);
        using (var saved = Open())
        {
            Assert.Equal(5, Gold(saved));
            Assert.NotNull(saved.Recovery!.CopyTime);
            // A missing file leaves nothing to set aside; in the other cases the damaged bytes are
            // kept exactly as found.
            if (damage == "gone") Assert.Null(saved.Recovery.Aside);
            else Assert.Equal(bytes, File.ReadAllBytes(saved.Recovery.Aside!));
        }
        using var later = Open();
        Assert.Equal((5, null), (Gold(later), later.Recovery));
    }

    [Fact]
    public void What_makes_no_sense_at_the_end_either_leads_back_to_the_last_good_start()
    {
        using (var saved = Open()) Pay(saved, 5);
        // There is no Commit here, so closing itself must write the text where a purse belongs.
        // The next start cannot load it and goes back to the 5.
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
            // An amount of 0 marks the unreadable cases: they start empty and are told as a
            // recovery without a copy. The old file is kept under a new name either way.
            Assert.Equal((gold, gold == 0), (Gold(saved), saved.Recovery is { CopyTime: null }));
            Assert.Equal(json, File.ReadAllText(PathOf("anna.json.old")));
            Pay(saved, 9);
        }
        // The old file comes back, but a save exists by now, so the 9 must win over it.
        File.WriteAllText(PathOf("anna.json"), json);
        using var again = Open();
        Assert.Equal(9, Gold(again));
    }
}
