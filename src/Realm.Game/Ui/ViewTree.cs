namespace Realm.Game.Ui;

/// <summary>The roots that windows stand under, and the cameras of the interface.</summary>
public sealed class ViewTree : Component
{
    /// <summary>Ordinary windows.</summary>
    public static SceneObject go = null!;
    /// <summary>Windows of maps with fights; the map hides and shows them all.</summary>
    public static SceneObject battle = null!;
    /// <summary>The same for towns.</summary>
    public static SceneObject city = null!;
    public static Camera uiCamera = null!;
    /// <summary>For models in windows.</summary>
    public static Camera modelCamera = null!;

    protected override void Created() => go = Owner;

    // The windows are gone with their root; the next root begins with new ones.
    protected override void Destroyed() => ViewManager.Forget();

    /// <summary>Takes over the objects of a new root of the interface.</summary>
    public static void Use(SceneObject uiroot)
    {
        go = uiroot.Find("viewtree")!;
        go.GetOrAdd<ViewTree>();
        battle = Root("battle");
        city = Root("city");
        uiCamera = go.GetBelow<Camera>(includeInactive: true)!;
        modelCamera = uiroot.Find("mode camera")!.Get<Camera>()!;
        Viewport.go = uiroot.Find("viewport")!;
        UILabel.inkHook = Inks.Legible;
        UIInput.fullHook = static field => MessageManager.ShowError(Word("Ui.FieldIsFull", field.characterLimit));
    }

    static SceneObject Root(string name) => go.Find(name) ?? new SceneObject(name, go);

    /// <summary>Which root a window of a kind stands under.</summary>
    public static SceneObject Of(ViewType type) => type switch { ViewType.CityView => city, ViewType.BattleView => battle, _ => go };

    /// <summary>Whether an object stands directly under one of the roots, so that the window list cares for it.</summary>
    public static bool Holds(SceneObject? node) => node.Alive() && node.Parent is { } parent && (parent == go || parent == battle || parent == city);
}
