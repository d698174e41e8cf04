using Realm.Engine.Resources;

namespace Realm.Engine.Tests;

public sealed class ResourceTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("realm-test").FullName;
    string File => Path.Combine(folder, "preferences.txt");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Preferences_survive_a_kill_and_a_damaged_line()
    {
        using (var first = new Preferences(File))
        {
            first.Set("name", "Ald\tric\n\\");
            first.Set("level", 38);
            first.Set("gone", 1);
            first.Delete("gone");
        }
        // The last line was cut short by a crash.
        System.IO.File.AppendAllText(File, "=half");
        using (var second = new Preferences(File)) second.Set("after", 2.5f);
        using var third = new Preferences(File);
        Assert.Equal("Ald\tric\n\\", third.GetString("name"));
        Assert.Equal(38, third.GetInt("level"));
        Assert.Equal(2.5f, third.GetFloat("after"));
        Assert.False(third.Has("gone"));
        Assert.Equal(-1, third.GetInt("name", -1));
    }

    [Fact]
    public void Thousands_of_changes_leave_a_short_file()
    {
        using (var many = new Preferences(File))
            for (int i = 0; i < 20_000; i++) many.Set($"file{i % 50}", i);
        Assert.InRange(new FileInfo(File).Length, 1, 40_000);
        using var again = new Preferences(File);
        Assert.Equal(19_999, again.GetInt("file49"));
    }

    [Theory]
    [InlineData("ui/a.pkg", true)]
    [InlineData("ui/../a.pkg", true)]
    [InlineData("../a.pkg", false)]
    [InlineData("/etc/a", false)]
    [InlineData(@"ui\..\..\a", false)]
    [InlineData("c:/a", false)]
    [InlineData("", false)]
    public void A_name_from_outside_stays_below_its_folder(string name, bool allowed)
    {
        if (allowed) Assert.StartsWith(folder, Folders.Below(folder, name));
        else Assert.Throws<UnauthorizedAccessException>(() => Folders.Below(folder, name));
    }
}
