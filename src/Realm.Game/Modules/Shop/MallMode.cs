namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class MallMode : BaseMode<MallMode>
{
    /// <summary>Goods of which the shop sells only some.</summary>
    public object? GetLimitGoodsFromAll(uint id, bool checkCondition) => null;

    /// <summary>The page that holds them.</summary>
    public byte GetLimitGoddsPage(uint id) => 1;
    /// <summary>Reputation gained today.</summary>
    public uint RepuNum;
    public void UpdateLimitRepuCount() { }
    public void UpdateCreditRedPoint() { }
    public void CheckVipRedPoint() { }
    public enum FirstPayStatus { CANNOT = 1, CANGET, HASGET }
    public FirstPayStatus firstPayStatus = FirstPayStatus.HASGET;

    public void ApplyPlayerPayInfo() => Send(Module_45.write_45_3());
    public bool IsOpenVIP { get; set; }
    public bool ClickFirstPay, CanShowFirstPayTips, ShowEffect, CreditRedPoint, VipRedPoint, ShowGetAwardTips;
    /// <summary>Goods that are offered for a short while, and the game time at which that ends.</summary>
    public uint PushGoodsID;
    public float PushGoodsCountdown;
    public bool GetCanFristPayTipsShow() => false;
    public int GetFristPayTipsCD() => 0;
    /// <summary>The first payment as the server counts it, and the gift that follows it.</summary>
    public int isGetFirstPay;
    public object? nextipGiftVo;
}
