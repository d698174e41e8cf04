using System.Text.Json;
using Realm.Desktop;
using Realm.Engine.Diagnostics;

namespace Realm;

/// <summary>Keeps the place of the window from one start to the next.</summary>
static class WindowMemory
{
    static string FileIn(string data) => Path.Combine(data, "window.json");

    public static WindowPlace? Read(string data)
    {
        try { return JsonSerializer.Deserialize<WindowPlace>(File.ReadAllText(FileIn(data))); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            return null;    // a first start, or a damaged file
        }
    }

    public static void Write(string data, WindowPlace place)
    {
        try { File.WriteAllText(FileIn(data), JsonSerializer.Serialize(place)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The place of the window is not kept: {error.Message}");
        }
    }
}
