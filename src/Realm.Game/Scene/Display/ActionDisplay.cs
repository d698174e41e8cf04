namespace Realm.Game.Scene.Display;

/// <summary>Every actor that walks, plays actions and may fight.</summary>
public partial class ActionDisplay : BaseDisplay, IActionDisplay
{
    public BaseControlerMgr? controlerMgr;

    public BaseControlerMgr? ControlerMgr => controlerMgr;
    /// <summary>The bundle, if it is of this kind.</summary>
    public T? Mgr<T>() where T : BaseControlerMgr => controlerMgr as T;
    public override BaseRoleVo? BaseRoleVo => vo as BaseRoleVo;
    public bool IsHalfAI => controlerMgr?.IsHalfAI ?? false;

    public override void Create(OnFinish? callback, bool fast)
    {
        base.Create(callback, fast);
        // Whoever comes into view while walking walks on.
        if (isSence) SynPath(vo?.path);
    }

    public override void Reset(DisplayVo? vo)
    {
        // Whatever flight or push it was in belongs to the place where it was; the same tile may be other ground here.
        jumpHelper?.StopJump();
        controlerMgr?.beAttackController?.StopMove();
        controlerMgr?.moveController?.StopMoveMent();
        controlerMgr?.moveController?.StopSkillMove();
        base.Reset(vo);
        CheckTile();
        isStopClimbState = false;
        if (ActionEventInited) actionEvent!.InitAction();
        showFootShadow = true;
        ResetControler();
    }

    public virtual void ResetControler() => controlerMgr?.Reset();

    public override void Clear()
    {
        base.Clear();
        warnAction.Clear();
        ClearPath();
        ClearRoleEnterPath();
        moveEndCallback = null;
        nextMove = null;
    }

    public override void Dispose()
    {
        base.Dispose();
        DisposeParts();
    }

    public override void DisposeHudview()
    {
        base.DisposeHudview();
        DestoryHealth();
    }

    public override void CtrIsEnable(bool enabled)
    {
        base.CtrIsEnable(enabled);
        controlerMgr?.CtrIsEnable(enabled);
    }

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        Move(deltaTime);
        CheckFootShadow();
        controlerMgr?.Update(deltaTime);
        if (warnAction.action is not { } warned || warned != CurAction || CurrAnimationTime() < warnAction.normalWarnTime) return;
        ChangeActionSpeed(warned, 1);
        warnAction.Clear();
    }
}
