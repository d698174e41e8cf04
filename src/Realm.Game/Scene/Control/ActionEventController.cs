namespace Realm.Game.Scene.Control;

/// <summary>Plays the actions of an actor on its body and all its parts, and decides which may follow which.</summary>
public class ActionEventController : Component
{
    public ARole? aRole;
    public string? curAction;
    public string? CurRealAction;
    public int curActionState = -1;
    public int tmpActionState;
    public bool isStart;
    public int MountType;
    public int WingRole;

    public bool AllowChangeAction { get; set; }
    public void SetDisplay(ActionDisplay display) { } // TODO
    public bool SetState(int state) => false; // TODO
    public void PlayAnimation(string? clipName) { } // TODO
    public bool ReallyPlay(string clipName) => false; // TODO
    public void StopAction(string action, float time) { } // TODO
    public void RePlayAction() { } // TODO
    public void ContinuePlayAction() { } // TODO
    public void InitAction() { } // TODO
    public void ChangeActionSpeed(string action, float speed) { } // TODO
    public float CurrAnimationTime() => 0; // TODO
    public float CurrAnimationLength() => 0; // TODO
    public float GetAnimationLength(string? ClipName, bool convertByJob) => 0; // TODO
    public bool HasAnimation(string clipName) => false; // TODO
    public bool HasAnimation(int state) => false; // TODO
}
