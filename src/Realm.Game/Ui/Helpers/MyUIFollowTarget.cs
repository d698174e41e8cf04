namespace Realm.Game.Ui.Helpers;

/// <summary>Keeps a widget over an object of the scene, and ends with it.</summary>
public sealed class MyUIFollowTarget : Component
{
    public delegate void UpdateHandler(MyUIFollowTarget follower);

    public static readonly Vector3 _farAwayPos = new(-1000, 0, 0);

    [Setting] public SceneObject? target;
    [Setting] public Camera? gameCamera, uiCamera;
    /// <summary>Hides it while its target is off the screen.</summary>
    public bool disableIfInvisible = true;
    [OwnState] public bool mIsVisible;
    /// <summary>Called after each placement.</summary>
    public UpdateHandler? handler;

    public SceneObject mTrans => Owner;

    protected override void Started()
    {
        if (!target.Alive())
        {
            MyDebug.LogError("Expected to have 'target' set to a valid transform", Owner);
            Enabled = false;
            return;
        }
        gameCamera ??= GameUtils.FindCameraForLayer(target.Layer);
        uiCamera ??= GameUtils.FindCameraForLayer(Owner.Layer);
        SetVisible(false);
    }

    public void SetVisible(bool val)
    {
        mIsVisible = val;
        foreach (var child in Owner.Children) child.SetActive_EX(val);
    }

    protected override void LateStep() => Place();

    /// <summary>Places the widget now; owners call it when something changed in between.</summary>
    public void Place()
    {
        if (!target.Alive())
        {
            Owner.Destroy();
            return;
        }
        if (!gameCamera.Alive() && !(gameCamera = GameUtils.FindCameraForLayer(target.Layer)).Alive()) return;
        var at = gameCamera.WorldToViewport(target.Position);
        // All cameras are orthographic: nothing is ever behind one.
        if (disableIfInvisible && !(at.X is > -1 and < 1 && at.Y is > -1 and < 1))
        {
            if (mIsVisible) SetVisible(false);
            if (Owner.Position != _farAwayPos) Owner.Position = _farAwayPos;
            return;
        }
        if (!mIsVisible)
        {
            SetVisible(true);
            // It comes from far away.
            Owner.SetDown();
        }
        if (!uiCamera.Alive() && !(uiCamera = GameUtils.FindCameraForLayer(Owner.Layer)).Alive()) return;
        Owner.Position = uiCamera.ViewportToWorld(at);
        handler?.Invoke(this);
    }
}
