namespace Realm.Game.Modules.Shop;

public class MallMode : BaseMode<MallMode>
{
    /// <summary>Goods of which the shop sells only some.</summary>
    public object? GetLimitGoodsFromAll(uint id, bool checkCondition) => null;

    /// <summary>The page that holds them.</summary>
    public byte GetLimitGoddsPage(uint id) => 1;
    public void UpdateLimitRepuCount() { }
    public void UpdateCreditRedPoint() { }
    public void CheckVipRedPoint() { }
    public const int HASGET = 2;
    public int firstPayStatus => HASGET;

    public void ApplyPlayerPayInfo() => AppNet.gameNet.send(Module_45.write_45_3());
    public bool IsOpenVIP { get; set; }
}
