using System.Collections;

namespace Realm.Game.Login.Avatars;

/// <summary>Pictures that several widgets show: each is read once, and goes when the last widget lets go of it.</summary>
public sealed class SharedPictures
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

/// <summary>Knows whether its widget is on the screen: it looks about once a second.</summary>
public abstract class SeenComponent : Component
{
    const float CheckSeconds = 1, LeastStagger = 0.1f, MostStagger = 0.5f, ViewMargin = 0.1f;

    [OwnState] protected bool visible;
    [OwnState] protected Camera? gameCamera;
    [OwnState] protected double upDateTime;

    protected override void LateStep()
    {
        double now = Platform.Clocks.Real;
        // Those that come together look at different moments.
        if (upDateTime == 0) upDateTime = now - float.Lerp(LeastStagger, MostStagger, Platform.Random.NextSingle());
        if (now - upDateTime <= CheckSeconds) return;
        upDateTime = now;
        if (!gameCamera.Alive() && (gameCamera = GameUtils.FindCameraForLayer(Owner.Layer)) == null) return;
        SetVisible(gameCamera.WorldToViewport(Owner.Position)
            is { X: >= -ViewMargin and <= 1 + ViewMargin, Y: >= -ViewMargin and <= 1 + ViewMargin });
    }

    protected override void Deactivated() => SetVisible(false);
    protected override void Destroyed() => SetVisible(false);

    void SetVisible(bool now)
    {
        if (now == visible) return;
        visible = now;
        if (visible) Appeared();
        else Vanished();
    }

    protected abstract void Appeared();
    protected virtual void Vanished() { }
}
