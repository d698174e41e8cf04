namespace Realm.Game.Modules.Shop;

public class VIPControl : BaseControl<VIPControl>
{
    public void getVipInfo() => AppNet.gameNet.send(Module_32.write_32_1());
}
