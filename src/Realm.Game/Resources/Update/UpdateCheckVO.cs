/*
 * Turns the JSON answer of the update service into plain objects, with Read as the way in. The
 * setters of texts, nested objects and the list replace null by something empty, and the
 * initialisers cover what is absent. Whoever uses a result therefore has to test only the return
 * value of Read for null, not what lies below it.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Realm.Game.Resources.Update;

/// <summary>What the update service answers. What it leaves out or gives as null is 0 or empty.</summary>
public sealed class UpdateCheckVO
{
    public const int WrongParameters = -1, UpToDate = 0, NewFiles = 1, NewPackage = 2;

    [JsonPropertyName("status")] public int status { get; set; }
    [JsonPropertyName("data")] public DataVO data { get; set => field = value ?? new(); } = new();
    [JsonPropertyName("hotfix")] public HotfixVO hotfix { get; set => field = value ?? new(); } = new();
    [JsonPropertyName("announce")] public string announce { get; set => field = value ?? ""; } = "";
    [JsonPropertyName("apk")] public ApkVO apk { get; set => field = value ?? new(); } = new();
    [JsonPropertyName("asset_version")] public int asset_version { get; set; }

    /// <summary>
    /// A size written as "120" reads as 120. Text that is no number still fails, and with it the
    /// whole answer.
    /// </summary>
    static readonly JsonSerializerOptions lenient = new() { NumberHandling = JsonNumberHandling.AllowReadingFromString };

    /// <summary>Nothing when it is no answer at all.</summary>
    public static UpdateCheckVO? Read(string text)
    {
        // The JSON literal null raises no exception but also gives null, so callers meet one sign
        // for both cases.
        try { return JsonSerializer.Deserialize<UpdateCheckVO>(text, lenient); }
        catch (JsonException error)
        {
            MyDebug.LogWarning("The update service answers with nonsense: " + error.Message);
            return null;
        }
    }
}

/// <summary>The package with all files of an application version.</summary>
public sealed class DataVO
{
    [JsonPropertyName("url")] public string url { get; set => field = value ?? ""; } = "";
    [JsonPropertyName("size")] public int size { get; set; }
}

/// <summary>A new version of the files.</summary>
public sealed class HotfixVO
{
    [JsonPropertyName("branch")] public string branch { get; set => field = value ?? ""; } = "";
    [JsonPropertyName("version")] public int version { get; set; }
    [JsonPropertyName("dir")] public string dir { get; set => field = value ?? ""; } = "";
    /// <summary>
    /// OfType drops null elements too: a list of null and one item ends up with one item.
    /// </summary>
    [JsonPropertyName("asset")] public List<HotfixItemVO> asset { get; set => field = [.. (value ?? []).OfType<HotfixItemVO>()]; } = [];
}

public sealed class HotfixItemVO
{
    [JsonPropertyName("name")] public string name { get; set => field = value ?? ""; } = "";
    /// <summary>
    /// Lower case on entry, so "AB12" and "ab12" become the same text and a plain comparison with a
    /// lower-case sum works.
    /// </summary>
    [JsonPropertyName("md5")] public string md5 { get; set => field = value?.ToLowerInvariant() ?? ""; } = "";
    [JsonPropertyName("size")] public int size { get; set; }
}

public sealed class ApkVO
{
    [JsonPropertyName("url")] public string url { get; set => field = value ?? ""; } = "";
    [JsonPropertyName("size")] public int size { get; set; }
}
