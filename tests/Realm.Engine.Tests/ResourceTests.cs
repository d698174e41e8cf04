/*
 * Checks what reaches the engine from disk or from other threads: preferences, packages, pictures
 * and background work, and also the object pool. Each test has a temporary folder of its own,
 * which Dispose removes. The preference tests close one Preferences and open another on the same
 * path, so they see what was really written and not what was held in memory. Tests that need the
 * platform start it themselves.
 */
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Engine.Scene;

namespace Realm.Engine.Tests;

public sealed class ResourceTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("realm-test").FullName;
    /// <summary>
    /// Hides System.IO.File inside this class, which is why the tests write that name in full.
    /// </summary>
    string File => Path.Combine(folder, "preferences.txt");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Preferences_survive_a_kill_and_a_damaged_line()
    {
        using (var first = new Preferences(File))
        {
            // A line of the file holds a name, a tab and a value, so a tab or a line break in a
            // value would split the entry if it were written as it is.
            first.Set("name", "Ald\tric\n\\");
            first.Set("level", 38);
            first.Set("gone", 1);
            first.Delete("gone");
        }
        // The last line was cut short by a crash.
        System.IO.File.AppendAllText(File, "=half");
        // The half line has no line break at its end. What is set now must not be glued to it, or
        // "after" would be lost as well.
        using (var second = new Preferences(File)) second.Set("after", 2.5f);
        using var third = new Preferences(File);
        Assert.Equal("Ald\tric\n\\", third.GetString("name"));
        Assert.Equal(38, third.GetInt("level"));
        Assert.Equal(2.5f, third.GetFloat("after"));
        Assert.False(third.Has("gone"));
        // The entry exists but is no number, so the fallback is returned.
        Assert.Equal(-1, third.GetInt("name", -1));
    }

    [Fact]
    public void A_password_is_kept_but_never_written_as_it_is()
    {
        // A file with a password in plain text. It must still be readable, and the plain text must
        // be gone from the file once the preferences are closed.
        System.IO.File.WriteAllText(File, "realm preferences 1\n=old\thunter2\n");
        using (var first = new Preferences(File))
        {
            first.SetSecret("new", "Söme pass");
            Assert.Equal("hunter2", first.GetSecret("old"));
        }
        var written = System.IO.File.ReadAllText(File);
        Assert.DoesNotContain("hunter2", written);
        // Looks for the plain ASCII part, which would be found whatever became of the ö.
        Assert.DoesNotContain("pass", written);
        using (var second = new Preferences(File)) Assert.Equal(("hunter2", "Söme pass", ""), (second.GetSecret("old"), second.GetSecret("new"), second.GetSecret("none")));
        // Without the key file the secret cannot be read back. It then looks like one that was
        // never set, and nothing is thrown.
        System.IO.File.Delete(File + ".key");                   // another machine
        using var third = new Preferences(File);
        Assert.Equal("", third.GetSecret("new"));
    }

    [Fact]
    public void Preferences_that_cannot_be_written_anew_go_on_in_the_old_file()
    {
        // A folder with this name stands in the way of the new file, so writing it fails while the
        // changes go on.
        Directory.CreateDirectory(File + ".new");
        using (var first = new Preferences(File))
            for (int i = 0; i < 1500; i++) first.Set("volume", i);
        using var second = new Preferences(File);
        Assert.Equal(1499, second.GetInt("volume"));
    }

    [Fact]
    public void Thousands_of_changes_leave_a_short_file()
    {
        using (var many = new Preferences(File))
            for (int i = 0; i < 20_000; i++) many.Set($"file{i % 50}", i);
        // An entry like that of file49 takes about 14 bytes, so 20,000 kept lines would need some
        // 280,000. Staying below 40,000 shows that replaced values are dropped.
        Assert.InRange(new FileInfo(File).Length, 1, 40_000);
        using var again = new Preferences(File);
        Assert.Equal(19_999, again.GetInt("file49"));
    }

    [Fact]
    public void Loads_of_one_package_are_shared_and_the_highest_priority_goes_first()
    {
        System.IO.File.WriteAllBytes(Path.Combine(folder, "a.assetbundle"), new PackageWriter().Add("a.txt", new FileData("a.txt", "text"u8.ToArray())).ToBytes());
        Platform.Start(folders: new Folders(folder, Path.Combine(folder, "data")));
        Platform.Workers.Inline = true;
        // Neither case nor the extension matters, so the first and third call name one package and
        // get one load. The third raises its priority to 5, and it is done while the missing one
        // still waits.
        var (late, missing, urgent) = (Platform.Loads.Load("A"), Platform.Loads.Load("none"), Platform.Loads.Load("a.assetbundle", 5));
        Assert.Same(late, urgent);
        Platform.Frame();
        Platform.Frame();
        Assert.True(urgent.Done && !missing.Done);
        Assert.Equal("text", urgent.Package!.Load<FileData>().Text);
        Platform.Frame();
        Assert.Contains("none.assetbundle is missing", missing.Error);
    }

    [Fact]
    public void A_picture_from_outside_is_read_or_refused()
    {
        var picture = PictureFile.Read(PngFile.Write(new PictureData(2, 1, [255, 0, 0, 255, 0, 0, 255, 255])), "head");
        Assert.Equal((2, 1), (picture.Width, picture.Height));
        Assert.Equal([255, 0, 0, 255, 0, 0, 255, 255], picture.Pixels);
        // A web page in place of a picture must end in this exception and not in a broken picture.
        Assert.Throws<InvalidDataException>(() => PictureFile.Read("<html>not found</html>"u8.ToArray(), "head"));
    }

    [Fact]
    public void Long_work_keeps_no_thread_from_what_only_waits()
    {
        Platform.Start();
        using var gate = new ManualResetEventSlim();
        int ended = 0;
        string answer = "";
        // All hundred jobs block on the gate. They share the loop variable, so the number they
        // return means nothing, and the callback just counts.
        for (int i = 0; i < 100; i++) Platform.Workers.Run("long", () => { gate.Wait(); return i; }, _ => ended++);
        Platform.Workers.Run("wait", async () => { await Task.Delay(1); return "answer"; }, text => answer = text);
        // The answer has to arrive while the gate is still shut, which fails if blocked jobs use
        // up the threads that the waiting one needs.
        Run(() => answer == "answer", milliseconds: 1000);
        Assert.Equal(("answer", 0), (answer, ended));
        gate.Set();
        Run(() => ended == 100, milliseconds: 10_000);
        Assert.Equal((100, 0), (ended, Platform.Workers.Pending));

        // Results are handed over as frames run, so waiting means running frames. A timeout is not
        // reported here; the assertion after the call finds it.
        static void Run(Func<bool> done, int milliseconds) => SpinWait.SpinUntil(() => { Platform.Frame(); return done(); }, milliseconds);
    }

    [Fact]
    public void A_pool_takes_back_the_oldest_copy_when_all_are_out()
    {
        Platform.Start();
        var pool = new ObjectPool("texts", new SceneObject("text"), ready: 1, limit: 2);
        var (first, second) = (pool.Take(), pool.Take());
        // The limit of 2 is reached, so the copy taken first is handed out again. That makes
        // second the oldest, and the next call would return it had it not been destroyed from
        // outside.
        Assert.Same(first, pool.Take());
        second.Destroy();
        Assert.NotSame(second, pool.Take());
        Assert.Equal(2, pool.UsedCount);
    }
}
