using Realm.Engine.Devices;

namespace Realm.Game.Scene.Display;

/// <summary>Lets the player turn a figure by dragging, while it stands, and see its other poses by tapping.</summary>
public class ModelControl : Component, IUIEvents
{
    const int States = 3;

    public ClipPlayer? animation;
    /// <summary>What is turned; none: the object itself.</summary>
    public SceneObject? target;
    public float speed = 1;
    /// <summary>The clip of each state, one after the other; one that is missing changes nothing.</summary>
    public string poses = "";

    public int state { get; private set; }

    void Show(int next)
    {
        state = next;
        if (poses.Split(' ') is var clips && next < clips.Length && animation.Alive()) animation.Play(clips[next]);
    }

    protected override void Step()
    {
        foreach (var (button, down, _) in Platform.Input.Frame.Buttons)
            if (button == PointerButton.Left && down) Show(Platform.Random.Next(2));
    }

    void IUIEvents.OnClick() => Show((state + 1) % States);

    void IUIEvents.OnDrag(Vector2 delta)
    {
        if (animation?.Current?.Name != "stand") return;
        var turned = target.Alive() ? target : Owner;
        turned.LocalRotation = Quaternion.Concatenate(turned.LocalRotation, SceneObject.FromAngles(new(0, delta.X * -0.5f * speed, 0)));
    }
}
