namespace Realm.Game.Modules.Mounts;

/// <summary>The ways into mounts.</summary>
public sealed class MountJumps : Jumps
{
    [Jump(Function.Mounts, Function.MountsEntry2, Function.MountsPage2), Unbuilt]
    void Mounts() => NotYet();

    [Jump(Function.Stable, Function.StableEntry2, Function.StableMount), Unbuilt]
    void Stable() => NotYet();
}
