namespace Realm.Content.Building;

/// <summary>
/// What lies in the content folder, as packages. A file's place is its address: "Music/UI/3003.ogg" becomes the package
/// "Music/UI/3003" and takes the place of a recipe of that address.
/// </summary>
static class Sources
{
    /// <summary>Folders with a meaning of their own.</summary>
    static readonly string[] Joined = ["tables", "texts", "install", "icons", "maps"];

    public static IEnumerable<Job> Join(string source, IEnumerable<Job> recipes)
    {
        var jobs = new Dictionary<string, Job>();
        foreach (var job in recipes)
            if (!jobs.TryAdd(job.Key, job)) throw new InvalidOperationException($"two recipes make {job.Address}");
        foreach (var job in Files(source)) jobs[job.Key] = job;
        foreach (var job in IconAtlases.Jobs(source)) jobs[job.Key] = job;
        foreach (var job in new[] { Texts.Job(source), Maps.Job(source) })
            if (job != null) jobs[job.Key] = job;
        return jobs.Values;
    }

    static IEnumerable<Job> Files(string source)
    {
        if (!Directory.Exists(source)) yield break;
        var files = Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories)
            .Select(file => (File: file, Name: Path.GetRelativePath(source, file).Replace('\\', '/')))
            .Where(file => !Joined.Contains(file.Name.Split('/')[0]) && file.Name.Contains('/') && Importers.Knows(file.File));
        foreach (var group in files.GroupBy(file => PackageFiles.Key(Path.ChangeExtension(file.Name, null))))
        {
            string[] inputs = [.. group.Select(file => file.File).Order(StringComparer.Ordinal)];
            string address = Path.ChangeExtension(group.First().Name, null);
            yield return new(address, inputs, () => inputs.Select(file => (Path.GetExtension(file).ToLowerInvariant(), Importers.Read(file, address))));
        }
    }
}
