namespace Realm.Game.Scene.Control;

/// <summary>How an actor reacts to being hit.</summary>
public class BaseBeAttackedController(ActionDisplay display) : BaseControler(display)
{
    /// <summary>Too shaken to act.</summary>
    public bool bStiff;

    public virtual void BeAttacked(ActionVo actionVo) { }
    public virtual void ShowBeAttackedEffect(ActionVo actionVo) { } // TODO
    public virtual void MoveTo(float time, Vector3 dest) { }
    public virtual void StopMove() { }
    public void SynBeAttack(int dir, int action) { } // TODO
    public void SynHitBack(int dir, int action, float time, Vector3 startPos, Vector3 endPos) { } // TODO
}
