/*
 * Carries the actor through the air with one JumpHelper, created for the first flight and used
 * again afterwards. Jump, JumpDown and the steps of a path set its parameters; from then on
 * IsJumping holds, and Move calls Fly in each frame until a landing sets the helper back to NONE.
 * Fly also turns the helper's state into poses. FlyToPoint does not fly itself but puts the points
 * of a map flight at the front of the path.
 */
namespace Realm.Game.Scene.Display;

// Jumps, falls, stairs and flights.
public partial class ActionDisplay
{
    /// <summary>
    /// Negative, so a step down starts by sinking at once instead of rising first.
    /// </summary>
    public const float jumpDownSpeed = -1.5f;
    const string JumpEffect = "20079";

    public JumpHelper? jumpHelper;
    public float jumpSpeed = 9.5f;

    public float JumpSpeed { get => jumpSpeed; set => jumpSpeed = value; }
    /// <summary>
    /// False too when no flight has ever created the helper.
    /// </summary>
    public virtual bool IsJumping => jumpHelper is { ActState: not JumpHelper.NONE };
    public float CurJumpY => IsJumping ? jumpHelper!.CurVy : 0;

    public virtual JumpHelper NewJumpHelper() => new(this);
    JumpHelper Flight => jumpHelper ??= NewJumpHelper();

    /// <summary>One frame of a flight. A blow in the air is not broken off to show it.</summary>
    void Fly(float t)
    {
        // Needs a helper; Move calls this only while IsJumping, which implies one.
        var flight = jumpHelper!;
        flight.UpdatePos(t);
        bool strikes = ActState is ActionState.ATTACK1 or ActionState.ATTACK12;
        switch (flight.ActState)
        {
            case JumpHelper.JUMP_MORE:
                if (!strikes) PlayJumpAction();
                flight.UpdateJumpMoreData(JumpSpeed);
                break;
            case JumpHelper.FALLING:
                if (!strikes) Fall();
                break;
            case JumpHelper.FALL_DOWN:
                if (!strikes) FallDown();
                // Ends the flight even when a blow kept the landing pose from showing. IsJumping
                // is false from here on, so Move can go on with the walk in the same frame.
                flight.ActState = JumpHelper.NONE;
                break;
        }
    }

    /// <summary>Neither a flight nor a dash leads over a barrier or beyond the last ground of the map. Pits between grounds stay pits.</summary>
    public bool CanPassTo(float x)
    {
        var map = MapParser.Instance;
        int from = TileConstant.ToTile(Position.X), to = TileConstant.ToTile(x), side = Math.Sign(to - from);
        if (x < 0) return false;
        if (side == 0) return true;
        // Looks at the columns after the actor's own up to and including the target: from 10 to 13
        // these are 11, 12 and 13, in the row last walked on.
        if (AutoRoad.intance.GetAstar().grid is { } grid)
            for (int tx = from + side; tx != to + side; tx += side)
                if (grid.IsBlocked(tx, LastWalkTy)) return false;
        // Searches from the target column onward to the map's edge, in whatever row; one ground
        // tile there is enough. Without map data the loop does not run and the answer is false.
        for (int tx = to; tx >= 0 && tx < map.mapDataVo?.tileCol; tx += side)
            for (int ty = 0; ty < map.mapDataVo!.tileRow; ty++)
                if (map.IsGroundTile(tx, ty)) return true;
        return false;
    }

    // ---- free jumps

    public virtual void Jump(float vx, float vy)
    {
        Flight.SetParams(Position, vy, vx, false);
        PlayJumpAction();
        // Comes after the jump pose, so that StopMove no longer finds a running actor to put into
        // idle.
        StopMove();
    }

    public virtual void JumpDown(float vx, float vy, bool canCombJump) => ForceJumpDown(vx, vy, canCombJump);

    public void ForceJumpDown(float vx, float vy, bool canCombJump)
    {
        Flight.SetParams(Position, vy, vx, false);
        // No jump pose is started here: Fly shows the fall when the helper reports it.
        Flight.CanCombJump = canCombJump;
        StopMove();
    }

    public virtual void SynJump(float startX, float startY, float vx, float vy, byte type) { }
    public virtual void OnJumpMore() { }

