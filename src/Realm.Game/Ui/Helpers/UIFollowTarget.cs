/*
 * Keeps a widget over a target in the scene: the target's place goes through the game camera to
 * the viewport, and from there through the interface camera to the widget. Started fills in the
 * cameras that were not given and hides the children; the first Place that finds the target in
 * view shows them. Once the target is gone, Place destroys the owner, and the widget with it.
 */
namespace Realm.Game.Ui.Helpers;

/// <summary>As <see cref="MyUIFollowTarget"/>, for widgets that stand in layouts: the lower on the screen, the further in front.</summary>
public class UIFollowTarget : Component
{
    public delegate void UpdateHandler(UIFollowTarget follower);

    public static readonly Vector3 _farAwayPos = new(-1000, 0, 0);

    public SceneObject? target;
    public Camera? gameCamera, uiCamera;
    public bool disableIfInvisible = true;
    [OwnState] public bool mIsVisible;
    public UpdateHandler? handler;

    public SceneObject mTrans => Owner;

    protected override void Started()
    {
        if (!target.Alive())
        {
            Log.Error($"Expected to have 'target' set to a valid transform: {Owner}");
            Enabled = false;
            return;
        }
        gameCamera ??= Camera.Of(target.Layer);
        uiCamera ??= Camera.Of(Owner.Layer);
        SetVisible(false);
    }

    public void SetVisible(bool val)
    {
        mIsVisible = val;
        // The children are switched and not the owner, as this component sits on the owner and
        // must go on stepping to notice the target's return.
        foreach (var child in Owner.Children) child.SetActive_EX(val);
    }

    /// <summary>After each step: whether the widget is on the screen.</summary>
    protected virtual void OnUpdate(bool isVisible) { }

    protected override void LateStep() => Place();

    public void Place()
    {
        if (!target.Alive())
        {
            Owner.Destroy();
            return;
        }
        if (!gameCamera.Alive() && !(gameCamera = Camera.Of(target.Layer)).Alive()) return;
        var at = gameCamera.WorldToViewport(target.Position);
        if (disableIfInvisible && !(at.X is > -1 and < 1 && at.Y is > -1 and < 1))
        {
            if (mIsVisible) SetVisible(false);
            if (Owner.Position != _farAwayPos) Owner.Position = _farAwayPos;
            OnUpdate(false);
            return;
        }
        if (!mIsVisible)
        {
            SetVisible(true);
            Owner.SetDown();
        }
        if (!uiCamera.Alive() && !(uiCamera = Camera.Of(Owner.Layer)).Alive()) return;
        Owner.Position = uiCamera.ViewportToWorld(at);
        // Has to follow the world position, which sets Z as well. A widget at local Y -200 gets Z
        // -200.
        Owner.LocalPosition = Owner.LocalPosition with { Z = Owner.LocalPosition.Y };
        handler?.Invoke(this);
        OnUpdate(true);
    }
}
