/*
 * Merges the jobs of the recipes with those found in the content folder into one set, keyed by
 * address, in which content wins. Join collects the content's jobs from Files, IconAtlases, the
 * joined folders and Installed, then adds the aliases and puts the script checks in front of their
 * packages. Files and Installed are iterators, so their folders are read while Join walks through
 * them, whereas the assets are read only when a job's Make is called.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Content.Building;

/// <summary>
/// What lies in the content folder, as packages. A file's place is its address: "Music/UI/3003.ogg" becomes the package
/// "Music/UI/3003" and takes the place of a recipe of that address.
/// </summary>
static class Sources
{
    /// <summary>Folders with a meaning of their own.</summary>
    static readonly string[] Joined = ["tables", "texts", "install", "icons", "maps", "aliases", "actions"];

    public static IEnumerable<Job> Join(string source, IEnumerable<Job> recipes)
    {
        var jobs = new Dictionary<string, Job>();
        foreach (var job in recipes)
            if (!jobs.TryAdd(job.Key, job)) throw new InvalidOperationException($"two recipes make {job.Address}");
        var added = new List<Job>();
        Job?[] joined = [Texts.Job(source), Actions.Job(source), Maps.Job(source), Tables.Job(source)];
        foreach (var job in Files(source).Concat(IconAtlases.Jobs(source)).Concat(joined.OfType<Job>()).Concat(Installed(source)))
        {
            // Two jobs from the content can meet here too, and the later one then stays. Those
            // that replace nothing go to added, for UnusedArt.
            if (jobs.TryGetValue(job.Key, out var recipe)) RefuseOtherKind(recipe, job);
            else added.Add(job);
            jobs[job.Key] = job;
        }
        // The order counts: an alias can show a package of a recipe or of the content, so both
        // must be in, and the checks copy the keys of jobs, so they come after the aliases.
        AddAliases(source, jobs);
        UnusedArt.Warn(source, added, jobs);
        Stories.AddCheck(source, jobs);
        Guides.AddCheck(source, jobs);
        return jobs.Values;
    }

    /// <summary>A picture in place of a model would be packed without a word, and nobody would ever see either.</summary>
    static void RefuseOtherKind(Job recipe, Job job)
    {
        // Recipes of other kinds get an empty list and are not checked. One fitting input is
        // enough: an .ogg may replace a ".wav" recipe, a .png alone may not.
        string[] wanted = recipe.Kind switch { ".model" => [".glb"], ".wav" => [".wav", ".ogg"], ".png" => [".png"], _ => [] };
        if (wanted.Length > 0 && !job.Inputs.Any(file => wanted.Contains(Path.GetExtension(file).ToLowerInvariant())))
            throw new ContentException(job.Inputs[0], 0, $"{job.Address} is a {(recipe.Kind == ".model" ? "model" : recipe.Kind == ".wav" ? "sound" : "picture")}: "
                + $"only a {string.Join(" or ", wanted)} can take its place");
    }

    static void WarnOfUnused(string source)
    {
        foreach (string file in Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            if (Importers.Instead(file) is { } better && !file.StartsWith(Path.Combine(source, "install"), StringComparison.Ordinal))
                Console.Error.WriteLine($"{file}: warning: it is not used: save it as {better}");
    }

    static IEnumerable<Job> Files(string source)
    {
        if (!Directory.Exists(source)) yield break;
        WarnOfUnused(source);
        // Left out are the folders that have their own jobs, files that lie right in the content
        // folder, types that no importer knows, and layout files that hold blocks, which make no
        // package of their own.
        var files = Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories)
            .Select(file => (File: file, Name: Path.GetRelativePath(source, file).Replace('\\', '/')))
            .Where(file => !Joined.Contains(file.Name.Split('/')[0]) && file.Name.Contains('/') && Importers.Knows(file.File))
            .Where(file => !(LayoutSources.Holds(file.File, file.Name) && Layouts.HoldsBlocks(file.File)));
        var layouts = new LayoutSources(source);
        // Files that differ only in their extension become one package: "UI/a.png" and "UI/a.xml"
        // share the address "UI/a".
        foreach (var group in files.GroupBy(file => PackageFiles.Key(Path.ChangeExtension(file.Name, null))))
        {
            string[] inputs = [.. group.Select(file => file.File).Order(StringComparer.Ordinal)];
            string address = Path.ChangeExtension(group.First().Name, null);
            // Addresses ignore case, folders of this machine may not.
            if (inputs.CountBy(file => Path.GetExtension(file).ToLowerInvariant()).Any(kind => kind.Value > 1))
                throw new ContentException(inputs[1], 0, $"{address} is there already: {string.Join(", ", inputs.Select(Path.GetFileName))}");
            var blocks = inputs.Where(file => LayoutSources.Holds(file, address)).SelectMany(layouts.BlocksFor);
            if (Backdrop.IsScenery(address) && !inputs.Any(file => Path.GetExtension(file).ToLowerInvariant() == ".xml"))
            {
                if (inputs is not [var picture] || Path.GetExtension(picture).ToLowerInvariant() != ".png")
                    throw new ContentException(inputs[0], 0, "a scenery is one .png, which becomes the ground of its map: see content/ART.md");
                // Worked out now and not in Make, because the size also goes into the Note, where
                // a change of it shows even if the picture stays the same.
                var (width, height) = Backdrop.SizeOf(source, address);
                yield return new(address, inputs, () => Backdrop.Read(picture, address, width, height)) { Note = $"{width} x {height}" };
                continue;
            }
            var beside = inputs.Where(file => Path.GetExtension(file).ToLowerInvariant() == ".glb").SelectMany(GlbFile.PicturesOf);
            // Blocks and the pictures of a model are listed as inputs but give no assets of their
            // own: Make goes through inputs alone. Its query is lazy and reads the files each time
            // it is walked through.
            yield return new(address, [.. inputs, .. blocks, .. beside], () => inputs.Select(file => (Path.GetExtension(file).ToLowerInvariant(),
                LayoutSources.Holds(file, address) ? layouts.Read(file, address) : Importers.Read(file, address))));
        }
    }

    /// <summary>Files that the game reads as they are, like "info.txt", lie in the folder "install".</summary>
    static IEnumerable<Job> Installed(string source)
    {
        string folder = Path.Combine(source, "install");
        if (!Directory.Exists(folder)) yield break;
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            string name = Path.GetRelativePath(folder, file).Replace('\\', '/');
            // Nothing is grouped or imported here: the name keeps its extension, and the bytes go
            // in as they are.
            yield return new(name, [file], () => [("", new FileData(name, File.ReadAllBytes(file)))]) { Plain = true };
        }
    }

    /// <summary>Lines "address, address it shows" of the folder "aliases": many numbers, one look.</summary>
    static void AddAliases(string source, Dictionary<string, Job> jobs)
    {
        string folder = Path.Combine(source, "aliases");
        if (!Directory.Exists(folder)) return;
        var rows = Directory.GetFiles(folder, "*.tsv").Order(StringComparer.Ordinal).SelectMany(TableRow.Read);
        var shared = new HashSet<string>();
        ContentException.ThrowAll(rows, row =>
        {
            if (row.Cells.Length < 2) throw row.Fault("an alias needs two columns: its address, and the address that it shows");
            if (!jobs.TryGetValue(PackageFiles.Key(row.Cells[1]), out var shown)) throw row.Fault($"there is no package {row.Cells[1]}");
            // Made once, however many numbers show it.
            if (shared.Add(shown.Key))
            {
                // The old Make is held in a variable of its own; called through shown, the new one
                // would call itself. The result is copied to an array, since a lazy query would
                // read the files again for each alias, and the lock lets one thread make it while
                // others wait. If making throws, assets stays null and the next caller tries
                // again.
                var (make, made) = (shown.Make, new Lock());
                (string, object)[]? assets = null;
                jobs[shown.Key] = shown = shown with { Make = () => { lock (made) return assets ??= [.. make()]; } };
            }
            // By now shown is the wrapped job, from this row or an earlier one, so the alias
            // shares its assets.
            var alias = shown with { Address = row.Cells[0], Note = row.Cells[1] };
            if (!jobs.TryAdd(alias.Key, alias)) throw row.Fault($"there is a package {row.Cells[0]} already");
        });
    }
}
