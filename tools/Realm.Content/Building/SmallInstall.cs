/*
 * Derives a smaller copy of a finished install, without the files that the rows of one table name,
 * and packs those files into a zip beside it. Make asks Later what to leave out, copies the rest,
 * writes a version file and an index cut down to what was kept, deletes leftovers and calls Pack.
 * It can run again over its own output, and then skips what looks unchanged by time, length, text
 * or count.
 */
using System.IO.Compression;

namespace Realm.Content.Building;

/// <summary>
/// The same content as a small install: without the files that the table of later downloads names. Beside it lies the data package that
/// holds just those, for the channels that fetch them all at once.
/// </summary>
static class SmallInstall
{
    public const string Folder = "small";
    const string Table = "SysSubcontractVo", Content = "content", DataPackage = "data.zip", VersionFile = "subpkg_ver.txt", Version = "1", Url = "url";

    /// <param name="install">The whole content.</param>
    public static void Make(string source, string install)
    {
        string tables = Path.Combine(source, "tables", Table);
        if (!Directory.Exists(tables)) return;
        // For the install "out/full" this gives "out/small/content"; GetFullPath lends a bare
        // relative name a parent folder.
        string target = Path.Combine(Path.GetDirectoryName(Path.GetFullPath(install))!, Folder), content = Path.Combine(target, Content);
        // Runs before anything is written, so a bad row in the table leaves an earlier small
        // install as it was.
        var later = Later(tables, install);
        var kept = Directory.GetFiles(install, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(install, file).Replace('\\', '/'))
            .Where(name => !later.Contains(name) && name is not (".lock" or PackageFiles.IndexName)).ToHashSet();

        Directory.CreateDirectory(content);
        foreach (string name in kept) Copy(new(Path.Combine(install, name)), new(Path.Combine(content, name)));
        WriteIfNew(Path.Combine(content, VersionFile), Version + "\n");
        WriteIfNew(Path.Combine(content, PackageFiles.IndexName), string.Concat(File.ReadLines(Path.Combine(install, PackageFiles.IndexName))
            .Where(line => kept.Contains(line.Split('\t')[0])).Select(line => line + "\n")));
        // A file copied by an earlier run may since have been named for later download, or have
        // left the install; without this it would stay in the small one.
        foreach (string file in Directory.GetFiles(content, "*", SearchOption.AllDirectories))
            if (Path.GetRelativePath(content, file).Replace('\\', '/') is not (VersionFile or PackageFiles.IndexName) and var name && !kept.Contains(name)) File.Delete(file);
        Pack(install, later, new(Path.Combine(target, DataPackage)));
    }

    /// <summary>The files that are left out, as they are called on disk.</summary>
    static HashSet<string> Later(string tables, string install)
    {
        var later = new HashSet<string>();
        foreach (string file in Directory.GetFiles(tables, "*.tsv"))
        {
            var rows = TableRow.Read(file).ToArray();
            int column = Array.IndexOf(rows[0].Cells, Url);
            ContentException.ThrowAll(rows.Skip(1), row =>
            {
                // In lower case, the spelling with which Make compares the names on disk and Pack
                // opens them.
                string name = row.Cells[column].ToLowerInvariant();
                // Scripts of updates are run only with a sum that the update service has listed.
                if (name.StartsWith("luascripts/", StringComparison.Ordinal)) throw row.Fault($"{row.Cells[column]} is a script: those are always installed");
                if (!File.Exists(PackageFiles.Resolve(install, name))) throw row.Fault($"there is no file {row.Cells[column]}");
                later.Add(name);
            });
        }
        return later;
    }

    static void Copy(FileInfo from, FileInfo to)
    {
        // Equal length and time count as the same file, which works because CopyTo hands on the
        // time of writing.
        if (to.Exists && to.Length == from.Length && to.LastWriteTimeUtc == from.LastWriteTimeUtc) return;
        Directory.CreateDirectory(to.DirectoryName!);
        // The time comes along.
        from.CopyTo(to.FullName, overwrite: true);
    }

    static void WriteIfNew(string path, string text)
    {
        if (!File.Exists(path) || File.ReadAllText(path) != text) File.WriteAllText(path, text);
    }

    static void Pack(string install, HashSet<string> later, FileInfo archive)
    {
        // The count of entries tells what the times cannot: a name dropped from the table, or an
        // added file that is older than the archive.
        if (archive.Exists && later.All(name => File.GetLastWriteTimeUtc(Path.Combine(install, name)) <= archive.LastWriteTimeUtc) && Holds(archive, later.Count)) return;
        string draft = archive.FullName + ".new";
        using (var zip = new ZipArchive(File.Create(draft), ZipArchiveMode.Create))
            // Packages are packed already.
            foreach (string name in later.Order(StringComparer.Ordinal)) zip.CreateEntryFromFile(Path.Combine(install, name), name, CompressionLevel.NoCompression);
        // The draft is closed by now, which completes the zip, and takes the real name only when
        // whole: a run broken off midway leaves the old archive in place.
        File.Move(draft, archive.FullName, overwrite: true);
    }

    static bool Holds(FileInfo archive, int files)
    {
        using var zip = ZipFile.OpenRead(archive.FullName);
        return zip.Entries.Count == files;
    }
}
