/*
 * Walks the actor along path, a list of steps in hundredths of a world unit. MoveByPath and
 * SynPath take over a list, NextMove removes its first step and MoveStep starts it as nextMove;
 * Move then advances it in each frame and asks for the next one when it is reached. With no step
 * left, StopMove ends the walk and calls moveEndCallback if the actor stands on the target's tile.
 * SetPos keeps the tile numbers current, and CheckTile derives CanWalk from the ground, which
 * decides between running, climbing and being set back.
 */
namespace Realm.Game.Scene.Display;

// Walking along paths, one step after the other.
public partial class ActionDisplay
{
    /// <summary>Stairs slow everybody down.</summary>
    const float OnStairs = 0.85f;

    public List<PPath>? path;
    /// <summary>The step that is being walked; none while standing.</summary>
    public MoveVo? nextMove;
    /// <summary>
    /// One object serves all steps, so a kept reference to nextMove changes with the next step.
    /// </summary>
    readonly MoveVo step = new();
    public OnFinish? moveEndCallback;
    /// <summary>The end of the walk counts only on this point's tile.</summary>
    public Vector3 moveTarget;
    /// <summary>Negative while facing left: the body is mirrored, not turned.</summary>
    public float scaleZ = 1;
    public bool showFootShadow = true;
    public ushort curTx, curTy;
    public float baseSpeed = 3650;

    public bool CanWalk { get; set; }
    /// <summary>
    /// The tile that CheckTile looked at last, walkable or not; LastWalkTx and LastWalkTy follow
    /// just on walkable ones.
    /// </summary>
    public ushort LastTx { get; set; }
    public ushort LastTy { get; set; }
    public ushort LastWalkTx { get; set; }
    public ushort LastWalkTy { get; set; }
    public bool IsStairs { get; set; }
    public List<PPath>? Path => path;

    /// <summary>World units a second.</summary>
    public float MoveSpeed
    {
        // The record holds thousandths: 3650 is 3.65 units a second.
        get => (BaseRoleVo?.Speed ?? 0) / 1000f;
        set { if (BaseRoleVo is { } role) role.Speed = (uint)(value * 1000); }
    }

    // Speeds come from the record alone.
    public float BaseSpeed { get => baseSpeed; set { } }
    public float MountSpeed { set { } }
    public float BuffSpeed { set { } }
    public void ChangeMoveSpeed(float speed) => BaseSpeed = speed;

    /// <summary>This client moves it, and tells the others.</summary>
    public virtual bool NeedBrodcast => false;
    public bool IsStopped => IsStairs && ActState == ActionState.CLIMB && isStopClimbState || ActState is ActionState.IDLE or ActionState.IDLECITY;
    public bool IsClimbing => IsStairs && !isStopClimbState;

    public virtual bool IsCanMove
    {
        get
        {
            // Asked first, so in the air neither death nor a state that forbids moving gets in the
            // way.
            if (IsJumping) return true;
            if (ActState == ActionState.SPRINT || IsDie || BaseRoleVo is { IsNoMove: true }) return false;
            return !ActionMgr.IsFightState(ActState) || IsSkillCanMove;
        }
    }

    /// <summary>A running skill lets it move.</summary>
    public virtual bool IsSkillCanMove => controlerMgr?.SkillCanMove ?? false;

    public override Vector3 FootPosition =>
        !gameObject.Alive() ? Vector3.Zero : MountVisible && GoMount.Alive() ? GoMount.Position : gameObject.Position;

    // ---- starting and ending a walk

    public override void MoveByPath(List<PPath>? path, OnFinish? moveEnd, bool cutFirstPath)
    {
        // Sent before the first point is cut off, because SynPath uses that point to place the
        // actor.
        if (path != null && NeedBrodcast) MapMode.Instance.SendDisplayMovePath(path, (uint)Type, ID);
        SetMovePathEndCall(path, moveEnd);
        // The first point is where the actor stands.
        if (cutFirstPath && path is { Count: > 1 }) path.RemoveAt(0);
        // The list itself is kept and used up step by step, so the caller must not go on using it.
        this.path = path;
        NextMove();
    }

    /// <summary>Walks a path that the server sent, from its first point.</summary>
    public virtual void SynPath(List<PPath>? path)
    {
        SetMovePathEndCall(path, null);
        if (path is { Count: > 0 })
        {
            // Hundredths to world units: 1250 becomes 12.5.
            SetPos(path[0].x / 100f, path[0].y / 100f);
            path.RemoveAt(0);
        }
        this.path = path;
        NextMove();
    }

