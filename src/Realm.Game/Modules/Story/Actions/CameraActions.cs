/*
 * Story steps that steer the scene camera: move, follow, reset, shake and zoom. Moves and resets
 * let the story go on at once, while shakes and zooms hold it by a timer for their duration, which
 * runs even when there is no camera.
 */
using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Actions;

/// <summary>Sends the camera to a point or after an actor. The story does not wait for it to arrive.</summary>
public sealed class CameraMoveAction : BaseAction
{
    public string? followId;
    public float targetX, targetY;
    public int speed;
    public ActionDisplay? role;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        followId = Text(node, "a1");
        var (x, y) = Pair<float>(Text(node, "a2"));
        (targetX, targetY) = (x * TileConstant.TILE_SIZE, y * TileConstant.TILE_SIZE);
        // A negative speed becomes the largest possible; one left out is 0 and stays 0.
        speed = Number<int>(node, "a3") is >= 0 and var given ? given : int.MaxValue;
    }

    public override void Run()
    {
        role = GetCast(followId);
        // An actor that is found wins over the point. With neither, a target of (0, 0) counts as
        // none and the camera is told to follow nobody.
        if (role == null && (targetX, targetY) != (0, 0)) SceneCamera?.MoveToPosition(new(targetX, targetY, 0), speed);
        else SceneCamera?.SetFollowDisplay(role, speed);
    }
}

public sealed class CameraResetAction : BaseAction
{
    public override void Run() => SceneCamera?.ResetCamera();
}

public sealed class CameraShockAction : LastingAction
{
    const float Strength = 0.3f, Turning = 700;

    public int shockType;
    public float duration;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (shockType, duration) = (Number<int>(node, "a1"), Number<float>(node, "a3"));
    }

    public override void Run()
    {
        SceneCamera?.Shake(0, duration, Strength, null, Turning);
        After(duration, Finish);
    }
}

/// <summary>A script's 2 shows everything twice as large.</summary>
public sealed class CameraZoomAction : LastingAction
{
    const float Normal = -1;

    public float value, duration;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (value, duration) = (Number<float>(node, "a1"), Number<float>(node, "a2"));
        // A 2 becomes 0.5 and a 0.5 becomes 2. Zero and negatives pass unchanged, so -1 still
        // reaches Run as the sign for the normal view.
        if (value > 0) value = 1 / value;
    }

    public override void Run()
    {
        if (value == Normal) SceneCamera?.ZoomNormalCamera(duration);
        else SceneCamera?.ZoomCamera(value, duration);
        After(duration, Finish);
    }
}
