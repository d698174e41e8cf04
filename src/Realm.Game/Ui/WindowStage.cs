namespace Realm.Game.Ui;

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

    /// <summary>The window of a class, by its name.</summary>
    public static IView? Find(string name)
    {
        var type = typeof(IView).Assembly.GetTypes().FirstOrDefault(type => type.Name == name && type.IsAssignableTo(typeof(IView)) && !type.ContainsGenericParameters);
        return type == null ? null : InstanceOf(type);
    }

    /// <summary>Every window that has a layout of its own.</summary>
    public static IEnumerable<IView> All() =>
        from type in typeof(IView).Assembly.GetTypes()
        where type.IsAssignableTo(typeof(IView)) && type is { IsAbstract: false, ContainsGenericParameters: false }
        let view = InstanceOf(type)
        where !string.IsNullOrEmpty(view.url)
        orderby type.Name
        select view;

    static IView InstanceOf(Type type) =>
        (IView)type.GetProperty("Instance", System.Reflection.BindingFlags.Static | System.Reflection.BindingFlags.Public | System.Reflection.BindingFlags.FlattenHierarchy)!.GetValue(null)!;

    protected override void Step()
    {
        if (Platform.Clocks.FrameCount % 2 == 0) ViewManager.Update();
    }
}
