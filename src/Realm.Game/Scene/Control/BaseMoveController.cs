namespace Realm.Game.Scene.Control;

/// <summary>Moves an actor outside its walking: pushes, skill moves, floats.</summary>
public class BaseMoveController(ActionDisplay display) : BaseControler(display)
{
    public bool IsSmoothAngle;
    public bool IsFloating { get; set; } // TODO

    public void HitFly(int time, int hitBack) { } // TODO
    public void SynFloat(Vector3 pos, float bodyY, float speedX, float speedY, int state, int direct) { } // TODO
    public void Movement(float delay, float time, float movement, int moveType) { } // TODO
    public void StopMoveMent() { } // TODO
    public void StartSkillMove(Vector3 point, SysSkillBaseVo vo, string action) { } // TODO
    public virtual void DoDeath() { } // TODO
    public void SmoothAngleChange(Vector3 target) { } // TODO
    public void SmoothAngleChangeByAngle(int angle) { }
}
