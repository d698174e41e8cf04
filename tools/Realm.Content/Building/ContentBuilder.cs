using System.Collections.Concurrent;
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;

namespace Realm.Content.Building;

/// <summary>
/// Turns the authored content into packages. A package is made again when one of its files or the code that makes it has
/// changed, or when it is damaged; packages without a source are removed.
/// </summary>
public sealed class ContentBuilder(string source, string output)
{
    const string Draft = ".new";

    /// <summary>What a package was made from, and what came of it.</summary>
    readonly record struct Entry(string Stamp, string Digest);

    readonly CodeStamps code = new();

    /// <summary>Told how many packages there are to make, before the first is made.</summary>
    public Action<int>? Begins { get; init; }

    public int Made { get; private set; }
    public int Kept { get; private set; }

    /// <summary>Builds everything and returns the faults that were found; a faulty package keeps its last sound file.</summary>
    public IReadOnlyList<ContentException> Build(IEnumerable<Job> recipes)
    {
        Directory.CreateDirectory(output);
        string indexPath = Path.Combine(output, PackageFiles.IndexName);
        var before = ReadIndex(indexPath);
        var after = new ConcurrentDictionary<string, Entry>();
        var faults = new ConcurrentBag<ContentException>();
        int made = 0;

        var jobs = new List<Job>();
        if (!Try(() => jobs.AddRange(Sources.Join(source, recipes)))) return Sorted();

        // All stamps first: a recipe that has run may have kept something.
        var stamps = new ConcurrentDictionary<string, string>();
        Each(job => stamps[job.Key] = Stamp(job));
        Begins?.Invoke(stamps.Count(stamp => before.GetValueOrDefault(stamp.Key).Stamp != stamp.Value));
        Each(job =>
        {
            // Without a stamp it is faulty already.
            if (!stamps.TryGetValue(job.Key, out string? stamp)) return;
            string path = PackageFiles.Resolve(output, job.Key);
            var known = before.GetValueOrDefault(job.Key);
            if (known.Stamp != stamp || !File.Exists(path) || known.Digest != Digest(File.ReadAllBytes(path)))
            {
                byte[] package = Pack(job);
                known = new(stamp, Digest(package));
                Write(path, package);
                Interlocked.Increment(ref made);
            }
            after[job.Key] = known;
        });

        if (before.Count > 0) RemoveAllBut([.. jobs.Select(job => job.Key)], before);
        (Made, Kept) = (made, after.Count - made);
        Write(indexPath, Encoding.UTF8.GetBytes(string.Concat(after.OrderBy(entry => entry.Key, StringComparer.Ordinal)
            .Select(entry => $"{entry.Key}\t{entry.Value.Stamp}\t{entry.Value.Digest}\n"))));
        return Sorted();

        void Each(Action<Job> step) =>
            Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), job => Try(() => step(job)));

        bool Try(Action step)
        {
            try { step(); return true; }
            catch (ContentException fault) { faults.Add(fault); }
            catch (AggregateException several)
            {
                foreach (var fault in several.InnerExceptions.Cast<ContentException>()) faults.Add(fault);
            }
            // Somebody saves, moves or deletes while we read.
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                faults.Add(new((error as FileNotFoundException)?.FileName ?? source, 0, error.Message));
            }
            return false;
        }

        IReadOnlyList<ContentException> Sorted() =>
            [.. faults.DistinctBy(fault => (fault.File, fault.Line, fault.Message))
                .OrderBy(fault => fault.File, StringComparer.Ordinal).ThenBy(fault => fault.Line)];
    }

    static byte[] Pack(Job job)
    {
        try
        {
            if (job.Plain) return ((FileData)job.Make().Single().Asset).Bytes;
            var package = new PackageWriter();
            string name = job.Key[..^Package.Extension.Length];
            foreach (var (extension, asset) in job.Make()) package.Add(name + extension, asset);
            return package.ToBytes();
        }
        // Readers of foreign formats fail in their own ways; the author needs to know the file. A recipe's file is its code.
        catch (Exception error) when (error is not (ContentException or AggregateException))
        {
            var place = job.Inputs.Length > 0 ? null
                : new StackTrace(error, true).GetFrames().FirstOrDefault(frame => frame.GetFileName() != null);
            throw new ContentException(place?.GetFileName() ?? job.Inputs.FirstOrDefault(job.Address), place?.GetFileLineNumber() ?? 0,
                $"{job.Address}: {(error is InvalidDataException ? "" : error.GetType().Name + ": ")}{error.Message}");
        }
    }

    /// <summary>Removes packages whose source has gone, and drafts that an interrupted build left behind.</summary>
    void RemoveAllBut(HashSet<string> wanted, Dictionary<string, Entry> known)
    {
        foreach (string file in Directory.GetFiles(output, "*", SearchOption.AllDirectories))
        {
            string name = Path.GetRelativePath(output, file).Replace('\\', '/');
            bool ours = name.EndsWith(Package.Extension, StringComparison.Ordinal) || name.EndsWith(Draft, StringComparison.Ordinal)
                || known.ContainsKey(name);
            if (ours && !wanted.Contains(name)) File.Delete(file);
        }
    }

    string Stamp(Job job)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        hash.AppendData(Encoding.UTF8.GetBytes(code.Of(Pack, job.Make) + job.Note));
        foreach (string file in job.Inputs)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetFileName(file)));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    static string Digest(byte[] package) => Convert.ToHexStringLower(MD5.HashData(package));

    // A damaged line only means that its package is made again.
    static Dictionary<string, Entry> ReadIndex(string path)
    {
        var index = new Dictionary<string, Entry>();
        if (File.Exists(path))
            foreach (string line in File.ReadLines(path))
                if (line.Split('\t') is [var key, var stamp, var digest]) index[key] = new(stamp, digest);
        return index;
    }

    // The game may be reading the old file: the new one takes its place whole.
    static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path + Draft, bytes);
        File.Move(path + Draft, path, true);
    }
}
