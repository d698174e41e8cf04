using System.Collections;

namespace Realm.Game.Resources.Update;

public enum DownloadEnd
{
    Whole,
    /// <summary>It broke off, but had come further: the next try goes on there.</summary>
    Broken,
    Silent, DiskFull,
    /// <summary>It has another length than announced; what there was of it is gone.</summary>
    OtherFile,
}

/// <summary>
/// Fetches one file and goes on from what the local one holds already. It ends done or with an error; its owner asks once a frame.
/// </summary>
public abstract class RangeDownload(string strUrl, string strFileName)
{
    protected const int Kilo = 1024;

    public readonly string StrUrl = strUrl, StrFileName = strFileName;

    public abstract bool IsDone { get; }
    /// <summary>Empty until it has failed.</summary>
    public abstract string Err { get; }
    /// <summary>Kilobytes of the whole file; 0 until that is known.</summary>
    public abstract int Leng { get; set; }
    /// <summary>Kilobytes that the local file holds.</summary>
    public abstract int Position { get; }
    /// <summary>There was no room for it.</summary>
    public abstract bool DiskFull { get; }
    /// <summary>This transfer has brought more than there was: another try is worth it.</summary>
    public abstract bool Progressed { get; }
    public abstract void Close();

    /// <summary>What became of it, once <see cref="Follow"/> is over.</summary>
    public DownloadEnd End { get; private set; }

    /// <summary>Shows once a frame how it goes, until it ends.</summary>
    /// <param name="size">Bytes of the file as they were announced; nothing when nobody has said.</param>
    public IEnumerator Follow(int? size, Action show)
    {
        bool tooLong = false;
        while (!IsDone && Err.Length == 0)
        {
            if (Leng > 0) show();
            // Nobody waits for the end of what is not the file, and the disk is not filled with it.
            if (!tooLong && Position > size / Kilo + 1)
            {
                tooLong = true;
                Close();
            }
            yield return null;
        }
        bool isOther = tooLong || IsDone && size != null && GetFileLeng(StrFileName) != size;
        End = isOther ? DownloadEnd.OtherFile : IsDone ? DownloadEnd.Whole : DiskFull ? DownloadEnd.DiskFull : Progressed ? DownloadEnd.Broken : DownloadEnd.Silent;
        if (End == DownloadEnd.Whole) yield break;
        MyDebug.LogWarning($"{StrUrl}: {(isOther ? "it has another length than announced" : Err)}");
        if (isOther) Remove(StrFileName);
    }

    /// <summary>Bytes that a file holds; 0 when there is none.</summary>
    public static long GetFileLeng(string StrFileName) => new FileInfo(StrFileName) is { Exists: true } file ? file.Length : 0;

    /// <summary>Removes a file, if there is one. One that cannot be removed holds up nothing.</summary>
    public static void Remove(string path)
    {
        try
        {
            if (File.Exists(path)) File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { MyDebug.LogWarning($"{path} cannot be removed: {error.Message}"); }
    }

    /// <summary>What is asked of a server for the rest of a file.</summary>
    public static byte[] GetSendHeaders(Uri uri, long lStartPos) => System.Text.Encoding.UTF8.GetBytes(
        $"GET {uri.PathAndQuery} HTTP/1.1\r\nAccept: text/html, application/xhtml+xml, */*\r\nReferer: {uri.OriginalString}\r\nAccept-Language: zh-CN\r\n"
        + "User-Agent: Mozilla/5.0 (compatible; MSIE 9.0; Windows NT 6.1; WOW64; Trident/5.0)\r\nAccept-Encoding: gzip, deflate\r\n"
        + $"Host: {uri.Host}\r\nConnection: Keep-Alive\r\nCache-Control: no-cache\r\n{(lStartPos > 0 ? $"Range:bytes={lStartPos}-\r\n" : "")}\r\n");

    static readonly Lock logging = new();

    /// <summary>Adds to the log of updates, from any thread.</summary>
    public static void SaveLogFile(string msg)
    {
        try
        {
            string folder = AppStart.PersistentDataPath;
            lock (logging)
            {
                Directory.CreateDirectory(folder);
                File.AppendAllText(Path.Combine(folder, "log.txt"), msg);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Console.WriteLine(string.Format(LanguageManager.GetWord("ApkUpdateManager_900"), error.Message));
        }
    }

    // ---- how it looks on the screen

    public static string getBytesDes(int kilobytes) => kilobytes < Kilo ? $"{kilobytes}KB"
        : string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{MathF.Truncate((float)kilobytes / Kilo * 100) / 100}MB");

    /// <summary>Percent with two decimals, never rounded up.</summary>
    public float Percent => Leng > 0 ? (int)((float)Position / Leng * 10000) / 100f : 0;
}
