namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class VIPControl : BaseControl<VIPControl>
{
    public void getVipInfo() => Send(Module_32.write_32_1());
}
