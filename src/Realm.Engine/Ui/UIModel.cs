using Realm.Engine.Packages;

namespace Realm.Engine.Ui;

/// <summary>
/// A model that stands in a window, given by its package. It is loaded when the window is shown, and stands in the drawing
/// order where it is written in the layout.
/// </summary>
public sealed class UIModel : Component
{
    [OwnState] PackageLoad? load;
    [OwnState] ModelRenderer? shown;

    public string address { get; set { if (field != value) { field = value ?? ""; Begin(); } } } = "";
    /// <summary>Played in a loop; none: the model's first one.</summary>
    public string clip { get; set; } = "";
    /// <summary>Units for one unit of the scene.</summary>
    public float scale { get; set; } = 150;
    /// <summary>Turned about the upright axis: 90 looks to the right, 180 out of the window.</summary>
    public float angle { get; set; } = 150;
    public float tilt { get; set; } = 345;

    /// <summary>The object that carries the model; it is what a drag turns.</summary>
    public SceneObject? body => shown.Alive() ? shown.Owner : null;

    protected internal override void Activated() => Begin();

    void Begin()
    {
        if (!IsActiveAndEnabled) return;
        load = address.Length > 0 ? Platform.Loads.Load(address, 13) : null;
    }

    protected internal override void Step()
    {
        if (load is not { Done: true }) return;
        var package = load.Package;
        load = null;
        // What cannot be loaded stands in the log already, and the window goes on without it.
        if (package != null) Unpack(package, address);
    }

    /// <summary>
    /// On another thread, for it would cost a third of a frame. Apart from the step: what the two calls remember would be allocated there each time.
    /// </summary>
    void Unpack(Package package, string wanted) =>
        Platform.Workers.Run($"model {wanted}", () => package.Load<ModelData>(), model => { if (this.Alive() && address == wanted) Show(model); });

    /// <summary>While it is hidden for long it needs no model: each time it is shown, that is loaded anew.</summary>
    public void Forget()
    {
        if (shown.Alive()) shown.Owner.Parent!.Destroy();
        shown = null;
    }

    public void Show(ModelData model)
    {
        if (!shown.Alive())
        {
            // It stands on the lower edge of its place.
            float ground = Owner.Get<UIWidget>()?.LocalBounds.Bottom ?? 0;
            var stand = new SceneObject("model", Owner) { LocalPosition = new(0, ground, 0), LocalScale = new(scale), LocalAngles = new(tilt, 0, 0) };
            shown = new SceneObject("body", stand) { LocalAngles = new(0, angle, 0) }.Add<ModelRenderer>();
            shown.Owner.Add<ClipPlayer>();
        }
        shown.Model = model;
        if (clip.Length > 0 && shown.Get<ClipPlayer>() is { } player && player.Has(clip)) player.Play(clip);
    }
}
