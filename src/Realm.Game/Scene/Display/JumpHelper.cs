namespace Realm.Game.Scene.Display;

/// <summary>
/// The flight of one actor: a parabola from a start point, until it crosses ground, meets a wall, or comes to the point it was aimed at.
/// </summary>
public class JumpHelper(ActionDisplay display)
{
    public const int NONE = 0;
    public const int JUMP = 1;
    public const int FALLING = 2;
    /// <summary>Landed; the next step of the actor shows it.</summary>
    public const int FALL_DOWN = 3;
    /// <summary>A further jump has just begun in the air.</summary>
    public const int JUMP_MORE = 4;

    public const float a = -25;
    public const int MAX_JUMP_COUNT = 2;
    // The actor crouches so long before it leaves the ground.
    public const float JUMP_UP_SKILLING = 0.08f;
    public const float JUMP_DOWN_SKILLING = 0.05f;
    /// <summary>Asked for later than this, a further jump begins at once, otherwise at the top of the first.</summary>
    public const float JUMP_COMB = 0.1f;
    public static readonly Vector3 defaultPoint = new(-1, -1, -1);

    /// <summary>Flights run faster than the clock.</summary>
    const float Pace = 1.1f;
    const float g = -a;

    float vy, vx, t;
    Vector3 start;
    /// <summary>The height of the ground that the actor left.</summary>
    float ground;
    /// <summary>Where an aimed flight ends, with the time at which it does.</summary>
    Vector3 point;
    int state;
    int jumpCount = 1;
    int jumpAddTime = 1;
    bool needSynJump;
    float stopOffesetX;

    /// <summary>One blow is allowed in each flight.</summary>
    public bool canNormalAttack = true;

    public int ActState
    {
        get => state;
        set
        {
            state = value;
            if (value == NONE) canNormalAttack = true;
        }
    }

    /// <summary>The point is one of a chain: the next step begins on reaching it.</summary>
    public bool IsDoubleJump { get; set; }
    public bool CanCombJump { get; set; }
    public bool CanUpdateYSpeed { get; set; }
    public float GetTime() => t;
    public float GetVX() => vx;
    public float CurVy => t >= 0 ? vy - g * t : 0;
    /// <summary>Still crouching.</summary>
    public bool IsReayState() => t <= 0;
    public void StopJump() => ActState = NONE;
    /// <summary>It began without a push upwards.</summary>
    public bool IsDrop => vy <= 0;
    bool IsFree => point == defaultPoint;

    /// <summary>A dash ends every jump.</summary>
    public void Sprint()
    {
        t = 0;
        ActState = NONE;
    }

    // ---- taking off

    public void SetParams(Vector3 start, float vy, float vx, bool isDoubleJump)
    {
        stopOffesetX = 0;
        point = defaultPoint;
        ActState = JUMP;
        CanCombJump = true;
        (jumpCount, jumpAddTime) = (1, 1);
        (this.start, this.vy, this.vx, ground) = (start, vy, vx, start.Y);
        t = vy > 0 ? -JUMP_UP_SKILLING : -JUMP_DOWN_SKILLING;
        CanUpdateYSpeed = true;
        needSynJump = MustReport;
        IsDoubleJump = isDoubleJump;
    }

    bool MustReport => display == AppMap.Instance.me && MapParser.Instance.NeedSyn;

    /// <summary>To a point, with a given speed upwards.</summary>
    public void SetParams(Vector3 point, float vy, bool isDoubleJump)
    {
        var from = display.Position;
        float root = vy * vy - 2 * g * (point.Y - from.Y);
        if (root < 0)
        {
            ActState = NONE;
            SetTwiceParams(point, vy);
            return;
        }
        root = MathF.Sqrt(root);
        if (isDoubleJump)
        {
            // Caught on the way up, if the actor is fast enough.
            float rising = (vy - root) / g;
            if (rising > 0 && (point.X - from.X) / rising is var speed && speed <= display.MoveSpeed)
            {
                SetParams(from, vy, speed, true);
                this.point = point with { Z = rising };
                return;
            }
        }
        float falling = (vy + root) / g;
        if (falling <= 0)
        {
            Put(point);
            return;
        }
        SetParams(from, vy, (point.X - from.X) / falling, isDoubleJump);
        this.point = point with { Z = falling };
    }

    /// <summary>To a point that is too high for one jump.</summary>
    public void SetTwiceParams(Vector3 point, float vy)
    {
        var from = display.Position;
        float up = MathF.Abs(vy / g), top = from.Y + vy * up - g / 2 * up * up;
        float root = vy * vy - 2 * g * (point.Y - top);
        if (root < 0 || (vy + MathF.Sqrt(root)) / g is var falling && falling <= 0)
        {
            Put(point);
            return;
        }
        SetParams(from, vy, (point.X - from.X) / (up + falling), false);
        AddJump();
        this.point = point with { Z = up + falling };
    }

    void Put(Vector3 at)
    {
        display.SetPos(at.X, at.Y);
        ActState = NONE;
    }

    // ---- in the air

