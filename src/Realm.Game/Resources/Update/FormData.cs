namespace Realm.Game.Resources.Update;

/// <summary>The fields of a question to the update service, in their order.</summary>
public sealed class FormData
{
    readonly OrderedDictionary<string, string> kv = [];

    readonly List<KeyValuePair<string, string>> form = [];

    /// <summary>What is signed.</summary>
    public IReadOnlyDictionary<string, string> KV => kv;

    /// <summary>What is sent.</summary>
    public IReadOnlyList<KeyValuePair<string, string>> Form => form;

    public void AddField(string key, string val)
    {
        form.Add(new(key, val));
        AddKV(key, val);
    }

    public void AddKV(string key, string val) => kv[key] = val;
    public void AddField(string key, int val) => AddField(key, val.ToString(System.Globalization.CultureInfo.InvariantCulture));

    /// <summary>For the log.</summary>
    public string GetRequestParams() => string.Join('&', kv.OrderBy(field => field.Key != "action").Select(field => $"{field.Key}={field.Value}"));
}
