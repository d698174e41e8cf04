using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Realm.Content.Building;

/// <summary>
/// Turns the authored content into packages. A package is made again when one of its files or this program has changed;
/// packages without a source are removed.
/// </summary>
public sealed class ContentBuilder(string source, string output)
{
    // Recipes are code: whoever changes this program may have changed any of them.
    static readonly string Program = typeof(ContentBuilder).Module.ModuleVersionId.ToString("N");

    public int Made { get; private set; }
    public int Kept { get; private set; }

    /// <summary>Builds everything and returns the faults that were found; a faulty package keeps its last sound file.</summary>
    public IReadOnlyList<ContentException> Build(IEnumerable<Job> recipes)
    {
        Directory.CreateDirectory(output);
        string indexPath = Path.Combine(output, PackageFiles.IndexName);
        var before = ReadIndex(indexPath);
        var after = new ConcurrentDictionary<string, string>();
        var faults = new ConcurrentBag<ContentException>();
        int made = 0;

        List<Job> jobs;
        try { jobs = [.. Sources.Join(source, recipes)]; }
        catch (ContentException fault) { return [fault]; }
        catch (AggregateException several) { return [.. several.InnerExceptions.Cast<ContentException>()]; }

        Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), job =>
        {
            string path = PackageFiles.Resolve(output, job.Key), stamp = Stamp(job);
            if (before.GetValueOrDefault(job.Key) == stamp && File.Exists(path))
            {
                after[job.Key] = stamp;
                return;
            }
            try
            {
                Write(path, Pack(job));
                after[job.Key] = stamp;
                Interlocked.Increment(ref made);
            }
            catch (ContentException fault) { faults.Add(fault); }
            catch (AggregateException several) { foreach (var fault in several.InnerExceptions.Cast<ContentException>()) faults.Add(fault); }
        });
        CopyInstallFiles(after);

        if (faults.IsEmpty)
            foreach (string gone in before.Keys.Except(after.Keys)) File.Delete(PackageFiles.Resolve(output, gone));
        Write(indexPath, Encoding.UTF8.GetBytes(string.Concat(after.OrderBy(entry => entry.Key, StringComparer.Ordinal)
            .Select(entry => $"{entry.Key}\t{entry.Value}\n"))));
        (Made, Kept) = (made, after.Count - made);
        return [.. faults.OrderBy(fault => fault.File, StringComparer.Ordinal).ThenBy(fault => fault.Line)];
    }

    static byte[] Pack(Job job)
    {
        if (job.Plain) return ((FileData)job.Make().Single().Asset).Bytes;
        var package = new PackageWriter();
        string name = job.Key[..^Package.Extension.Length];
        try
        {
            foreach (var (extension, asset) in job.Make()) package.Add(name + extension, asset);
        }
        // Readers of foreign formats fail in their own ways; the author needs to know the file.
        catch (Exception error) when (error is not (ContentException or AggregateException) && job.Inputs.Length > 0)
        {
            throw new ContentException(job.Inputs[0], 0, $"{error.GetType().Name}: {error.Message}");
        }
        return package.ToBytes();
    }

    /// <summary>Files that the game reads as they are, like "info.txt", lie in the folder "install".</summary>
    void CopyInstallFiles(ConcurrentDictionary<string, string> index)
    {
        string folder = Path.Combine(source, "install");
        if (!Directory.Exists(folder)) return;
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            string name = Path.GetRelativePath(folder, file).Replace('\\', '/').ToLowerInvariant();
            var bytes = File.ReadAllBytes(file);
            string path = PackageFiles.Resolve(output, name);
            if (!File.Exists(path) || !File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes)) Write(path, bytes);
            index[name] = Convert.ToHexStringLower(MD5.HashData(bytes));
        }
    }

    static string Stamp(Job job)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        hash.AppendData(Encoding.UTF8.GetBytes(Program + job.Note));
        foreach (string file in job.Inputs)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetFileName(file)));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    static Dictionary<string, string> ReadIndex(string path) => !File.Exists(path) ? [] : File.ReadLines(path)
        .Select(line => line.Split('\t')).Where(parts => parts.Length == 2).ToDictionary(parts => parts[0], parts => parts[1]);

    // The game may be reading the old file: the new one takes its place whole.
    static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string draft = path + ".new";
        File.WriteAllBytes(draft, bytes);
        File.Move(draft, path, true);
    }
}
