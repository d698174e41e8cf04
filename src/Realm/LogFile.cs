using System.Text;
using Realm.Practice.Saving;

namespace Realm;

/// <summary>The log of one run: realm.log, and realm-2.log for a second game on the same data.</summary>
sealed class LogFile : IDisposable
{
    readonly FileLock claim;
    readonly FileStream file;

    public LogFile(string data)
    {
        for (int game = 1; ; game++)
        {
            string name = game == 1 ? "realm" : $"realm-{game}";
            if (FileLock.TryTake(Path.Combine(data, $".{name}.lock")) is not { } free) continue;
            claim = free;
            file = new FileStream(Path.Combine(data, name + ".log"), FileMode.Create, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
            return;
        }
    }

    public void Write(string text)
    {
        lock (file)
        {
            try { file.Write(Encoding.UTF8.GetBytes(text)); }
            catch (Exception error) when (error is IOException or ObjectDisposedException)
            {
                // A full disk must not end whoever wanted to say so; warnings and errors still reach the console.
            }
        }
    }

    public void Dispose()
    {
        lock (file) file.Dispose();
        claim.Dispose();
    }
}
