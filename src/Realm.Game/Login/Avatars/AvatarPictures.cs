using System.Collections;

namespace Realm.Game.Login.Avatars;

/// <summary>Pictures that several widgets show: each is read once, and goes when the last widget lets go of it.</summary>
public sealed class AvatarPictures
{
    /// <summary>In frames; after that the widget reads the picture itself.</summary>
    const int LongestWait = 300;

    public readonly Dictionary<string, Picture> Loaded = [];
    /// <summary>How many widgets show each of them.</summary>
    public readonly Dictionary<string, int> Holders = [];
    public readonly List<string> Loading = [];

    /// <summary>Hands a picture over, and counts whoever takes it as a holder.</summary>
    /// <param name="wants">Asked after each wait: the widget may be gone by then, or show somebody else.</param>
    /// <param name="failed">Gets the reason when there is no picture.</param>
    public IEnumerator Load(string key, string url, Func<bool> wants, Action<Picture> show, Action<string?> failed)
    {
        for (int frames = 0; Loading.Contains(key) && frames < LongestWait; frames++) yield return null;
        if (!wants()) yield break;
        if (!Loaded.TryGetValue(key, out var picture))
        {
            if (!Loading.Contains(key)) Loading.Add(key);
            using var request = WebRequest.GetPicture(url);
            try { yield return request; }
            finally { Loading.Remove(key); }
            if (!wants()) yield break;
            // One that had tired of waiting may have been faster.
            picture = Loaded.GetValueOrDefault(key) ?? request.Picture;
            if (picture == null)
            {
                failed(request.Error);
                yield break;
            }
        }
        show(picture);
        Loaded[key] = picture;
        Holders[key] = Holders.GetValueOrDefault(key) + 1;
    }

    public void LetGo(string key)
    {
        if (--Holders[key] > 0) return;
        Holders.Remove(key);
        Loaded.Remove(key);
    }
}