    public void SetMovePathEndCall(List<PPath>? path, OnFinish? call)
    {
        if (path is { Count: > 0 }) SetMoveEndCall(call, path[^1].x * 0.01f, path[^1].y * 0.01f);
        else SetMoveEndCall(call, 0, 0);
    }

    public void SetMoveEndCall(OnFinish? call, float x, float y)
    {
        moveEndCallback = call;
        // Without a call the old target stays, which does no harm, as it is read just for a
        // callback.
        if (call != null) moveTarget = new(x, y, 0);
    }

    public void MoveTo(float x, float y, OnFinish? call) => AutoRoad.intance.MoveDislayToTarget(this, new(x, y, 0), 0, call, false);

    /// <summary>False when there is no way, or the player may not go now.</summary>
    public bool MoveToTile(ushort tx, ushort ty, OnFinish? call, bool force) =>
        AutoRoad.intance.MoveDislayToTarget(this, new(TileConstant.ToPiexls(tx), TileConstant.ToPiexls(ty), 0), 0, call, force);

    public virtual void StopMove()
    {
        nextMove = null;
        ClearPath();
        if (IsStairs)
        {
            // On stairs the actor stays hanging; the test keeps a climb that is already stopped
            // from being stopped again.
            if (!IsJumping && !(isStopClimbState && ActState == ActionState.CLIMB)) StopClimbAction();
        }
        else if (ActionMgr.IsRunState(ActState)) Idel();
        if (moveEndCallback is not { } ended) return;
        var at = Position;
        // Elsewhere the callback stays pending. Move calls StopMove in each frame without a step,
        // so the test is repeated later.
        if (!MapParser.Instance.IsSameTile(at.X, at.Y, moveTarget.X, moveTarget.Y)) return;
        // Cleared first: it may start the next walk.
        moveEndCallback = null;
        ended(this);
    }

    public void ClearPath()
    {
        path = null;
        // The flag belongs to the player's own automatic walk; other actors must not end it.
        if (AutoRoad.intance.isRoading && this == AppMap.Instance.me) AutoRoad.intance.isRoading = false;
    }

    public void ClearRoleEnterPath() => vo?.path = null;

    // ---- steps

    public virtual void NextMove()
    {
        if (path is not { Count: > 0 })
        {
            StopMove();
            return;
        }
        var next = path[0];
        // Jumps wait for the end of a skill that moves its actor.
        if (next.state != MoveConst.RUN && IsSkillCanMove) return;
        path.RemoveAt(0);
        NormalPlay();
        MoveStep(next.x / 100f, next.y / 100f, next.state);
    }

    public void MoveStep(float x, float y, byte kind)
    {
        ClearRoleEnterPath();
        // Set before the switch, because a step of kind FLY calls NextMove from within and
        // replaces it.
        nextMove = step;
        step.Start(Position, x, y, kind);
        switch (kind)
        {
            case MoveConst.JUMP_DOWN: JumpDownPoint(x, y, false); break;
            case MoveConst.JUMP_DOWN + MoveConst.DOUBLE_JUMP: JumpDownPoint(x, y, true); break;
            case MoveConst.JUMP_UP: JumpPoit(x, y, false); break;
            case MoveConst.JUMP_UP + MoveConst.DOUBLE_JUMP: JumpPoit(x, y, true); break;
            case MoveConst.FLY: FlyToPoint(x, y); break;
            // What is left below DOUBLE_JUMP is walking: it just turns the actor, and Move does
            // the rest. Directions other than left and right keep the facing.
            case < MoveConst.DOUBLE_JUMP when gameObject.Alive():
                int side = Directions.GetFaceDirect(VectorUtils.GetDirectByPos(gameObject, x, y));
                if (side is Directions.Right or Directions.Left) ChangeDirect(side);
                break;
        }
    }

    public void MoveTileStep(int tx, int ty) => MoveStep(TileConstant.ToPiexls(tx), TileConstant.ToPiexls(ty), MoveConst.RUN);

