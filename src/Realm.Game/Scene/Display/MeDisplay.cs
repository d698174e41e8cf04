namespace Realm.Game.Scene.Display;

/// <summary>
/// The local player. Stick, keys, taps and routes all become short paths on the tiles, which are walked at once and told to
/// the server where the map keeps its players in step.
/// </summary>
public partial class MeDisplay : RoleDisplay, IMeDisplay
{
    const int ForwardTiles = 7;
    const float FallingCamera = -5;
    /// <summary>Seconds between two quick blows.</summary>
    const double Rhythm = 0.3;

    /// <summary>The next refused step of a held player says why.</summary>
    public bool ShowTips;

    readonly PPath mePath = new();
    // The way ahead is laid out anew in every frame of steering, always with the same points.
    readonly PPath[] aheadPoints = VectorUtils.NewPoints(ForwardTiles);
    readonly List<PPath> ahead = [];
    int moveDirect;
    int stairsJumpStartX = -1;
    CachePath cachePath;

    /// <summary>Where the team's leader is followed to; zero = nowhere.</summary>
    public Vector3 FollowTarget { get; set; }
    /// <summary>Real time of the last step with the stick; the automatic fight waits after it.</summary>
    public double MoveByDirectTime { get; set; }

    MeControlerMgr? MeMgr => controlerMgr as MeControlerMgr;

    // Walking

    public void TapWorld(Vector2 at) => MeMgr?.TapWorld(at);
    public void UpdateJoystick(Vector2 v) => MeMgr?.UpdateJoystick(v);
    public int GetOperateDirect() => MeMgr?.GetOperateDirect() ?? Directions.None;

    public override bool IsCanMove => BaseRoleVo is not ({ IsFrozen: true } or { IsHook: true }) && !IsCatchingBlood && base.IsCanMove;

    /// <summary>One step with the stick; called every frame while it is held.</summary>
    public void MoveByDirect(int direct, bool needSyn)
    {
        if (isReadyCatchBlood) return;
        MoveByDirectTime = Platform.Clocks.Real;
        // Many hold an arrow while they strike.
        TaskUtil.ForgetWalk(strikes: MoveByDirectTime - HandTime < Rhythm);
        bool syncs = MapParser.Instance.NeedSyn;
        if (direct != moveDirect)
        {
            moveDirect = direct;
            needSyn = syncs;
        }
        if (!IsCanMove)
        {
            if (IsHook && ShowTips)
            {
                ShowTips = false;
                MessageManager.Show(Word("MeDisplay_200"));
            }
            return;
        }
        ClearPath();
        AutoRoad.intance.ClearRoadPath();
        int face = Directions.GetFaceDirect(direct);
        bool turns = face is Directions.Left or Directions.Right;
        if (IsJumping)
        {
            if (turns) ChangeDirect(face);
            return;
        }
        var at = Position;
        if (turns && !MapParser.Instance.IsStairs(at.X, at.Y)) ChangeDirect(face);
        bool syn = needSyn || syncs && (nextMove == null || VectorUtils.Distance(at.X, at.Y, nextMove.x, nextMove.y) < TileConstant.HALF_TILE_SIZE);
        VectorUtils.FindForwardTile(at, direct, ActionMgr.IsFightState(ActState), aheadPoints, ahead);
        if (ahead.Count > 0) MoveMeByPath(ahead, null, syn);
        if (MapParser.Instance.IsFallArea(at.X, at.Y)) Jump();
    }

    /// <summary>A walk that comes from outside: a tap, a quest, a route.</summary>
    public override void MoveByPath(List<PPath>? path, OnFinish? moveEnd, bool cutFirstPath)
    {
        MeMgr?.ClearCacheSkill();
        MoveMeByPath(path, moveEnd, true);
    }

