namespace Realm.Game.App.Scripts;

/// <summary>A component whose steps a script may fill.</summary>
public sealed class NpcLink : Component
{
    protected override void Started() { }
    protected override void Step() { }
}
