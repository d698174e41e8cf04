namespace Realm.Game.Scene.Display;

/// <summary>A player in the scene or in a window: others, robots, and through <see cref="MeDisplay"/> the local player.</summary>
public partial class RoleDisplay : ActionDisplay
{
    /// <summary>Set by the mount feature; nothing here reads it.</summary>
    public bool IsShowMount;

    public RoleDisplay? MyFollowTarget { get; set; }
    public bool IsRobot => false; // TODO
    public bool IsMyRobot => false; // TODO
    public bool IsHook => false; // TODO
    public bool IsStar => false; // TODO
    public float DistanceFromMe => 0; // TODO
    public bool IsShowWingEffect { get; set; } = true; // TODO

    public int GetTurnLvl() => 0; // TODO
    public string? GetCustomIcon() => null; // TODO
    public void PlayShowAnimation() { } // TODO
    public void SetVip(byte vip) { }
    public void StandOnActiveObj(ElevatorDisplay elevator) { } // TODO
    public virtual int CompareTo(RoleDisplay other) => 0; // TODO
    public void ChangeBody(string? modelId, uint fashionId, bool force) { } // TODO
}
