using Realm.Game.Scene.Display;
using Realm.Game.Resources;

namespace Realm.Cases;

/// <summary>
/// The windows without the rest of the game: for looking at one alone, and for tests. Packages, tables and texts are those of the
/// install.
/// </summary>
public sealed class WindowStage : Component
{
    /// <summary>Stands once the loads of the start are done; run frames until then.</summary>
    public static WindowStage Build(SceneObject uiroot)
    {
        ViewTree.Use(uiroot);
        var hud = ViewManager.Hudview!;
        hud.GetOrAdd<HudView>().MountPoint = hud.Find("mountpoint");
        var stage = uiroot.GetOrAdd<WindowStage>();
        AssetManager.Instance.init(stage.Loaded);
        return stage;
    }

    public bool IsReady { get; private set; }

    void Loaded(object? nothing)
    {
        StartLoadingView.Instance.CloseImediately();
        IsReady = true;
    }

    protected internal override void Step()
    {
        if (Platform.Clocks.FrameCount % 2 == 0) ViewManager.Update();
    }
}
