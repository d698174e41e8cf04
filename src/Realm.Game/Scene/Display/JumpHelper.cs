namespace Realm.Game.Scene.Display;

/// <summary>The flight of one actor: a parabola from take-off to the first ground it crosses.</summary>
public class JumpHelper(ActionDisplay display)
{
    public const int NONE = 0;
    public const int JUMP = 1;
    public const int FALLING = 2;
    public const int FALL_DOWN = 3;
    public const int JUMP_MORE = 4;
    public const int MAX_JUMP_COUNT = 2;

    public bool canNormalAttack = true;

    public int ActState { get; set; }
    public bool IsDoubleJump { get; set; }
    public bool CanCombJump { get; set; }
    public bool CanUpdateYSpeed { get; set; }
    public float GetTime() => 0; // TODO
    public float GetVX() => 0; // TODO
    public float CurVy => 0; // TODO
    public bool IsReayState() => false; // TODO
    public void StopJump() => ActState = NONE;
    public void Sprint() { } // TODO
    public void SetParams(Vector3 start, float vy, float vx, bool isDoubleJump) { } // TODO
    public void SetParams(Vector3 point, float vy, bool isDoubleJump) { } // TODO
    public void SetTwiceParams(Vector3 point, float vy) { } // TODO
    public void AddJump() { } // TODO
    public bool CanAddJump() => false; // TODO
    public void JumpMore(float x, float y) { } // TODO
    public void UpdateJumpMoreData(float speed) { } // TODO
    public void ChangeVx(float vx) { } // TODO
    public void ChangeVy(float vy) { } // TODO
    public void UpdatePos(float frameTime) => _ = display; // TODO
}
