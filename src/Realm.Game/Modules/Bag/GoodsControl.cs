namespace Realm.Game.Modules.Bag;

public class GoodsControl : BaseControl<GoodsControl>
{
    public bool isFirstUpdateGoodsInfo = true;

    public void Send_5_49() => AppNet.gameNet.send(Module_5.write_5_49());
    public void Sen_5_56(byte set) => AppNet.gameNet.send(Module_5.write_5_56(set));
    public void RequestGoodsInfo(byte repos) => AppNet.gameNet.send(Module_5.write_5_1(repos));
    public void Sen_5_63(byte set) => AppNet.gameNet.send(Module_5.write_5_63(set));
}
