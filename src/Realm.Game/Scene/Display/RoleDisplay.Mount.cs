namespace Realm.Game.Scene.Display;

// Riding, dashing and the trace of running feet.
public partial class RoleDisplay
{
    public bool IsShowFootTrace { get; set; } // TODO

    public virtual void CheckMount() { } // TODO
    public virtual void MountDown() { } // TODO
    public virtual void Sprint() { } // TODO
    public void SetFootTrace(string effectId) { } // TODO
}
