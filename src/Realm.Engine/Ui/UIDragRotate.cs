namespace Realm.Engine.Ui;

/// <summary>A drag over this area turns an object about its upright axis, as one turns a figure on a stand.</summary>
public sealed class UIDragRotate : Component, IUIEvents
{
    /// <summary>None: the model that stands on this object or below it.</summary>
    public SceneObject? target { get; set; }
    /// <summary>Degrees for four units of movement.</summary>
    public float speed { get; set; } = 3;
    public Action? onRotate { get; set; }

    void IUIEvents.OnDrag(Vector2 delta)
    {
        var turned = target.Alive() ? target : Owner.GetBelow<UIModel>()?.body;
        if (turned == null) return;
        turned.LocalRotation = Quaternion.Concatenate(SceneObject.FromAngles(new(0, -delta.X * speed * 0.25f, 0)), turned.LocalRotation);
        onRotate?.Invoke();
    }
}
