/*
 * Builds each request with Module_5 and hands it straight to Send, keeping no state.
 */
namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetEquiptControl : BaseControl<PetEquiptControl>
{
    public void Sen_5_55(uint goodsId) => Send(Module_5.write_5_55(goodsId));
    public void Sen_5_52(byte set) => Send(Module_5.write_5_52(set));
}
