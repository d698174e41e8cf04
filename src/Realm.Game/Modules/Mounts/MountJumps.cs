namespace Realm.Game.Modules.Mounts;

/// <summary>The ways into mounts.</summary>
public sealed class MountJumps : Jumps
{
    static void Open(MountViewType tab, uint subType) => MountView.Instance.OpenView((int)tab, subType);

    [Jump(Function.Mounts, Function.MountsEntry2)]
    void Mounts() => Open(MountViewType.Equip, 1);

    [Jump(Function.MountsPage2)]
    void SecondPage() => Open(MountViewType.Equip, 2);

    [Jump(Function.Stable, Function.StableEntry2)]
    void Stable() => Open(MountViewType.Appearance, 1);

    /// <summary>It is given the item that awakens a mount.</summary>
    [Jump(Function.StableMount)]
    void StableMount() => Open(MountViewType.Appearance, Number<uint>(missing: 0));
}
