namespace Realm.Game.Modules.Pets;

public class PetEquiptControl : BaseControl<PetEquiptControl>
{
    public void Sen_5_55(uint goodsId) => AppNet.gameNet.send(Module_5.write_5_55(goodsId));
    public void Sen_5_52(byte set) => AppNet.gameNet.send(Module_5.write_5_52(set));
}
