using System.Text.Json;
using System.Text.Json.Nodes;

namespace Realm.Game.Login.Channel;

/// <summary>JSON from outside the game: whatever cannot be read is nothing.</summary>
public static class LooseJson
{
    // An object that names a member twice would only fail when it is looked into.
    static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };

    public static JsonNode? Read(string text)
    {
        try { return JsonNode.Parse(text, documentOptions: strict); }
        catch (JsonException) { return null; }
    }

    public static JsonObject? ReadObject(string text) => Read(text) as JsonObject;

    /// <summary>A member as text; empty when it is missing or null.</summary>
    public static string Text(this JsonObject data, string key) => data.TryGetPropertyValue(key, out var value) ? $"{value}" : "";

    /// <summary>A member as a whole number, written as one or as text.</summary>
    public static int? Number(this JsonObject data, string key) =>
        int.TryParse(data.Text(key), System.Globalization.NumberStyles.AllowLeadingSign, System.Globalization.CultureInfo.InvariantCulture, out int number) ? number : null;
}