    public bool CanAddJump() => CanCombJump && jumpAddTime < MAX_JUMP_COUNT;

    public void AddJump()
    {
        if (!CanAddJump()) return;
        jumpCount++;
        jumpAddTime++;
        if (t > JUMP_COMB) JumpMore(display.Position.X, display.Position.Y);
    }

    public void JumpMore(float x, float y)
    {
        start = new(x, y, 0);
        t = 0;
        jumpCount--;
        // Who only dropped has not used up a jump yet.
        if (vy < 0) jumpAddTime = 1;
        vy = display.JumpSpeed;
        ActState = JUMP_MORE;
        CanUpdateYSpeed = false;
        needSynJump = MustReport;
        stopOffesetX = 0;
        display.OnJumpMore();
    }

    public void UpdateJumpMoreData(float speed)
    {
        ActState = JUMP;
        vy = speed;
    }

    public void ChangeVx(float vx)
    {
        if (IsReayState() && IsFree) this.vx = vx;
    }

    public void ChangeVy(float vy)
    {
        if (IsReayState() && IsFree && CanUpdateYSpeed) this.vy = vy;
    }

    /// <summary>Flies on for a moment.</summary>
    public void UpdatePos(float frameTime)
    {
        var from = display.Position;
        t += frameTime * Pace;
        if (t < 0) return;
        if (state != FALLING && vy > 0 && CurVy <= 0)
        {
            t = vy / g;
            ActState = FALLING;
        }
        if (point.Z > 0 && t >= point.Z)
        {
            display.SetPos(point.X, point.Y);
            if (IsDoubleJump) display.NextMove();
            else ActState = FALL_DOWN;
            return;
        }
        if (needSynJump && IsFree)
        {
            needSynJump = false;
            MapControl.Instance.SendJumpPath((int)(vx * 100), (int)(vy * 100), (int)(from.X * 100), (int)(from.Y * 100), 2);
        }

        float x = start.X + vx * t, y = start.Y + vy * t - g / 2 * t * t;
        if (VectorUtils.CheckStopArea(from.X, from.Y, x, y, out int wall, out int wallRow) && !PassesBefore(wall, wallRow))
            stopOffesetX = TileConstant.ToPiexls(from.X > x ? wall + 1 : wall - 1) - x;
        else if (!display.CanPassTo(x + stopOffesetX)) stopOffesetX = from.X - x;
        x += stopOffesetX;

        if (y < 0 || x < 0)
        {
            ActState = FALL_DOWN;
            if (VectorUtils.CheckGround(from.X, from.Y, x, y, out int lowX, out int lowY)) display.SetTilePos(lowX, lowY);
            else display.SetPos(MathF.Max(x, 0), MathF.Max(y, 0));
            return;
        }
        display.SetPos(x, y);
        if (CurVy > 0) return;
        if (jumpCount >= MAX_JUMP_COUNT)
        {
            display.SetPos(from.X, from.Y);
            JumpMore(x, y);
            UpdatePos(frameTime);
            return;
        }
        ActState = FALLING;
        // Who drops leaves the own tile first.
        if (IsDrop && IsStillAtStart(from)) return;
        if (!VectorUtils.CheckGround(from.X, from.Y, x, y, out int tx, out int ty)) return;
        int row = FrontRow(tx, ty);
        if (row == ty) display.SetTilePos(tx, ty);
        else
        {
            // Whoever comes back to the own row is as far in front as before.
            float floor = row == TileConstant.ToTile(ground) ? ground : TileConstant.ToPiexls(row);
            if (y > floor) return;
            display.SetPos(TileConstant.ToTile(x) == tx ? x : TileConstant.ToPiexls(tx), floor);
        }
        ActState = FALL_DOWN;
    }

    /// <summary>On the tile that it dropped from, or further along the same ledge.</summary>
    bool IsStillAtStart(Vector3 at) => MapParser.Instance.IsSameTile(at.X, at.Y, start.X, start.Y)
        || TileConstant.ToTile(at.Y) == TileConstant.ToTile(start.Y) && MapParser.Instance.CanJumpDown(at.X, at.Y);

    /// <summary>A rock further back on the same ground: whoever can walk past it can jump past it.</summary>
    bool PassesBefore(int tx, int ty)
    {
        var map = MapParser.Instance;
        int own = TileConstant.ToTile(ground);
        while (ty > own && map.IsTypeByVal(map.GetTileVal(tx, ty, 0), TileConstant.stopArea)) ty--;
        while (ty > own && map.IsGroundTile(tx, ty)) ty--;
        return ty == own && map.IsGroundTile(tx, ty);
    }

    /// <summary>
    /// Ground is deep: its rows lie one behind the other, and a flight passes before all of them. It ends on the one nearest to where
    /// it began, not on the first that it crosses.
    /// </summary>
    int FrontRow(int tx, int ty)
    {
        int own = TileConstant.ToTile(ground);
        while (ty > own && MapParser.Instance.IsGroundTile(tx, ty - 1)) ty--;
        return ty;
    }
}
