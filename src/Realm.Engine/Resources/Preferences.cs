using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Realm.Engine.Resources;

/// <summary>
/// Small settings by name, durable as soon as they are set: each change is one line at the end of a file. The file is
/// written anew when most of its lines are outdated. Lines that a crash or a hand has damaged are skipped.
/// </summary>
public sealed class Preferences : IDisposable
{
    const string Header = "realm preferences 1";

    readonly Dictionary<string, string> values = new(StringComparer.Ordinal);
    readonly string? path;
    FileStream? journal;
    int lines;
    bool broken;

    /// <summary>Without a file everything is kept in memory only.</summary>
    public Preferences(string? path = null)
    {
        this.path = path;
        if (path == null) return;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        try
        {
            Open();
            Load();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A second window of the game: it reads nothing and writes nothing, rather than disturb the first.
            Log.Warning($"preferences {Path.GetFileName(path)}: {error.Message}; nothing will be kept");
            this.path = null;
        }
    }

    public IReadOnlyCollection<string> Keys => values.Keys;

    public bool Has(string key) => values.ContainsKey(key);

    public string GetString(string key, string missing = "") => values.GetValueOrDefault(key, missing);

    /// <summary>The number, or the default when there is none or the value is no number.</summary>
    public int GetInt(string key, int missing = 0) =>
        values.TryGetValue(key, out var text) && int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value) ? value : missing;

    public float GetFloat(string key, float missing = 0) =>
        values.TryGetValue(key, out var text) && float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : missing;

    public void Set(string key, string value)
    {
        if (values.TryGetValue(key, out var old) && old == value) return;
        values[key] = value;
        Write($"={Escape(key)}\t{Escape(value)}\n");
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    // ---- passwords

    const string Sealed = "sealed:";
    byte[]? sealingKey;

    /// <summary>Keeps a password: encrypted, with a key of this installation that only its user can read.</summary>
    public void SetSecret(string key, string value)
    {
        var plain = Encoding.UTF8.GetBytes(value);
        var whole = new byte[12 + 16 + plain.Length];
        RandomNumberGenerator.Fill(whole.AsSpan(0, 12));
        using var cipher = new AesGcm(SealingKey(), 16);
        cipher.Encrypt(whole.AsSpan(0, 12), plain, whole.AsSpan(28), whole.AsSpan(12, 16), Encoding.UTF8.GetBytes(key));
        Set(key, Sealed + Convert.ToBase64String(whole));
    }

    /// <summary>The password; empty when there is none, or when it was sealed by another installation.</summary>
    public string GetSecret(string key)
    {
        string kept = GetString(key);
        if (!kept.StartsWith(Sealed, StringComparison.Ordinal))
        {
            if (kept.Length == 0) return "";
            // An earlier version wrote it as it was. The file must forget that, not only outdate it.
            SetSecret(key, kept);
            if (path != null) Rewrite();
            return kept;
        }
        try
        {
            var whole = Convert.FromBase64String(kept[Sealed.Length..]);
            var plain = new byte[whole.Length - 28];
            using var cipher = new AesGcm(SealingKey(), 16);
            cipher.Decrypt(whole.AsSpan(0, 12), whole.AsSpan(28), whole.AsSpan(12, 16), plain, Encoding.UTF8.GetBytes(key));
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception error) when (error is FormatException or CryptographicException or OverflowException)
        {
            Log.Warning($"preferences: \"{key}\" cannot be read any more and has to be entered again");
            return "";
        }
    }

    byte[] SealingKey()
    {
        if (sealingKey != null) return sealingKey;
        string? file = path == null ? null : path + ".key";
        if (File.Exists(file) && File.ReadAllBytes(file) is { Length: 32 } known) return sealingKey = known;
        sealingKey = RandomNumberGenerator.GetBytes(32);
        if (file == null) return sealingKey;
        var own = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) own.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        File.Delete(file);
        using var made = new FileStream(file, own);
        made.Write(sealingKey);
        return sealingKey;
    }

    public void Delete(string key)
    {
        if (values.Remove(key)) Write($"-{Escape(key)}\n");
    }

    public void DeleteAll()
    {
        values.Clear();
        if (path != null) Rewrite();
    }

    FileStream Open() => journal = new(path!, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read, bufferSize: 1);

    void Load()
    {
        var content = new byte[journal!.Length];
        journal.ReadExactly(content);
        if (content.Length == 0) { journal.Write(Encoding.UTF8.GetBytes(Header + "\n")); return; }
        // A line that a crash cut short must not swallow the next one.
        if (content[^1] != '\n') journal.WriteByte((byte)'\n');
        int damaged = 0;
        foreach (string line in Encoding.UTF8.GetString(content).Split('\n', StringSplitOptions.RemoveEmptyEntries).Skip(1))
        {
            int tab = line.IndexOf('\t');
            if (line[0] == '=' && tab > 0) values[Unescape(line[1..tab])] = Unescape(line[(tab + 1)..]);
            else if (line[0] == '-' && tab < 0) values.Remove(Unescape(line[1..]));
            else { damaged++; continue; }
            lines++;
        }
        if (damaged > 0) Log.Warning($"preferences {Path.GetFileName(path)}: {damaged} damaged lines skipped");
    }

    void Write(string line)
    {
        if (path == null) return;
        try
        {
            if (journal == null) Open().Seek(0, SeekOrigin.End);
            journal!.Write(Encoding.UTF8.GetBytes(broken ? "\n" + line : line));
            broken = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full disk must not end the step that changed a setting. The next change tries again, on a line of its own.
            if (!broken) Log.Warning($"preferences {Path.GetFileName(path)}: {error.Message}; a change is not kept");
            broken = true;
            return;
        }
        if (++lines > 1000 && lines > values.Count * 4) Rewrite();
    }

    void Rewrite()
    {
        string fresh = path + ".new";
        try
        {
            using (var file = new FileStream(fresh, FileMode.Create))
            {
                using var writer = new StreamWriter(file, new UTF8Encoding(false), leaveOpen: true);
                writer.Write(Header + "\n");
                foreach (var (key, value) in values) writer.Write($"={Escape(key)}\t{Escape(value)}\n");
                writer.Flush();
                file.Flush(flushToDisk: true);
            }
            journal?.Dispose();
            // Something else, a virus scanner say, may hold the file just now: then the next change opens it.
            journal = null;
            try { File.Move(fresh, path!, overwrite: true); }
            finally { Open().Seek(0, SeekOrigin.End); }
            lines = values.Count;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The old file stays as it is, and some hundred changes later this is tried again.
            Log.Warning($"preferences {Path.GetFileName(path)}: {error.Message}; the file could not be written anew");
            lines = 0;
        }
    }

    static string Escape(string text) =>
        text.AsSpan().IndexOfAny("\\\t\n\r") < 0 ? text : text.Replace("\\", @"\\").Replace("\t", @"\t").Replace("\n", @"\n").Replace("\r", @"\r");

    static string Unescape(string text)
    {
        if (!text.Contains('\\')) return text;
        var plain = new StringBuilder(text.Length);
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] != '\\' || i + 1 == text.Length) { plain.Append(text[i]); continue; }
            plain.Append(text[++i] switch { 't' => '\t', 'n' => '\n', 'r' => '\r', var other => other });
        }
        return plain.ToString();
    }

    public void Dispose() => journal?.Dispose();
}
