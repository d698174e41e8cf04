namespace Realm.Game.Modules.Settings;

/// <summary>How much of the picture is left out. Everything is shown until the settings can say otherwise.</summary>
[Unbuilt]
public class QualityMgr : Component
{
    public static bool IsManual;

    public static Quality Q { get; private set; }
    public static int FrameRate => Clocks.FramesPerSecond;

    public static bool Equals(Quality q) => q == Q;
    public static void ChangeQuality(Quality q) => Q = q;
    /// <summary>Shows or hides the particles of an object.</summary>
    public static void SetQuality(SceneObject go, bool show) { }
}
