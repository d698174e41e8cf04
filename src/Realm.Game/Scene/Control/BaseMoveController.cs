namespace Realm.Game.Scene.Control;

/// <summary>Moves an actor other than by walking: pushes of skills, leaps to a target, being thrown into the air.</summary>
public class BaseMoveController(ActionDisplay display) : BaseControler(display)
{
    public bool IsSmoothAngle;

    /// <summary>Writing true throws the actor up, or higher.</summary>
    public bool IsFloating { get => false; set { } } // TODO
    public void HitFly(int time, int hitBack) { } // TODO
    public void SynFloat(Vector3 pos, float bodyY, float speedX, float speedY, int state, int direct) { } // TODO
    public void Movement(float delay, float time, float movement, int moveType) { } // TODO
    public void StopMoveMent() { } // TODO
    public void StartSkillMove(Vector3 point, SysSkillBaseVo vo, string? action) { } // TODO
    public void StopSkillMove() { } // TODO
    public void StopFloating() { } // TODO
    public void StopAllRoutines() { } // TODO
    public virtual void DoDeath() { } // TODO
    public void SmoothAngleChange(Vector3 target) { } // TODO
    public void SmoothAngleChangeByAngle(int angle) { }
}
