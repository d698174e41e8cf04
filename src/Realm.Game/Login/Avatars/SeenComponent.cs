/*
 * Tells subclasses when the owner enters or leaves the camera's view, through Appeared and
 * Vanished. LateStep checks the position once a second, and SetVisible passes on only changes.
 * Deactivation and destruction count as leaving, so an override of Destroyed must call the base.
 */
namespace Realm.Game.Login.Avatars;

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
        // Without a camera for the layer, the last known visibility stays.
        if (!gameCamera.Alive() && (gameCamera = GameUtils.FindCameraForLayer(Owner.Layer)) == null) return;
        // Viewport coordinates run from 0 to 1, so -0.1 to 1.1 still counts as seen.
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
