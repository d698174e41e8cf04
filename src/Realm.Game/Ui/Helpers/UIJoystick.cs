namespace Realm.Game.Ui.Helpers;

/// <summary>A thumb that is dragged within a circle. The main screen reads its direction every frame.</summary>
public sealed class UIJoystick : Component, IUIEvents
{
    /// <summary>Held; whoever stops listening sets it back, so that nobody goes on walking.</summary>
    public static bool IsPressed;

    /// <summary>Direction of the thumb with length 1; nothing while it rests.</summary>
    [OwnState] public Vector2 position;
    /// <summary>How far the thumb may go.</summary>
    public float radius = 2;
    [OwnState] public Vector3 center, containerPosition, bottomLeftPos, mLastPos;
    [OwnState] public SceneObject? container, bottomLeft;
    [OwnState] public Camera? uiCamera;
    [OwnState] public bool isStarted;
    /// <summary>A touch that has not steered.</summary>
    public Action? onTap;

    protected override void Started()
    {
        center = Owner.LocalPosition;
        container = Owner.Parent?.Parent;
        bottomLeft = container?.Parent;
        containerPosition = container?.LocalPosition ?? default;
        bottomLeftPos = bottomLeft?.LocalPosition ?? default;
        uiCamera = GameUtils.FindCameraForLayer(Layers.UI);
        isStarted = true;
    }

    void IUIEvents.OnPress(bool pressed) => OnPressJoystick(pressed);
    void IUIEvents.OnClick() => onTap?.Invoke();
    void IUIEvents.OnDrag(Vector2 delta) => OnDragJoystick(delta);

    public void OnPressJoystick(bool pressed)
    {
        if (IsActiveAndEnabled)
        {
            // A tips window that closes at any tap; a press by touch has called it already.
            if (UIEvents.pressHook is { } hook)
            {
                UIEvents.pressHook = null;
                hook(Owner);
            }
            IsPressed = pressed;
            if (pressed) mLastPos = UIEvents.lastWorldPosition;
            else if (isStarted)
            {
                Owner.LocalPosition = center;
                if (bottomLeft.Alive()) bottomLeft.LocalPosition = bottomLeftPos;
                position = default;
            }
        }
        else IsPressed = false;
        if (!pressed && isStarted && container.Alive()) container.LocalPosition = containerPosition;
    }

    public void OnDragJoystick(Vector2 delta)
    {
        if (!IsPressed || !IsActiveAndEnabled || !uiCamera.Alive()) return;
        var at = uiCamera.ScreenToWorld(new(UIEvents.currentTouch.position, 0));
        Owner.Position = new(at.X, at.Y, Owner.Position.Z);
        SetPosition();
    }

    public void SetPosition()
    {
        var at = Owner.LocalPosition;
        float far = at.Length();
        if (far > radius) Owner.LocalPosition = at *= radius / far;
        var way = new Vector2(at.X - center.X, at.Y - center.Y);
        position = way == default ? default : Vector2.Normalize(way);
    }

    public void Reset()
    {
        if (isStarted) OnPressJoystick(false);
    }

    public void OnDrop(SceneObject? go) { }
}
