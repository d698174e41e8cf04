using System.Text.Json;
using Realm.Desktop;

namespace Realm;

/// <summary>Keeps the place of the window from one start to the next.</summary>
static class WindowMemory
{
    static string FileIn(string data) => Path.Combine(data, "window.json");

    public static WindowPlace? Read(string data)
    {
        try { return JsonSerializer.Deserialize<WindowPlace>(File.ReadAllText(FileIn(data))); }
        catch (Exception error) when (error is IOException or JsonException) { return null; }   // a first start, or a damaged file
    }

    public static void Write(string data, WindowPlace place) => File.WriteAllText(FileIn(data), JsonSerializer.Serialize(place));
}
