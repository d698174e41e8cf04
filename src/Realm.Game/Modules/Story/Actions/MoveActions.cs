/*
 * Moves actors about the scene: walking, jumping, along an arc, in a straight line, falling and
 * thrown. Run finds the actor and starts the motion, and the story learns of the end through
 * CanInterrupt or Finish. Walking and the player's jump are polled, and the walk's CanInterrupt
 * also drives it on. The arc runs as a coroutine of its own, while line, fall and throw are handed
 * to GameUtils with the action itself as the receiver of MoveEnd. A throw keeps its final speed,
 * from which a later throw can start.
 */
using System.Collections;
using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Actions;

/// <summary>Lets an actor walk to a tile.</summary>
public sealed class MoveAction : BaseAction
{
    /// <summary>As a speed: the actor is first set down at the fallback tile, and walks from there at its own pace.</summary>
    const int FromFallback = -1;
    /// <summary>
    /// Stands in for a speed of 0, which is also what an element without a speed leaves.
    /// </summary>
    const float UsualSpeed = 4;
    /// <summary>Seconds after which one who finds no way is put at the end of it.</summary>
    const float Patience = 20;

    public string? createId;
    public float targetX, targetY, forceX, forceY;
    public int speed;
    public bool force, haveFindPath;
    public ActionDisplay? display;
    /// <summary>
    /// The pace to give back after the walk. Zero means that nothing was borrowed, which makes a
    /// second GiveSpeedBack harmless.
    /// </summary>
    float ownSpeed;
    double deadline;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (createId, speed, force) = (Text(node, "a1"), Number<int>(node, "a7"), Flag(node, "a4"));
        (targetX, targetY) = Pair<float>(Text(node, "a3"));
        (forceX, forceY) = (Number<float>(node, "a5"), Number<float>(node, "a6"));
    }

    public override void Run()
    {
        // Without a name the hero is meant. Without an actor display stays null, and CanInterrupt
        // lets the story go on.
        if ((display = GetCast(createId ?? StoryConst.SELF_ID)) == null) return;
        deadline = Platform.Clocks.Game + Patience;
        if (speed != FromFallback)
        {
            ownSpeed = display.MoveSpeed;
            display.MoveSpeed = speed == 0 ? UsualSpeed : speed;
            // When no way is found and force is not set, the actor stays put and CanInterrupt
            // tries again. With force it goes on to the fallback tile below.
            if (Walk(display) || !force) return;
        }
        // haveFindPath is still false here, so a walk that the story waits for is started from
        // this tile by CanInterrupt.
        display.SetPos(Centre(forceX), Centre(forceY));
        display.transform?.SetDown();
    }

    /// <summary>
    /// The callback gives the speed back when the walk reports its end. An action that is not
    /// waited for relies on this, since AfterPlayed leaves its speed alone.
    /// </summary>
    bool Walk(ActionDisplay actor) => haveFindPath = actor.MoveToTile((ushort)targetX, (ushort)targetY, _ => GiveSpeedBack(), true);

    void GiveSpeedBack()
    {
        if (ownSpeed != 0) display?.MoveSpeed = ownSpeed;
        ownSpeed = 0;
    }

    /// <summary>
    /// Not a mere question: asking may set the actor down, reset the joystick or start the walk
    /// again.
    /// </summary>
    public override bool CanInterrupt
    {
        get
        {
            if (block || display is not { IsDetroyed: false } actor) return true;
            // Comes before the position is read, so the same call already sees the arrival.
            // Started at 100 on the game clock, the actor is put on the target at the first call
            // after 120.
            if (Platform.Clocks.Game > deadline) actor.SetTilePos((int)targetX, (int)targetY);
            actor.GetTilePos(out ushort tx, out ushort ty);
            // Passing over the tile in a jump is not an arrival. The target is cut to whole tiles
            // as in Walk, or a fraction would never match.
            if (!actor.IsJumping && tx == (ushort)targetX && ty == (ushort)targetY)
            {
                MainBottomLeftView.Instance.ResetJoystick();
                return true;
            }
            // Also picks up a walk that has stopped short and has no next step.
            if (!haveFindPath || actor.nextMove == null) Walk(actor);
            return false;
        }
    }

    public override void AfterPlayed()
    {
        // With block set the story moves on while the actor still walks, so the speed stays until
        // the walk's callback. If no walk was started, no callback will come and it is given back
        // here.
        if (!block || !haveFindPath) GiveSpeedBack();
    }

    public override void skip()
    {
        base.skip();
        GiveSpeedBack();
    }

    public override void Clear() => GiveSpeedBack();
}

