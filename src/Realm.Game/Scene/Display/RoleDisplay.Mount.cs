/*
 * Decides each frame whether the mount is drawn, runs the short dash as a coroutine, and owns the
 * effect that trails a running role. Update calls CheckMount and switches the trail through
 * IsShowFootTrace. Sprint starts Sprinting, which moves the role until its time is up or
 * BreakAction sets isStop. SetFootTrace asks for the trail, and OnFootTraceLoadComplete hangs a
 * clone of it under the role once it has arrived.
 */
using System.Collections;

namespace Realm.Game.Scene.Display;

// Riding, dashing and the trace of running feet.
public partial class RoleDisplay
{
    const float SprintTime = 0.4f;
    /// <summary>
    /// With SprintTime this bounds the dash: 0.4 × 11.000001 is about 4.4 units.
    /// </summary>
    const float SprintSpeed = 11.000001f;
    const float SprintFall = -1.5f;

    string? footTraceId;
    SceneObject? footTrace;
    bool _isShowFootTrace;
    bool isStop;
    CoroutineTask? sprint;

    public bool IsShowFootTrace
    {
        get => _isShowFootTrace;
        set
        {
            // Stored even while no trace exists, so that OnFootTraceLoadComplete can apply it to
            // the clone.
            _isShowFootTrace = value;
            if (footTrace.Alive() && footTrace.Active != value) footTrace.Active = value;
        }
    }

    /// <summary>Each frame: whether the mount shows.</summary>
    public virtual void CheckMount()
    {
        if (IsStairs && !IsJumping || isSence && !MapParser.Instance.IsShowMount)
        {
            SetMountVisible(false);
            return;
        }
        int state = ActState;
        if (ActionMgr.IsFightState(state) || ActionMgr.IsBeAttackState(state) || state is ActionState.DEATH or ActionState.CATCH)
        {
            MountDown();
            return;
        }
        // With no record or mount id 0, visibility stays as the last call left it.
        if (vo is not { MountId: not 0 and var mount }) return;
        ChangeMount(mount, 0, false);
        SetMountVisible(true);
    }

    public virtual void MountDown() => SetMountVisible(false);

    /// <summary>A short dash ahead. A new one ends the one that runs.</summary>
    public virtual void Sprint()
    {
        (jumpHelper ??= NewJumpHelper()).Sprint();
        ShowSprintEffect();
        // Two running dashes would both write the position and share isStop.
        sprint?.Stop();
        sprint = CoroutineManager.StartCoroutine(Sprinting(), true);
    }

    IEnumerator Sprinting()
    {
        // A break from before this dash would otherwise end the loop after one step.
        isStop = false;
        double start = Platform.Clocks.Game;
        var begin = Position;
        var at = begin;
        PlayAction("sprint", true, true);
        if (this is MeDisplay && MapParser.Instance.NeedSyn)
            MapControl.Instance.Request_4_65((int)(begin.X * 1000), (int)(begin.Y * 1000), (byte)(IsMirror ? Directions.Left : Directions.Right));
        float downSpeed = 0;
        for (bool over = false; !over && !isStop;)
        {
            yield return null;
            if (IsDetroyed) yield break;
            float t = (float)(Platform.Clocks.Game - start);
            over = t >= SprintTime;
            // Measured from the start, not added up per frame, and capped: a late frame at 0.55 s
            // still counts as 0.4 s.
            float way = Math.Min(t, SprintTime) * SprintSpeed;
            at = begin with { X = IsMirror ? begin.X - way : begin.X + way };
            downSpeed = IsMirror ? -MoveSpeed : MoveSpeed;
            // A blocked step keeps the present X, but the dash goes on until its time is up.
            if (VectorUtils.CheckStopArea(at.X, at.Y, begin.X, begin.Y, out _, out _) || !CanPassTo(at.X)) at.X = Position.X;
            SetPos(at.X, at.Y);
        }
        // Whatever broke the dash chooses the next action, so none is played here.
        if (isStop) yield break;
        if (MapParser.Instance.IsGround(at.X, at.Y)) PlayAction("idel", true, true);
        else ForceJumpDown(downSpeed, SprintFall, false);
    }

    public override void ShowSprintEffect()
    {
        if (transform.Alive() && body.Alive())
            EffectMgr.Instance.CreateMainFollowEffect("8000010", transform, Vector3.Zero, true, null, null, true, false, false, true, Realm.Game.Resources.Priority.sceneEff);
    }

    public void SetFootTrace(string effectId)
    {
        if (effectId == footTraceId) return;
        footTraceId = effectId;
        string url = UrlUtils.GetMainEffectUrl(effectId);
        AssetManager.Instance.AddUnDestoryList(url, true);
        AssetManager.Instance.LoadAsset<SceneObject>(url, OnFootTraceLoadComplete);
    }

    void OnFootTraceLoadComplete(SceneObject? asset)
    {
        if (asset == null) return;
        // The role went away during loading; forgetting the id lets a later SetFootTrace with the
        // same id load again.
        if (!transform.Alive())
        {
            footTraceId = null;
            return;
        }
        if (footTrace.Alive()) footTrace.Destroy();
        footTrace = asset.Clone(transform);
        footTrace.LocalPosition = new(0, 0, -0.25f);
        footTrace.SetLayer(transform.Layer);
        footTrace.Active = IsShowFootTrace;
    }
}
