using System.Security.Cryptography;
using System.Text;

namespace Realm.Game.Login.Avatars;

/// <summary>A client of a web store of objects: it puts and gets them by name, and signs each request, so that the secret never leaves.</summary>
public sealed class ObjectStore(string endpoint, string keyId, string secret)
{
    const double Patience = 30;

    public WebRequest Put(string bucket, string key, byte[] content, IReadOnlyDictionary<string, string> metadata) =>
        WebRequest.Send(Call("PUT", bucket, key, "") with { Body = content, Headers = new Dictionary<string, string>(metadata) { [Authorization] = Sign("PUT", bucket, key) } }, Patience);

    /// <summary>Fetches an object into a file.</summary>
    /// <param name="process">What the store does with a picture before it sends it; empty for nothing.</param>
    public WebRequest Get(string bucket, string key, string process, string path) => WebRequest.Download(Call("GET", bucket, key, process), path, Patience);

    const string Authorization = "Authorization";

    WebCall Call(string method, string bucket, string key, string process) =>
        new(method, $"http://{endpoint}/{bucket}/{Uri.EscapeDataString(key)}{(process.Length > 0 ? "?process=" + process : "")}")
        {
            Headers = new Dictionary<string, string> { [Authorization] = Sign(method, bucket, key) },
        };

    string Sign(string method, string bucket, string key) =>
        $"{keyId}:{Convert.ToBase64String(HMACSHA256.HashData(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes($"{method}\n/{bucket}/{key}")))}";
}