    public void MoveMeByPath(List<PPath>? path, OnFinish? call, bool syn)
    {
        if (!IsCanMove)
        {
            cachePath.UpdateData(path, call);
            return;
        }
        if (path != null && syn && MapParser.Instance.NeedSyn) MapMode.Instance.SendDisplayMovePath(path, (uint)Type, ID);
        // The first point is where the player stands.
        if (path is { Count: > 1 }) path.RemoveAt(0);
        cachePath.Clear();
        base.MoveByPath(path, call, false);
    }

    public void StopAIAndMove(List<PPath> path, OnFinish? call)
    {
        SetHalfAi(false);
        MoveByPath(path, call, true);
    }

    public void MoveByPoint(Vector3 v, int cut, OnFinish? callback) => AutoRoad.intance.MoveDislayToTarget(this, v, cut, callback, false);

    public override void Move(float frameTime)
    {
        if (!IsCanMove && !IsJumping)
        {
            StopMove();
            return;
        }
        if (cachePath.HaveData) MoveByPath(cachePath.path, cachePath.call, true);
        base.Move(frameTime);
    }

    public override void StopMove()
    {
        if (nextMove != null && !IsJumping)
        {
            if (!CanWalk) StandOnGround(nextMove);
            if (MapParser.Instance.NeedSyn)
            {
                mePath.x = (ushort)TileConstant.ToCommonPiexls(curTx);
                mePath.y = (ushort)TileConstant.ToCommonPiexls(curTy);
                MapMode.Instance.SendRoleMovePath(mePath, (uint)Type, ID);
            }
            moveDirect = Directions.None;
        }
        base.StopMove();
    }

    public override void Clear()
    {
        base.Clear();
        // It would lead across another map.
        cachePath.Clear();
    }

    void StandOnGround(MoveVo step)
    {
        if (VectorUtils.Distance(Position.X, Position.Y, step.x, step.y) < 1)
        {
            SetPos(step.x, step.y);
            return;
        }
        SetTilePos(LastWalkTx, LastWalkTy);
        (curTx, curTy) = (LastWalkTx, LastWalkTy);
    }

    /// <summary>A stick held sideways keeps the run going between two steps.</summary>
    public override void Idel()
    {
        int state = ActState;
        if (state == ActionState.IDLE) return;
        if (state != ActionState.RUN || GetOperateDirect() is Directions.None or Directions.Top or Directions.Down) base.Idel();
    }

    // Jumps

    public bool IsJumpBusy => jumpHelper != null && jumpHelper.ActState != JumpHelper.NONE;
    public bool IsDoubleJump => IsJumping && jumpHelper!.IsDoubleJump;
    public bool IsJumpAndClimb => IsJumping && IsUpward(GetOperateDirect());

    static bool IsUpward(int direct) => direct is Directions.Top or Directions.TopRight or Directions.TopLeft;
    static bool IsDownward(int direct) => direct is Directions.Down or Directions.DownRight or Directions.DownLeft;

    /// <summary>The player asks for a jump; in the air it is a second one.</summary>
    public void Jump()
    {
        if (!IsCanJump(true) || IsDie || MapParser.Instance.IsChange || isReadyCatchBlood) return;
        AutoRoad.intance.Hold();
        int direct = GetOperateDirect();
        if (IsJumping)
        {
            // Who asks to jump down and has just stepped off the edge does not want to go up again.
            if (!(IsDownward(direct) && jumpHelper!.IsDrop)) jumpHelper!.AddJump();
            return;
        }
        float vx = Directions.GetFaceDirect(direct) switch { Directions.Left => -MoveSpeed, Directions.Right => MoveSpeed, _ => 0 };
        var at = Position;
        if (MapParser.Instance.IsFallArea(at.X, at.Y))
        {
            JumpDown(vx, jumpDownSpeed, true);
            jumpHelper?.CanUpdateYSpeed = false;
        }
        else if (IsDownward(direct)) JumpDown(vx, jumpDownSpeed, false);
        else Jump(vx, JumpSpeed);
        stairsJumpStartX = MapParser.Instance.IsStairs(at.X, at.Y) ? TileConstant.ToTile(at.X) : -1;
    }