    public virtual void Move(float frameTime)
    {
        if (!CanUpdate) return;
        // playN scales the time, so flight and walk speed up or slow down together.
        float t = frameTime * playN;
        if (IsJumping) Fly(t);
        if (nextMove == null)
        {
            StopMove();
            return;
        }
        // In the air a point does not count as reached; the landing must come first.
        if (!IsJumping && nextMove.IsReached(Position))
        {
            NextMove();
            if (nextMove == null) return;
        }
        // Asked again, because NextMove may just have begun a jump.
        if (IsJumping) return;

        float from = Position.X;
        // The first frame of a walk does not move: Run below starts the pose, and the next frame
        // finds it and goes forward. Walking pushes CanWalk through SetPos and CheckTile, so the
        // tests below see the new tile.
        if (ActionMgr.IsRunState(ActState)) Forward(t);
        else if (IsSkillCanMove)
        {
            SkillForward(t);
            return;
        }
        if (!CanWalk)
        {
            if (ActionMgr.IsRunState(ActState)) return;
            SetTilePos(LastTx, LastTy);
            Idel();
            // Set by hand after the return to the last tile; otherwise the next frame would end
            // here again and the actor could not start to run.
            CanWalk = true;
            return;
        }
        if (IsStairs)
        {
            if (ActState != ActionState.CLIMB || isStopClimbState) Climb();
            return;
        }
        Run(ActState == ActionState.CLIMB);
        // Run may end the walk, and the lines below read its target.
        if (nextMove == null) return;
        // Compared with the place before this frame's movement; on the same x the facing stays, as
        // on a vertical way.
        if (from < nextMove.x && IsMirror) ChangeDirect(Directions.Right);
        else if (from > nextMove.x && !IsMirror) ChangeDirect(Directions.Left);
    }

    public void Forward(float frameTime)
    {
        if (nextMove == null) return;
        // At speed 3.65, a frame of 0.02 seconds covers 0.073 units, and 0.06205 on stairs.
        VectorUtils.MoveTowards(Position, nextMove, MoveSpeed * frameTime * (IsStairs ? OnStairs : 1), out float x, out float y);
        SetPos(x, y);
    }

    /// <summary>Skills carry nobody off the ground.</summary>
    public void SkillForward(float frameTime)
    {
        if (nextMove == null) return;
        VectorUtils.MoveTowards(Position, nextMove, MoveSpeed * frameTime, out float x, out float y);
        byte tile = MapParser.Instance.GetTileVal(TileConstant.ToTile(x), TileConstant.ToTile(y), 0);
        // If the next place is stairs or not walkable, the actor stays where it is and keeps its
        // step.
        if ((tile & TileConstant.walk) != 0 && (tile & TileConstant.stairs) == 0) SetPos(x, y);
    }

    // ---- tiles

    public override void SetPos(float x, float y)
    {
        base.SetPos(x, y);
        (curTx, curTy) = ((ushort)TileConstant.ToTile(x), (ushort)TileConstant.ToTile(y));
        // The ground is looked up when the tile changes, not for every small movement within it.
        if (curTx != LastTx || curTy != LastTy) CheckTile();
    }

    /// <summary>Takes note of the ground under the actor; answers the tile.</summary>
    public virtual byte CheckTile()
    {
        byte tile = MapParser.Instance.GetTileVal(curTx, curTy, 0);
        IsAlpha = (tile & TileConstant.alpha) != 0;
        // Both bits are looked at together: a walkable tile that is also a stopArea does not
        // count.
        CanWalk = (tile & (TileConstant.walk | TileConstant.stopArea)) == TileConstant.walk;
        (LastTx, LastTy) = (curTx, curTy);
        if (CanWalk) (LastWalkTx, LastWalkTy) = (curTx, curTy);
        else if (ActState == ActionState.CLIMB) Run(true);
        return tile;
    }

    // ---- facing

    public override bool IsMirror => scaleZ < 0;

    public override float ScaleN
    {
        get => _scaleN * (BaseRoleVo?.modeScale ?? 1);
        set => base.ScaleN = value;
    }

    public override void AdjustScale()
    {
        float scale = ScaleN;
        // Takes the new size but keeps the sign, and with it the facing.
        scaleZ = scaleZ > 0 ? scale : -scale;
        if (gameObject.Alive()) gameObject.LocalScale = new(scale, scale, scaleZ);
    }

    public override void ChangeDirect(int direct)
    {
        float scale = ScaleN, z = direct == Directions.Left ? -scale : scale;
        if (scaleZ != z)
        {
            scaleZ = z;
            if (gameObject.Alive()) gameObject.LocalScale = new(scale, scale, z);
        }
        // A climbing actor turns its back; which side it came from shows in the mirroring only.
        base.ChangeDirect(direct == Directions.Left || ActState == ActionState.CLIMB ? Directions.Right : direct);
    }

    /// <summary>
    /// The base class is told Right even for a mirrored actor, so left has to be read from the sign
    /// of scaleZ.
    /// </summary>
    public override int GetDirect() => scaleZ < 0 ? Directions.Left : base.GetDirect();

    // ---- shadow

    public void ShowFootShadow(bool val) => showFootShadow = val;

    /// <summary>
    /// The flag is merely the wish; ground, flight and pose can still hide the shadow.
    /// </summary>
    public virtual void CheckFootShadow() =>
        SetFootShowdowVisible(showFootShadow && CanWalk && !IsJumping && ActState is not (ActionState.CLIMB or ActionState.DEATH));
}