    // ---- steps of a path

    public virtual void JumpPoit(float x, float y, bool isDoubleJump)
    {
        float vy = JumpSpeed, height = y + 0.1f - Position.Y;
        // The start speed grows with the root of the height, 0.1 included. A target 1.9 higher
        // gives height 2 and 25 * sqrt(4 / 25) = 10, more than the default 9.5; for low steps
        // JumpSpeed stays the minimum.
        if (y > Position.Y) vy = MathF.Max(vy, 25 * MathF.Sqrt(2 * height / 25));
        Flight.SetParams(new(x, y, 0), vy, isDoubleJump);
        PlayJumpAction();
        AdjustJumpDir(x);
    }

    public virtual void JumpDownPoint(float x, float y, bool isDoubleJump)
    {
        Flight.SetParams(new(x, y, 0), jumpDownSpeed, isDoubleJump);
        AdjustJumpDir(x);
    }

    /// <summary>Follows a flight of the map: its points become the next steps.</summary>
    public virtual void FlyToPoint(float x, float y)
    {
        GetTilePos(out ushort fromX, out ushort fromY);
        // Column in the upper 16 bits, row in the lower: tile (3, 2) becomes 196610.
        uint from = (uint)(fromX << 16 | fromY), to = (uint)(TileConstant.ToTile(x) << 16 | TileConstant.ToTile(y));
        if (MapParser.Instance.GetFlyPath(from, to) is not { } nodes)
        {
            // No flight is known between these tiles, so the actor is set down at the target.
            SetPos(x, y);
            return;
        }
        // The nodes come in threes: column, row, state. Steps before the last get DOUBLE_JUMP
        // added: of 9 numbers, those from index 3 get it and those from 6 do not.
        var steps = new List<PPath>();
        // The first three numbers are the actor's own place.
        for (int i = 3; i + 2 < nodes.Count; i += 3)
            steps.Add(new()
            {
                x = (ushort)TileConstant.ToCommonPiexls(nodes[i]), y = (ushort)TileConstant.ToCommonPiexls(nodes[i + 1]),
                state = (byte)(nodes[i + 2] + (i + 5 < nodes.Count ? MoveConst.DOUBLE_JUMP : 0)),
            });
        (path ??= []).InsertRange(0, steps);
        NextMove();
    }

    // ---- how it looks

    public void PlayJumpAction()
    {
        PlayAction(ActionState.NAME_JUMP, true, true);
        ShowJumpEffect();
        AdjustJumpDir();
    }

    public void ShowJumpEffect()
    {
        if (!gameObject.Alive() || !body.Alive()) return;
        var feet = GoMount.Alive() && GoMount.ActiveInTree ? GoMount : body;
        EffectMgr.Instance.CreateMainEffect(JumpEffect, feet.Position, lastTime: 1);
    }

    public virtual void ShowSprintEffect() { }

    public virtual void AdjustJumpDir()
    {
        float vx = jumpHelper?.GetVX() ?? 0;
        // A speed of 0 keeps the facing.
        if (vx > 0 && IsMirror) ChangeDirect(Directions.Right);
        else if (vx < 0 && !IsMirror) ChangeDirect(Directions.Left);
    }

    public void AdjustJumpDir(float x)
    {
        if (x < Position.X) ChangeDirect(Directions.Left);
        else if (x > Position.X) ChangeDirect(Directions.Right);
    }

    public void Fall()
    {
        // Fly calls this in each frame of a fall; without the test the clip would start over and
        // over.
        if (ActState == ActionState.FALLING) return;
        PlayAction(ActionState.NAME_FALLING, true, true);
        AdjustJumpDir();
    }

    public virtual void FallDown()
    {
        if (ActState != ActionState.FALL) PlayAction(ActionState.NAME_FALL, true, true);
    }

    public void Climb()
    {
        PlayAction(ActionState.NAME_CLIMB, true, true);
        // Set directly and not through ChangeDirect, which would reset scaleZ and lose the side it
        // came from.
        direct = Directions.Right;
        ChangeAngle(Directions.GetAngleByDirect(Directions.Right));
    }

    public virtual bool CanJumpNormalAttack() => false;
    public virtual void DoJumpNormalAttack(ref int attack) { }
}
