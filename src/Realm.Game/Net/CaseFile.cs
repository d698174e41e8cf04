namespace Realm.Game.Net;

/// <summary>
/// The state of a window as a text file: what the server said, message by message, as the traffic log prints it. The
/// program shows windows with them, and the tests read the same files.
/// </summary>
public static class CaseFile
{
    /// <summary>cases/WINDOW/NAME.txt below a folder.</summary>
    public static string PathOf(string folder, string window, string name) => Path.Combine(folder, "cases", window, name + ".txt");

    /// <summary>Hands the messages to the features, all at once.</summary>
    /// <exception cref="ArgumentException">The file holds a request, or a line that is no message.</exception>
    public static void Play(string path)
    {
        foreach (var (kind, body) in MessageText.Parse(File.ReadAllText(path), path))
        {
            if (kind != ShapeKind.Reply) throw new ArgumentException($"{path}: a case holds what the server says, and this is a request: {MessageText.Print(kind, body.AsSpan())}");
            var data = new NetData(body.Length);
            body.AsSpan().CopyTo(data.GetBuffer());
            AppNet.main.CallHandlers(data);
        }
    }
}
