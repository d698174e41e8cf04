namespace Realm.Game.Modules.Shop;

public class MallMode : BaseMode<MallMode>
{
    public void UpdateLimitRepuCount() { }
    public void UpdateCreditRedPoint() { }
    public const int HASGET = 2;
    public int firstPayStatus => HASGET;

    public void ApplyPlayerPayInfo() => AppNet.gameNet.send(Module_45.write_45_3());
}
