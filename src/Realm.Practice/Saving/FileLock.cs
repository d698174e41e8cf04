namespace Realm.Practice.Saving;

/// <summary>A claim that one program holds at a time. The system takes it back however that program ends.</summary>
public sealed class FileLock : IDisposable
{
    // "Somebody else has it" on Linux, macOS and Windows.
    static readonly int[] Busy = [11, 35, unchecked((int)0x80070020)];

    readonly FileStream file;

    FileLock(FileStream file) => this.file = file;

    /// <summary>None while another one holds it; any other hindrance is thrown.</summary>
    public static FileLock? TryTake(string path)
    {
        try
        {
            return new(new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException hindrance) when (Busy.Contains(hindrance.HResult))
        {
            return null;
        }
    }

    public void Dispose() => file.Dispose();
}
