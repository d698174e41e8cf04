using System.Collections;

namespace Realm.Game.Resources.Update;

/// <summary>A small text file that an install brings. One that is missing or cannot be read has no lines.</summary>
public sealed class InstallFile(string name)
{
    /// <summary>Without the empty ones, and trimmed.</summary>
    public string[] Lines { get; private set; } = [];
    public string? Error { get; private set; }

    /// <param name="installed">What an update may have put in its place does not count.</param>
    public IEnumerator Read(bool installed = false)
    {
        string path = installed ? AppStart.clientUpdate.GetPackPath(name) : AppStart.clientUpdate.GetLocalAssetBundlePath(name, false);
        using var request = WebRequest.Get(path);
        yield return request;
        Error = request.Error;
        Lines = [.. request.Text.Split(['\r', '\n']).Select(line => line.Trim()).Where(line => line.Length > 0)];
    }
}
