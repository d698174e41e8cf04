using System.Globalization;
using System.Runtime.InteropServices;

namespace Realm.Game.Common.Diag;

/// <summary>
/// Keeps the last errors and sends them to the error service, at most every ten seconds. What waits also stands in the
/// preferences, so that the error that ended the program is sent when it next starts.
/// </summary>
public static class QVLog
{
    const int Most = 10, MostLines = 20;
    const double Interval = 10;
    // All waiting entries travel in one address, which servers take only up to some 8000 characters.
    const int LongestEntry = 700;
    const string Slot = "error_log_";

    static readonly Lock writing = new();
    static readonly List<string> mWriteTxt = [];
    // Entries that the preferences do not hold yet: only the main thread writes those.
    static readonly List<(int Number, string Entry)> unsaved = [];
    static int written, mainThread;

    public static readonly List<string> mLines = [];
    public static double lastUpdateTime;
    public static bool IsEditor;

    /// <summary>Entries that wait to be sent, oldest first.</summary>
    public static IReadOnlyList<string> Waiting
    {
        get { lock (writing) return [.. mWriteTxt]; }
    }

    public static void Init()
    {
        mainThread = Environment.CurrentManagedThreadId;
        lastUpdateTime = 0;
        lock (writing)
            Restore();
        if (IsEditor)
            return;
        Realm.Engine.Diagnostics.Log.Written -= CaptureLog;
        Realm.Engine.Diagnostics.Log.Written += CaptureLog;
    }

    /// <summary>Takes over what an earlier run left, in its order.</summary>
    static void Restore()
    {
        mWriteTxt.Clear();
        unsaved.Clear();
        var left = new SortedDictionary<int, string>();
        for (int slot = 0; slot < Most; slot++)
            if (Platform.Preferences.GetString(Slot + slot).Split(':', 2) is [var number, var entry] && int.TryParse(number, CultureInfo.InvariantCulture, out int order))
                left[order] = entry;
        mWriteTxt.AddRange(left.Values);
        written = left.Count == 0 ? 0 : left.Keys.Max() + 1;
    }

    /// <summary>Called with every line of the log, on the thread that wrote it.</summary>
    public static void CaptureLog(string condition, string stacktrace, LogKind type)
    {
        if (GameConfig.NoUploadError || type is not (LogKind.Error or LogKind.Exception))
            return;
        string time = TimeUtil.GetTimeYyyymmddHhmmss((uint)ServerTime.Instance.Timestamp);
        string running = ((float)Platform.Clocks.Real).ToString(CultureInfo.InvariantCulture);
        PushUploadLog($"\nTime:{time}\nRunTime:{running}\n{condition} \n{stacktrace}");
    }

    public static void PushUploadLog(string str)
    {
        // Measured as it travels, where a line break takes three characters and an ideograph nine.
        for (int length = Math.Min(str.Length, LongestEntry); Uri.EscapeDataString(str).Length > LongestEntry; length = length * 9 / 10)
            str = str[..length];
        lock (writing)
        {
            if (mWriteTxt.Count >= Most)
                mWriteTxt.RemoveAt(0);
            mWriteTxt.Add(str);
            unsaved.Add((written++, str));
            if (Environment.CurrentManagedThreadId == mainThread)
                Save();
        }
    }

    static void Save()
    {
        foreach (var (number, entry) in unsaved)
            Platform.Preferences.Set(Slot + number % Most, $"{number}:{entry}");
        unsaved.Clear();
    }

    /// <summary>Called once a frame.</summary>
    public static void UploadLog()
    {
        if (unsaved.Count > 0)
            lock (writing)
                Save();
        if (GameConfig.NoUploadError || IsEditor || LoginMode.IsAttention || Platform.Clocks.Game - lastUpdateTime < Interval)
            return;
        string message;
        lock (writing)
        {
            if (mWriteTxt.Count == 0)
                return;
            message = mWriteTxt[0] + string.Concat(mWriteTxt.Skip(1).Select(entry => entry + "\n\n"));
            mWriteTxt.Clear();
            unsaved.Clear();
            for (int slot = 0; slot < Most; slot++)
                Platform.Preferences.Delete(Slot + slot);
        }
        lastUpdateTime = Platform.Clocks.Game;
        Main.DoCommitErrorLog($"{GetLogHeadInfo()}&msg={Uri.EscapeDataString(message)}");
    }

    public static string GetLogHeadInfo() => string.Create(CultureInfo.InvariantCulture,
        $"&server_id={LoginMode.Instance.serverId}&role_id={MeVo.instance.Id}&platform={SDKType.GetValue()}" +
        $"&os={Uri.EscapeDataString(RuntimeInformation.OSDescription)}&device={RuntimeInformation.OSArchitecture}");

    /// <summary>Notes a line for scripts that show what they find.</summary>
    public static void Log(params object?[] objs)
    {
        if (mLines.Count > MostLines)
            mLines.RemoveAt(0);
        mLines.Add(string.Join(", ", objs));
    }
}