/// <summary>Lets a player jump, where it stands or to a tile.</summary>
public sealed class JumpAction : BaseAction
{
    public string? createId, point;
    public float xSpeed, ySpeed;
    public RoleDisplay? role;

    public string? CreateId => createId;
    /// <summary>
    /// Also true when the id named no player, because role is null then.
    /// </summary>
    public override bool CanInterrupt => block || role is not { IsJumping: true };

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (createId, point) = (Text(node, "a1"), Text(node, "a2"));
    }

    public override void Run()
    {
        if ((role = GetDisplay(createId) as RoleDisplay) == null) return;
        if (string.IsNullOrEmpty(point))
        {
            // Without a speed of its own the jump takes the player's walking speed.
            if (xSpeed == 0) xSpeed = role.MoveSpeed;
            role.Jump(xSpeed, ySpeed);
            return;
        }
        // The tile is written with a dash: "10-4" is column 10, row 4.
        var (x, y) = Pair<int>(point, '-');
        role.JumpPoit(Centre(x), Centre(y), false);
    }
}

/// <summary>Carries an actor along an arc that ends on a tile at a given time.</summary>
public sealed class JumpMoveAction : LastingAction
{
    public string? createId;
    public float a, t, targetX, targetY;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (createId, a, t) = (Text(node, "a1"), Number<float>(node, "a2"), Number<float>(node, "a3"));
        var (x, y) = Pair<int>(Needed(node, "a4"));
        (targetX, targetY) = (Centre(x), Centre(y));
    }

    public override void Run()
    {
        // The start speed is solved so that the arc meets the tile at time t. With no difference
        // in height, a = -10 and t = 2, vy is 10: the actor is 5 up after one second and back at 0
        // after two.
        if (GetDisplay(createId) is not { Position: var from } actor) Finish();
        else CoroutineManager.StartCoroutine(StartJump(actor, (targetX - from.X) / t, (targetY - from.Y) / t - 0.5f * a * t));
    }

    public IEnumerator StartJump(BaseDisplay display, float vx, float vy)
    {
        // Positions are worked out from the start and the time gone by, not added up frame by
        // frame, so uneven frames do not bend the arc.
        var (from, start) = (display.Position, Platform.Clocks.Real);
        while (true)
        {
            yield return null;
            float time = (float)(Platform.Clocks.Real - start);
            // Tiles of this map mean nothing on the next.
            if (!display.IsUsing || MapMode.Instance.IsChangingScene) break;
            // Tested before the formula is used, so the actor ends exactly on the tile. With t = 0
            // it is set there on the first pass, and the speeds that were divided by zero are not
            // used.
            if (time >= t)
            {
                display.SetPos(targetX, targetY);
                break;
            }
            display.SetPos(from.X + vx * time, from.Y + vy * time + 0.5f * a * time * time);
        }
        // Reached after a break as well, so a vanished actor or a change of scene does not keep
        // the story waiting.
        Finish();
    }
}

/// <summary>Carries an actor straight to a tile. The story always waits for it.</summary>
public sealed class LineMoveAction : BaseAction, IMoveAction
{
    public string? createId;
    public float a, speed, targetX, targetY;

    /// <summary>
    /// Leaves block out, unlike the walk and the jump.
    /// </summary>
    public override bool CanInterrupt => finished;

    public override void ParseNode(XElement node)
    {
        (createId, a, speed) = (Text(node, "id"), Number<float>(node, "a"), Number<float>(node, "speed"));
        (targetX, targetY) = (Centre(Number<int>(node, "targetX")), Centre(Number<int>(node, "targetY")));
    }

    public override void Run()
    {
        if (GetDisplay(createId) is { } actor)
        {
            actor.ChangeDirect(targetX > actor.Position.X ? Directions.Right : Directions.Left);
            // A result other than 0 leaves the end to MoveEnd. With 0 the actor is put on the
            // target here and the action finishes at once.
            if (GameUtils.MoveLine(a, targetX, targetY, actor, speed, this) != 0) return;
            actor.SetPos(targetX, targetY);
        }
        Finish();
    }

