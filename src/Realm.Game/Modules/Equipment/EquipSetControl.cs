/*
 * Holds the two reply handlers for equipment sets, while its requests send nothing and its
 * listener registers nothing. An accepted reply goes to EquipSetMode, which writes it to the role
 * and notifies listeners.
 */
namespace Realm.Game.Modules.Equipment;

/// <summary>Choosing and buying sets. The server offers neither.</summary>
public sealed class EquipSetControl : BaseControl<EquipSetControl>
{
    public override void NetListener() { }

    public void SwitchEquip(byte set) { }
    public void BuyEquipSet() { }

    [Unregistered("The code is the bag's.")]
    public void Fun_5_32(INetData data)
    {
        var reply = data.Read<GoodsSwitchEquipMsg_5_32>();
        // A refused reply leaves the role's current set unchanged.
        if (Accepted(reply.code)) EquipSetMode.Instance.OnSwitchEquip(reply.set);
    }

    [Unregistered("The code is the bag's.")]
    public void Fun_5_33(INetData data)
    {
        var reply = data.Read<GoodsBuyEquipSetMsg_5_33>();
        if (Accepted(reply.code)) EquipSetMode.Instance.OnBuyEquipSet(reply.setList);
    }
}
