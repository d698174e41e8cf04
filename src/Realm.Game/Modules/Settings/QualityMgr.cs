namespace Realm.Game.Modules.Settings;

/// <summary>Leaves more and more particles out of the picture while it stutters, and brings them back once it is smooth.</summary>
public sealed class QualityMgr : Component
{
    public const int CheckInterval = 20;

    /// <summary>Pictures a second. The gap between the two, and the rest after a rise, keep the level from swinging.</summary>
    const int Stuttering = 25, Smooth = 29, RestFrames = 51;

    [OutlivesLogout]
    static readonly List<QualityItem> items = [];
    [OutlivesLogout]
    static QualityMgr? instance;

    /// <summary>The player has chosen the level.</summary>
    [OutlivesLogout]
    public static bool IsManual;

    int frame, lastChangeFrame;

    [OutlivesLogout]
    public static Quality Q { get; private set; }
    [OutlivesLogout]
    public static int FrameRate { get; private set; } = Clocks.FramesPerSecond;

    public static bool Equals(Quality q) => q == Q;
    public static void ChangeQuality(Quality q) => Q = q;

    /// <summary>Shows or hides the particles of an object: one object a frame, the latest wish first.</summary>
    public static void SetQuality(SceneObject go, bool show)
    {
        if (!instance.Alive() || !instance.Enabled)
        {
            items.Clear();
            return;
        }
        int at = items.Count - 1;
        while (at >= 0 && items[at].go != go) at--;
        var item = at < 0 ? ObjectPoolMgr.get<QualityItem>() : items[at];
        if (at >= 0) items.RemoveAt(at);
        item.Init(go, show);
        items.Add(item);
    }

    protected override void Started() => instance = this;

    protected override void Step()
    {
        if (++frame % CheckInterval != 0 || Platform.Window.Minimised) return;
        // Logic frames keep their pace long after drawing has lost it, so it is the pictures that count.
        FrameRate = Math.Min((int)Platform.Pacer.PicturesPerSecond, Clocks.FramesPerSecond);
        if (IsManual || MapMode.Instance.IsChangingScene) return;
        if (FrameRate <= Stuttering && Q < Quality.other) (Q, lastChangeFrame) = (Q + 1, frame);
        else if (FrameRate >= Smooth && Q > Quality.none && frame - lastChangeFrame >= RestFrames) Q--;
    }

    protected override void LateStep()
    {
        if (items is not [.., var last]) return;
        items.RemoveAt(items.Count - 1);
        last.Dispose();
    }
}
