namespace Realm.Game.Ui.Helpers;

/// <summary>
/// Keeps a widget over an object of the scene, and ends with it. There are hundreds, so all are placed in one pass after
/// everything else has moved.
/// </summary>
public sealed class MyUIFollowTarget : Component
{
    public delegate void UpdateHandler(MyUIFollowTarget follower);

    public static readonly Vector3 _farAwayPos = new(-1000, 0, 0);

    static readonly List<MyUIFollowTarget> all = [];
    static FrameSteps? steps;
    [OwnState] int index = -1;
    [OwnState] bool started;

    [Setting] public SceneObject? target;
    [Setting] public Camera? gameCamera, uiCamera;
    /// <summary>Hides it while its target is off the screen.</summary>
    public bool disableIfInvisible = true;
    [OwnState] public bool mIsVisible;
    /// <summary>Called after each placement.</summary>
    public UpdateHandler? handler;

    public SceneObject mTrans => Owner;

    protected override void Activated()
    {
        if (steps != Platform.Steps)
        {
            all.Clear();
            steps = Platform.Steps;
            steps.Late += PlaceAll;
        }
        index = all.Count;
        all.Add(this);
    }

    protected override void Deactivated()
    {
        if (index < 0 || index >= all.Count || all[index] != this) return;
        var last = all[^1];
        all[last.index = index] = last;
        all.RemoveAt(all.Count - 1);
        index = -1;
    }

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
        started = true;
    }

    public void SetVisible(bool val)
    {
        mIsVisible = val;
        foreach (var child in Owner.Children) child.SetActive_EX(val);
    }

    /// <summary>How the scene is seen in the interface; neighbours share it.</summary>
    readonly struct View(Camera game, Camera ui, SceneObject? parent)
    {
        readonly Matrix4x4 seen = game.ViewProjection;
        readonly Vector3 middle = ui.Owner.Position + ui.Owner.Forward * game.Near, depth = ui.Owner.Forward * (game.Far - game.Near),
            right = ui.Owner.Right * (ui.Size * ui.Aspect), up = ui.Owner.Up * ui.Size;
        readonly Matrix4x4 toParent = parent != null && Matrix4x4.Invert(parent.World, out var inverse) ? inverse : Matrix4x4.Identity;

        public bool Fits(MyUIFollowTarget item) => game != null && item.gameCamera == game && item.uiCamera == ui && item.Owner.Parent == parent;
        public Vector3 See(Vector3 place) => Vector3.Transform(place, seen);
        public Vector3 ToLocal(Vector3 at) => Vector3.Transform(middle + right * at.X + up * at.Y + depth * at.Z, toParent);
    }

    static void PlaceAll()
    {
        View view = default;
        // One that ends gives its place to the last, which has had its turn.
        for (int i = all.Count - 1; i >= 0; i--)
        {
            if (i >= all.Count || !all[i].started) continue;
            try { all[i].Place(ref view); }
            catch (Exception error) { Log.Exception(error, "what follows an actor"); }
        }
    }

    /// <summary>Places the widget now; owners call it when something changed in between.</summary>
    public void Place()
    {
        View view = default;
        Place(ref view);
    }

    void Place(ref View view)
    {
        if (!target.Alive())
        {
            Owner.Destroy();
            return;
        }
        if (!gameCamera.Alive() && !(gameCamera = GameUtils.FindCameraForLayer(target.Layer)).Alive()) return;
        if (!uiCamera.Alive() && !(uiCamera = GameUtils.FindCameraForLayer(Owner.Layer)).Alive()) return;
        if (!view.Fits(this)) view = new(gameCamera, uiCamera, Owner.Parent);
        // From −1 to 1 across the screen; it may stand as far again to the left and below. No camera has anything behind it.
        var at = view.See(target.Position);
        if (disableIfInvisible && !(at.X is > -3 and < 1 && at.Y is > -3 and < 1))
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
        Owner.LocalPosition = view.ToLocal(at);
        handler?.Invoke(this);
    }
}