    public override void Jump(float vx, float vy)
    {
        if (!IsJumpBusy) base.Jump(vx, vy);
    }

    /// <summary>Through the floor where it lets one through; elsewhere an ordinary jump.</summary>
    public override void JumpDown(float vx, float vy, bool canCombJump)
    {
        if (IsJumpBusy) return;
        if (CanDropThrough) base.JumpDown(vx, vy, canCombJump);
        else Jump(vx, JumpSpeed);
    }

    bool CanDropThrough => MapParser.Instance.CanJumpDown(Position.X, Position.Y);

    public bool IsCanJump(bool showTips)
    {
        if (IsHook)
        {
            if (showTips) MessageManager.Show(Word("MeDisplay_500"));
            return false;
        }
        int state = ActState;
        return BaseRoleVo is not { IsNoMove: true } && state != ActionState.SPRINT && !IsCatchingBlood && !ActionMgr.IsFightState(state);
    }

    // Speeds change only while the jump gathers itself; the helper sees to that.

    public void ChangeJumpXByDirect(int direct)
    {
        int face = Directions.GetFaceDirect(direct);
        if (face == Directions.Right) jumpHelper?.ChangeVx(MoveSpeed);
        else if (face == Directions.Left) jumpHelper?.ChangeVx(-MoveSpeed);
    }

    public void ChangeJumpYByDirect(int direct)
    {
        if (direct == Directions.None || ActState == ActionState.SPRINT) return;
        if (!IsDownward(direct)) jumpHelper?.ChangeVy(JumpSpeed);
        else if (CanDropThrough) jumpHelper?.ChangeVy(jumpDownSpeed);
    }

    public override void OnJumpMore() => ChangeJumpXByDirect(GetOperateDirect());

    /// <summary>The player keeps the side that its steering gave it.</summary>
    public override void AdjustJumpDir() { }

    public void StopJump()
    {
        if (IsJumping) jumpHelper!.StopJump();
    }

    public override void BreakAction()
    {
        StopJump();
        base.BreakAction();
    }

    /// <summary>A fall that ends beside the map puts the player back.</summary>
    public override void FallDown()
    {
        base.FallDown();
        var map = MapParser.Instance;
        if (map.isCanMove(Position.X, Position.Y) || map.IsStopArea(Position.X, Position.Y)) return;
        if (map.bronPointVo is { } birth) SetTilePos(birth.tx, birth.ty);
        else SetTilePos(LastTx, LastTy);
    }

    public override void Update(float deltaTime)
    {
        if (StoryMode.IsStopAI) return;
        int direct = GetOperateDirect();
        var before = Position;
        if (jumpHelper != null && jumpHelper.IsReayState())
        {
            ChangeJumpXByDirect(direct);
            ChangeJumpYByDirect(direct);
        }
        base.Update(deltaTime);
        if (!IsJumpAndClimb) stairsJumpStartX = -1;
        else if (VectorUtils.CheckStairs(before.X, before.Y, Position.X, Position.Y, out int tx, out int ty)) LandOnStairs(tx, ty);
        CheckHit();
        CheckFishState();
        CheckMeditation();
        CheckSafeTile();
    }

    /// <summary>A jump up from stairs passes those of its own column until it falls back onto them.</summary>
    void LandOnStairs(int tx, int ty)
    {
        if (stairsJumpStartX == tx && (jumpHelper!.CurVy > 0 || jumpHelper.IsReayState())) return;
        SetTilePos(tx, ty);
        StopMove();
        jumpHelper!.StopJump();
        StopClimbAction();
    }

    /// <summary>The camera catches up in long falls.</summary>
    public float MainCameraSpeed => IsJumping && jumpHelper!.CurVy < FallingCamera ? 3 + 0.5f * (FallingCamera - jumpHelper.CurVy) : 3;
}
