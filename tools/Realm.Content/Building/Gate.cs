namespace Realm.Content.Building;

/// <summary>Lets one process at a time into an output folder.</summary>
static class Gate
{
    public static FileStream Enter(string path)
    {
        for (int tries = 0; ; tries++)
        {
            try { return new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) when (tries < 600) { Thread.Sleep(200); }
        }
    }
}
