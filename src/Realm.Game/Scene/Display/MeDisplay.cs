namespace Realm.Game.Scene.Display;

/// <summary>The local player: steered by stick, keys and taps, and told to the server.</summary>
public partial class MeDisplay : RoleDisplay
{
    /// <summary>Where the team's leader is followed to; zero = nowhere.</summary>
    public Vector3 FollowTarget { get; set; }
    public float MoveByDirectTime { get; set; }
    /// <summary>The next refused step of a held player says why.</summary>
    public bool ShowTips;

    public float MainCameraSpeed => 3; // TODO
    public bool IsJumpBusy => false; // TODO
    public bool IsDoubleJump => false; // TODO
    public bool IsJumpAndClimb => false; // TODO

    public void UpdateJoystick(Vector2 v) { } // TODO
    public int GetOperateDirect() => 0; // TODO
    public void MoveByDirect(int direct, bool needSyn) { } // TODO
    public void MoveMeByPath(List<PPath>? path, OnFinish? call, bool syn) { } // TODO
    public void StopAIAndMove(List<PPath> path, OnFinish? call) { } // TODO
    public void MoveByPoint(Vector3 v, int cut, OnFinish? callback) { } // TODO
    public void Jump() { } // TODO
    public bool IsCanJump(bool showTips) => false; // TODO
    public void ChangeJumpXByDirect(int direct) { } // TODO
    public void ChangeJumpYByDirect(int direct) { } // TODO
    public void StopJump() { } // TODO
}
