namespace Realm.Game.Modules.Mounts;

/// <summary>Marks the model of a mount, for scripts.</summary>
public sealed class MountAdapter : Component
{
    public void SetState() { }
}
