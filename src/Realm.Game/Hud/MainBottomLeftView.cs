namespace Realm.Game.Hud;

/// <summary>The corner of the stick that the player walks with, and of the mount.</summary>
public sealed class MainBottomLeftView : BaseView<MainBottomLeftView>
{
    const float maxX = 150, maxY = 150, Reach = 80;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("container")] SceneObject container;
    [Child("container/Joystick")] SceneObject stick;
    [Child("container/Joystick/Button")] SceneObject knob;
    [Child("container/Joystick/hl")] SceneObject joystickHl;
    [Child("JoystickRange")] SceneObject range;
    [Child("btn_mount")] Button btn_mount;

    UIJoystick joystick = null!;
    float minX, minY;
    bool steers;
    Vector3 oldJoystickPos;

    /// <summary>A scripted scene holds the player.</summary>
    public bool RoleLocked;

    public bool ShowsMount => btn_mount.Alive() && btn_mount.Owner.Active;

    public override void Init()
    {
        (minX, minY) = (container.LocalPosition.X, container.LocalPosition.Y);
        joystick = knob.GetOrAdd<UIJoystick>();
        joystick.radius = Reach;
        oldJoystickPos = stick.LocalPosition;
        var events = range.GetOrAdd<UIWidgetContainer>();
        events.onPress = rangeClick;
        events.onDrag = rangeDrag;
        joystick.onTap = TapWorld;
        btn_mount.onClick += OnSwitchMount;
    }

    public override void HandleAfterOpenView() => joystick.Reset();

    // Nobody steps it any more, and the player would keep to the last direction.
    public override void HandleBeforeCloseView()
    {
        AppMap.Instance.me?.UpdateJoystick(default);
        base.HandleBeforeCloseView();
    }

    public void ResetJoystick()
    {
        if (joystick != null) joystick.Reset();
    }

    void rangeClick(SceneObject go, bool pressed)
    {
        if (pressed && UIEvents.currentTouch is { } touch && joystick.uiCamera is { } camera)
        {
            // The stick comes to the finger, but never out of its corner.
            var at = gameObject!.ToLocal(camera.ScreenToWorld(new(touch.position, 0)));
            container.LocalPosition = new(Math.Max(minX, Math.Min(at.X, maxX)), Math.Max(minY, Math.Min(at.Y, maxY)), container.LocalPosition.Z);
            joystick.OnPressJoystick(true);
            steers = false;
            return;
        }
        joystick.OnPressJoystick(false);
        stick.LocalPosition = oldJoystickPos;
        if (!steers) TapWorld();
    }

    /// <summary>The stick lies over the world: a touch that has not steered is meant for whoever stands there.</summary>
    static void TapWorld() => AppMap.Instance.me?.TapWorld(UIEvents.currentTouch.position);

    void rangeDrag(SceneObject go, Vector2 distance)
    {
        steers = true;
        joystick.OnDragJoystick(distance);
    }

    public override void Update()
    {
        btn_mount.Owner.Active = MountMode.Instance.CurUsedMount() != 0;
        if (AppMap.Instance.me is not { } me) return;
        var way = UIJoystick.IsPressed && joystick.position != default ? joystick.position : default;
        me.UpdateJoystick(way);
        bool steering = way != default;
        if (steering) joystickHl.LocalAngles = new(0, 0, -VectorUtils.GetAngleByVector2(way));
        if (joystickHl.Active != steering) joystickHl.Active = steering;
    }

    void OnSwitchMount(SceneObject go)
    {
        if (MeVo.instance.MountId != 0) MountMode.Instance.MountDown();
        else MountMode.Instance.MountRide(true);
    }
}
