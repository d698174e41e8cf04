namespace Realm.SchemaGen;

/// <summary>
/// The folder of generated files. A file is written only when its text has changed, and appears at once as a whole, so
/// that two builds at the same time do not disturb each other. Files of schemas that are gone are removed.
/// </summary>
sealed class Output(string folder)
{
    readonly HashSet<string> written = [];

    public void Write(string name, string text)
    {
        Directory.CreateDirectory(folder);
        string path = Path.Combine(folder, name);
        written.Add(path);
        if (File.Exists(path) && File.ReadAllText(path) == text)
            return;
        string whole = $"{path}.{Environment.ProcessId}.tmp";
        File.WriteAllText(whole, text);
        File.Move(whole, path, overwrite: true);
    }

    public void RemoveOthers()
    {
        foreach (string file in Directory.GetFiles(folder, "*.cs"))
            if (!written.Contains(file))
                File.Delete(file);
    }
}