    public void MoveEnd() => Finish();
}

/// <summary>Lets an actor fall to a row.</summary>
public sealed class DropAction : LastingAction, IMoveAction
{
    public string? createId;
    public float a, targetY;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (createId, a, targetY) = (Text(node, "a1"), Number<float>(node, "a2"), Centre(Number<int>(node, "a3")));
    }

    public override void Run()
    {
        if (GetDisplay(createId) is { } actor)
        {
            // As in LineMoveAction, 0 means that the end is made here. The actor keeps its column.
            if (GameUtils.Drop(a, targetY, actor, this) != 0) return;
            actor.SetPos(actor.Position.X, targetY);
        }
        Finish();
    }

    public void MoveEnd() => Finish();
}

/// <summary>Throws an actor. A throw may take its speed from the end of an earlier one.</summary>
public sealed class NormalMoveAction : LastingAction, INormalMoveAction
{
    const float Thousandths = 1000;

    public string? createId, selfId;
    /// <summary>The earlier throw, and the whole degrees in which this one leaves.</summary>
    public string? target, angle;
    public float vx, vy, g, f, t, addSpeed, curVx, curVy;
    public bool checkGround;
    /// <summary>Pairs of a moment and the pace from then on.</summary>
    public float[]? data;
    public BaseDisplay? display;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (createId, selfId) = (Text(node, "a1"), Text(node, "a2"));
        (vx, vy) = (Number<float>(node, "a3") / Thousandths, Number<float>(node, "a4") / Thousandths);
        (g, f, t) = (Number<float>(node, "a5"), Number<float>(node, "a6"), Number<float>(node, "a7"));
        addSpeed = Number<float>(node, "a8") / Thousandths;
        (angle, target, checkGround) = (Text(node, "a9"), Text(node, "a10"), Flag(node, "a11"));
        // Stays null when the element gives no paces.
        if (Text(node, "a12") is { } paces) data = Array.ConvertAll(StringUtils.GetValueListFromString(paces), Number<float>);
    }

    public override void Run()
    {
        // TakeOver must come before the turn below, because it replaces vx and vy.
        if ((display = GetDisplay(createId)) is not ActionDisplay actor || !string.IsNullOrEmpty(target) && !TakeOver())
        {
            Finish();
            return;
        }
        if (vx != 0) actor.ChangeDirect(vx > 0 ? Directions.Right : Directions.Left);
        GameUtils.MoveNormal(g, f, vx, vy, t, actor, this, checkGround, data);
    }

    /// <summary>
    /// Sets vx and vy from the speed at which the earlier throw ended. False means that no such
    /// throw is known, and Run then finishes without moving anybody.
    /// </summary>
    bool TakeOver()
    {
        if (StoryMode.Instance.GetNormalMoveAction(target) is not { curVx: var x, curVy: var y }) return false;
        if (string.IsNullOrEmpty(angle))
        {
            (vx, vy) = (x + Gain(x, y), y + Gain(y, x));
            return true;
        }
        int degrees = Number<int>(angle);
        // With an angle just the length of the old speed counts: (3, 4) with addSpeed 1 gives 6,
        // and 90 degrees turns that into (0, 6).
        double length = Math.Sqrt((double)x * x + (double)y * y) + addSpeed;
        (vx, vy) = ((float)(length * double.CosPi(degrees / 180.0)), (float)(length * double.SinPi(degrees / 180.0)));
        return true;

        // The gain grows with the ratio of the two parts and keeps the sign of its own: for (3, 4)
        // and addSpeed 2 it is 1.5 for x and about 2.67 for y. A zero across cannot be divided by,
        // so addSpeed is taken as it is.
        float Gain(float along, float across) => across == 0 ? addSpeed : MathF.Abs(along / across * addSpeed) * (along < 0 ? -1 : 1);
    }

    public void MoveEnd(float curVx, float curVy)
    {
        (this.curVx, this.curVy) = (curVx, curVy);
        // The speeds are stored first, so a throw that starts once this one has finished can read
        // them.
        Finish();
    }
}
