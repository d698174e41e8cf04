using System.Text;
using Realm.Engine.Resources;

namespace Realm;

/// <summary>The folder for all that the program writes: whether it is of any use, and why not, in words for players.</summary>
static class DataFolder
{
    /// <summary>In bytes. The save, which lies below it, cannot be opened by a longer name.</summary>
    const int LongestPath = 400;

    /// <exception cref="IOException">Nothing can be kept there.</exception>
    public static void Require(string folder)
    {
        if (Encoding.UTF8.GetByteCount(Path.GetFullPath(folder)) > LongestPath || folder.Split('/', '\\').Any(name => name.Length > byte.MaxValue))
            throw new IOException($"The path of the folder {folder[..30]}… is too long. Choose a shorter one.");
        try
        {
            Directory.CreateDirectory(folder);
            using var test = File.Create(Path.Combine(folder, $"write-test-{Environment.ProcessId}"), 1, FileOptions.DeleteOnClose);
            test.WriteByte(1);
            test.Flush();
        }
        catch (UnauthorizedAccessException denial) { throw new IOException($"The folder {folder} is read-only.", denial); }
        catch (IOException failure) when (WebRequest.IsDiskFull(failure)) { throw new IOException($"The disk with the folder {folder} is full. Make some room there first.", failure); }
    }

    public static string Reason(Exception failure) => WebRequest.IsDiskFull(failure) ? "The disk is full. Make some room there first." : failure.Message;
}
