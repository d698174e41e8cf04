namespace Realm.Game.Modules.Shop;

public class MallMode : BaseMode<MallMode>
{
    public void UpdateLimitRepuCount() { }
    public void UpdateCreditRedPoint() { }
    public const int HASGET = 2;
    public int firstPayStatus => HASGET;
}
