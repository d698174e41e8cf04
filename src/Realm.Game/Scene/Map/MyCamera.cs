namespace Realm.Game.Scene.Map;

/// <summary>
/// Leads the scene's camera: after everybody has moved it goes on towards whom it follows, stays within the map and lets the
/// far layers lag behind.
/// </summary>
public sealed partial class MyCamera : Component
{
    public const float STANDARD_SIZE = 4;
    /// <summary>A speed with which it stands where it should within a frame.</summary>
    const float AtOnce = 100000;
    /// <summary>Whom it follows stands a little left of the middle: what comes from the right would appear under the skill buttons.</summary>
    const float LeftOfMiddle = -0.12f;

    public static MyCamera? Instance { get; set; }
    /// <summary>While set, only forced moves move the camera.</summary>
    public static bool stopMove;
    /// <summary>Ten degrees down into the screen.</summary>
    public static Vector3 MainCameraForward => new(0, -0.17364816f, 0.9848077f);

    /// <summary>Half the height of what one sees of the map, in world units.</summary>
    public static float MainCameraSize
    {
        get
        {
            if (Instance is { MainCamera: { } camera }) return camera.Size;
            if (NpcDialogView.npcDisPlay != Vector3.Zero) return STANDARD_SIZE * 0.5f;
            float part = MapParser.Instance.MapVo?.type is 1 or 4 or 8 or 9 ? 0.8f : 0.875f;
            return STANDARD_SIZE * part * (MapControl.Instance.CurMapVo is { } map ? map.zoom * 0.01f : 1);
        }
    }

    Vector3 centerPos, bgCenterPos, midCenterPos;
    SceneObject? farLayer;
    ShakeCamera? shakeMgr;
    float moveSpeed;
    Vector3 moveTarPoint;
    bool isMovePoint;
    // Where the last move wanted to go, for whom, and where it ended.
    Vector3 mePosition, cameraPositon, lastPoint;
    float tempOrthographicSize, lastAspect;

    public Camera? MainCamera { get; private set; }
    public Camera? UiCamera => Camera.Of(Layers.UI);
    public Camera? ModelCamera => Camera.Of(Layers.Model);
    /// <summary>Whom it follows.</summary>
    public SceneObject? MeTransform { get; set; }
    public bool IsRuning { get; set; }
    /// <summary>It had nothing left to do in the last frame.</summary>
    public bool IsReached { get; set; }

    public float OrthographicSize
    {
        get => MainCamera?.Size ?? STANDARD_SIZE;
        set => MainCamera?.Size = value;
    }

    protected override void Created()
    {
        Instance = this;
        MainCamera = Get<Camera>();
        MainCamera?.Shift = LeftOfMiddle;
        shakeMgr = Owner.Parent?.GetOrAdd<ShakeCamera>();
    }

    // ---- entering a map

    public void CreateInit(Vector3 myPosition, bool isForce)
    {
        MeTransform = null;
        DerpOrthographicSize();
        InitMap();
        Move(myPosition, true, false, isForce, 0, 0);
    }

    public void Init()
    {
        if (NpcDialogView.npcDisPlay == Vector3.Zero) MeTransform = AppMap.Instance.me?.transform;
        DerpOrthographicSize();
        InitPos();
    }

    /// <summary>Stands before the player on a new map, with the size that this map wants.</summary>
    public void InitPos()
    {
        toNormal();
        EndEffects();
        InitMap();
        OrthographicSize = STANDARD_SIZE * (MapControl.Instance.CurMapVo is { zoom: > 0 } map ? map.zoom : 100) * 0.01f;
        if (!MeTransform.Alive() && NpcDialogView.npcDisPlay == Vector3.Zero) MeTransform = AppMap.Instance.me?.transform;
        IsRuning = true;
        stopMove = false;
        if (!MeTransform.Alive()) return;
        Owner.Position = Above(MeTransform.Position) - Owner.Forward * 100;
        Reset();
        Move(MeTransform.Position, true, false, false, 0, 0);
        Owner.SetDown();
    }

    /// <summary>Puts the scenery behind everybody and remembers from where its layers lag.</summary>
    public void InitMap()
    {
        farLayer = MapParser.Instance.FarLayer1;
        if (!farLayer.Alive() || MapParser.Instance.mapDataVo is not { } data) return;
        farLayer.Rotation = Owner.Rotation;
        farLayer.Position = farLayer.Right * (data.offsetX / 100f) + farLayer.Up * (data.offsetY / 100f) + farLayer.Forward * 300;
        farLayer.SetDown();
        bgCenterPos = farLayer.Position + Owner.Forward * 500;
        midCenterPos = farLayer.Position + Owner.Forward * 400;
        centerPos = farLayer.Position - Owner.Forward * 100;
    }

    /// <summary>The next move looks anew.</summary>
    public void Reset() => mePosition = Vector3.Zero;

    // ---- whom it follows

    public void SetMoveSpeed(float speed) => moveSpeed = speed;

    public void SetFollowTarget(SceneObject? target, float moveSpeed)
    {
        isMovePoint = false;
        MeTransform = target;
        this.moveSpeed = moveSpeed;
    }

    public void SetFollowDisplay(BaseDisplay? target, float moveSpeed)
    {
        if (target == null) ResetCamera();
        else SetFollowTarget(target.transform, moveSpeed);
    }

    public void MoveToPosition(Vector3 pos, float moveSpeed)
    {
        moveTarPoint = pos;
        isMovePoint = true;
        this.moveSpeed = moveSpeed;
    }

    /// <summary>Back to the player, whatever a story or an effect has done with it.</summary>
    public void ResetCamera()
    {
        if (AppMap.Instance.me is not { } me) return;
        SetFollowTarget(me.transform, AtOnce);
        stopMove = false;
        if (!arounding && !MapMode.Instance.IsChangingScene) IsRuning = true;
    }

    /// <summary>Eases towards <see cref="MainCameraSize"/>, which is the size that it has unless a script says otherwise.</summary>
    public void DerpOrthographicSize() =>
        OrthographicSize += (MainCameraSize - OrthographicSize) * MathF.Min(1, Platform.Clocks.Delta * (MeTransform == NpcDialogView.npcDisPlayTf ? 2.5f : 0.5f));

    protected override void LateStep()
    {
        DerpOrthographicSize();
        if (!IsRuning) return;
        if (isMovePoint)
        {
            IsReached = Move(moveTarPoint, true, false, false, 0, moveSpeed);
            return;
        }
        float speed = moveSpeed;
        if (!MeTransform.Alive())
        {
            if (AppMap.Instance.me?.transform is not { } player || !player.Alive()) return;
            if (NpcDialogView.npcDisPlay == Vector3.Zero) (MeTransform, speed) = (player, 0);
            else if (NpcDialogView.npcDisPlayTf.Alive()) MeTransform = NpcDialogView.npcDisPlayTf;
            else return;
        }
        IsReached = Move(MeTransform.Position, true, false, false, 0, speed);
    }

    // ---- one step

    static Vector3 Above(Vector3 position) => position with { Y = position.Y + 2 };
    static bool Same(Vector3 one, Vector3 other) => Vector3.DistanceSquared(one, other) < 1e-10f;

    /// <summary>Goes a step towards a point. True when there is nothing left to do.</summary>
    /// <param name="center">Past the map's edges too.</param>
    public bool Move(Vector3 position, bool isLerp, bool center, bool force, float jumpY, float moveSpeed)
    {
        if (stopMove && !force || MainCamera is not { } camera) return false;
        if (!farLayer.Alive()) farLayer = MapParser.Instance.FarLayer1;
        if (farLayer.Alive() && farLayer.Rotation != Owner.Rotation) farLayer.Rotation = Owner.Rotation;

        var target = Above(position);
        bool sameView = tempOrthographicSize == camera.Size && lastAspect == camera.Aspect;
        if (!force && sameView && Same(Owner.Position, cameraPositon) && Same(mePosition, target)) return true;
        mePosition = target;
        (tempOrthographicSize, lastAspect) = (camera.Size, camera.Aspect);
        cameraPositon = target - Owner.Forward * 100;

        var now = Owner.Position;
        if (Vector3.DistanceSquared(now, cameraPositon) < 0.00001f) now = cameraPositon;
        else if (force) now = cameraPositon + new Vector3(0, jumpY, 0);
        else if (isLerp) now = Vector3.Lerp(now, cameraPositon, MathF.Min(1, Platform.Clocks.Delta * Speed(moveSpeed)));
        else
        {
            float most = moveSpeed == 0 ? 0.6f : moveSpeed * 10 * Platform.Clocks.Delta;
            var way = cameraPositon - now;
            now = way.Length() <= most ? cameraPositon : now + Vector3.Normalize(way) * most;
        }
        Owner.Position = now;

        if (center || !farLayer.Alive()) mePosition = Vector3.Zero;
        else if (KeepWithin(camera))
        {
            // Held at the edge it will not get any nearer.
            if (Same(Owner.Position, lastPoint)) cameraPositon = lastPoint;
            lastPoint = Owner.Position;
        }
        if (MapParser.Instance.CameraTransform is { } far && far.Alive()) far.Position = (Owner.Position - centerPos) * 0.5f + bgCenterPos;
        if (MapParser.Instance.MidTransform is { } middle && middle.Alive()) middle.Position = (Owner.Position - centerPos) * 0.3f + midCenterPos;
        return false;
    }

    float Speed(float given) => given != 0 ? given
        : NpcDialogView.npcDisPlayTf.Alive() && MeTransform == NpcDialogView.npcDisPlayTf ? 2 : AppMap.Instance.me?.MainCameraSpeed ?? 2;

    /// <summary>Moves the picture back into the map. Of a map that is smaller than the picture the left and the lower edge stay in place.</summary>
    bool KeepWithin(Camera camera)
    {
        var size = MapParser.Instance.MapWh;
        var view = new Vector2(camera.Aspect, 1) * (camera.Size * 200);
        var middle = camera.WorldToViewport(farLayer!.Position);
        float x = Over(middle.X * view.X, size.X, view.X), y = Over(middle.Y * view.Y, size.Y, view.Y);
        if (x == 0 && y == 0) return false;
        Owner.Position += Owner.Right * (x / 100) + Owner.Up * (y / 100);
        return true;

        static float Over(float middle, float map, float view) =>
            map <= view || middle > map / 2 ? middle - map / 2 : middle < view - map / 2 ? middle + map / 2 - view : 0;
    }

    /// <summary>Where in the interface something of the scene is seen.</summary>
    public Vector3 TransPosSceneToUI(Vector3 pos) =>
        MainCamera is { } scene && UiCamera is { } ui ? ui.ViewportToWorld(scene.WorldToViewport(pos)) : pos;
}
